/*
 * Checks the strip of effect cells and the sectored lock ring on a headless engine, with no battle
 * running. Each test builds its widget by hand inside Isolated.Run, drives it directly and reads
 * back sprites, texts and positions. Time moves only through Isolated.Tick and Isolated.Pass, so
 * frames must be run before a delayed change can be read.
 */
using Jorvat.Game.Hud;
using Jorvat.Scenes.Ui;

namespace Jorvat.Tests.Hud;

public sealed class HudWidgetTests
{
    [Fact]
    public void The_effects_strip_stays_centred_as_cells_come_and_go() =>
        Isolated.Run(() =>
        {
            var cells = SceneObject.Create("Cells");
            var strip = SceneObject
                .Create("Strip")
                .Add(new IEPanel { cellsWrapper = cells, ieCellTemplate = new(Cell) });
            // The timers come out as 0, -5 and -10, so the third cell's text below proves that a
            // negative time is shown as 0.
            foreach (var id in (int[])[1, 2, 3])
                strip.AddCell(id, "consumable_repair")!.Timer = 5 - 5 * id;
            Assert.Null(strip.AddCell(4, ""));
            Assert.Equal([100, 0, -100], cells.Children.Select(cell => cell.Position.X));
            Assert.Equal(
                ("consumable_repair_square", "0"),
                (strip.GetCell(3)!.sprite.SpriteName, strip.GetCell(3)!.timerTextMesh.Text)
            );

            strip.RemoveCell(2);
            // The two cells left must close the gap around zero, at 50 and -50, once a frame has
            // run.
            Isolated.Tick();
            Assert.Equal([50, -50], cells.Children.Select(cell => cell.Position.X));

            static IECell Cell() =>
                Kit.Group(
                        "Cell",
                        Kit.Icon("gold").As(out var icon),
                        Kit.Text("Timer").As(out var timer),
                        Kit.Text("Count").As(out var count)
                    )
                    .Add(
                        new IECell
                        {
                            sprite = icon,
                            timerTextMesh = timer,
                            countTextMesh = count,
                        }
                    );
        });

    /// <summary>
    /// With eight sectors, 0.5 gives 4, 0.99 gives 7.92 and so 7, and 1.2 gives 9.6, which stops at
    /// 8.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 4, "sight auto"), InlineData(0.99f, 7, "sight auto"), InlineData(1.2f, 8, "sight auto red")]
    public void The_lock_ring_lights_whole_sectors_and_turns_red_only_when_full(float share, int lit, string frame) =>
        Isolated.Run(() =>
        {
            Sprite[] sectors = [.. Enumerable.Range(0, 8).Select(_ => Kit.Icon("dot"))];
            var ring = SceneObject
                .Create("Ring")
                .Add(new ProgressBarSectored { sectors = sectors, externalCircle = Kit.Icon("dot") });

            ring.Percentage = share;
            Isolated.Pass(1);
            Assert.Equal((lit, frame), (sectors.Count(sector => sector.Alpha > 0), ring.externalCircle.SpriteName));

            // Only the 1.2 case has a red frame to lose here.
            ring.OnHideGunSight();
            Isolated.Pass(0.1);
            Assert.Equal(
                (0, "sight auto"),
                (sectors.Count(sector => sector.Alpha > 0), ring.externalCircle.SpriteName)
            );
        });
}
