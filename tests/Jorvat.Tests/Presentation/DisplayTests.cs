/*
 * Checks how display settings take effect: window mode, quality level, material variants, shadow
 * distance and screen size. The first two tests click through the real settings pages in a Testbed
 * client, and the others set up single components in an isolated scene. Those change a setting,
 * give the components frames or an event where they need them, and read the global state in Screen
 * or GraphicsQuality.
 */
using Jorvat.Game.Hangar;
using Jorvat.Game.Presentation;
using Jorvat.Playtest;
using Jorvat.Spares.Presentation;

namespace Jorvat.Tests.Presentation;

public class DisplayTests
{
    [Fact]
    public void The_settings_of_hangar_and_battle_switch_the_window_mode()
    {
        using var bed = new Testbed();
        var client = bed.Join();
        (bool IsFullScreen, string Button) After(string steps) =>
            client
                .Play($"{steps} wait 0.5")
                .Get(() => (Screen.IsFullScreen, ScreenReport.Named("btnWindowMode").Single().GetBelow<Label>()!.Text));

        // The button names the mode it would switch to, so its text is the opposite of the current
        // state.
        Assert.Equal(
            (false, "Go full screen (F11)"),
            After("until page MainMenu wait 1 click btnSettings wait 1 click tabMedia")
        );
        Assert.Equal((true, "Play in a window (F11)"), After("click btnWindowMode"));
        // Nothing toggles the mode on the way from hangar to battle, so full screen has to survive
        // the change of scene.
        Assert.Equal(
            (true, "Play in a window (F11)"),
            After("click btnCancel wait 1 battle 701 Team wait 1 hold Escape 0.1 wait 1 click btnTableSettings")
        );
        Assert.Equal((false, "Go full screen (F11)"), After("click btnWindowMode"));
    }

    [Fact]
    public void Hall_and_vehicles_wear_the_materials_of_the_chosen_level_and_keep_their_paint()
    {
        using var bed = new Testbed();
        var client = bed.Join().Play("until page MainMenu wait 1");
        // Gives the vehicle a paint whose mask can be looked for after each change of level.
        client.Do(() => Shop.CurrentVehicle!.TryOnCamouflage(PatternPool.Instance!.GetItemById(1)));
        // Finds the part anew on each call, since a change of level may replace its material. The
        // two flags are polish, then wear.
        string Worn(string part) =>
            client.Get(() =>
            {
                var material = Stage.Find(part)!.Require<MeshRenderer>().SharedMaterial!;
                return $"{material.GetFloat(MaterialKeys.Polish) > 0} {material.GetFloat(MaterialKeys.Wear) > 0}";
            });

        // Level 2 has neither coat, 3 only polish and 4 both. Going from 4 down to 3 shows that
        // wear is also taken off again.
        foreach (var (level, coat) in new[] { (2, "False False"), (4, "True True"), (3, "True False") })
        {
            client.Play($"click btnSettings wait 0.5 click tabMedia click optGraphics_{level} click btnSubmit wait 1");
            Assert.Equal((coat, coat), (Worn("Shell"), Worn("Mesh_Body")));
            // The paint tried on at the start has to outlast each swap of materials.
            Assert.True(
                client.Get(() =>
                    Stage.Find("Mesh_Body")!.Require<MeshRenderer>().SharedMaterial!.Has(MaterialKeys.Mask)
                )
            );
        }
        client.Play("battle 701 Team wait 3");
        // Level 3 is still in force from the last round, hence polish without wear.
        Assert.Equal("True False", Worn("Mesh_Turret"));
    }

    /// <summary>
    /// The name is reduced to its base before the suffix of the tier is added: "Hull (Instance)"
    /// becomes Hull and then Hull_Umax. Glass has no registered variant, so it keeps its material.
    /// </summary>
    [Theory]
    [InlineData("Hull (Instance)", MaterialQualityLevel.pc_max, "Hull_Umax")]
    [InlineData("Hull_max", MaterialQualityLevel.mobile_default, "Hull")]
    [InlineData("Hull_Umax", MaterialQualityLevel.mobile_max, "Hull_max")]
    [InlineData("Hull_max", MaterialQualityLevel.mobile_max, "Hull_max")]
    [InlineData("Glass", MaterialQualityLevel.pc_max, "Glass")]
    public void A_material_is_swapped_for_its_variant_if_there_is_one(
        string before,
        MaterialQualityLevel tier,
        string after
    ) =>
        Isolated.Run(() =>
        {
            foreach (var name in (string[])["Hull", "Hull_max", "Hull_Umax"])
                Resources.Register($"Jorvat/Materials/{name}", () => new Material { Name = name });
            var renderer = SceneObject
                .Create("Hull")
                .Add(new MeshRenderer { SharedMaterial = new() { Name = before } });
            QualityManager.ChangeMaterialQuality(tier);
            Assert.Equal(after, renderer.SharedMaterial!.Name);
        });

    [Fact]
    public void A_new_quality_level_reaches_the_renderer_and_the_cutters_but_limits_no_battle() =>
        Isolated.Run(() =>
        {
            SceneObject rich = SceneObject.Create("Rich"),
                plain = SceneObject.Create("Plain");
            new SceneObject("Battle")
                .With(
                    new QualityManager(),
                    new FpsLimitedEditor(),
                    new QualityCutter { settings = [new(3, [rich], [plain]), new(0, [plain], [rich])] }
                )
                .Spawn();
            // The order crosses the threshold of 3 at each step, so the objects have to switch
            // both ways. Only level 0 sets the low-quality keyword; level 1 does not.
            foreach (var level in (int[])[4, 0, 3, 1])
            {
                QualityManager.SetQualityLevel(level);
                Assert.Equal((level, level == 0), (GraphicsQuality.Level, GraphicsQuality.HasKeyword("QUALITY_LOW")));
                Assert.Equal((level >= 3, level < 3), (rich.IsActive, plain.IsActive));
                // Holds at each level although a FpsLimitedEditor is present in the scene.
                Assert.Equal(App.HighestFrameRate, App.FrameRate);
            }
        });

    [Fact]
    public void The_shadow_distance_from_before_the_first_override_is_restored() =>
        Isolated.Run(() =>
        {
            var original = GraphicsQuality.ShadowDistance;
            var shadows = SceneObject
                .Create("Hall")
                .Add(
                    new ShadowDistance
                    {
                        qualityName = GraphicsQuality.Current.Name,
                        shadowDistance = 10,
                        restoreOnDestroy = true,
                    }
                );
            Isolated.Tick();
            // Gives the component occasion to override again. A distance saved only at this point
            // would be 10, and destroying the component would not bring the original back.
            Dispatcher.Send(EventId.SettingsSubmited);
            Assert.Equal(10, GraphicsQuality.ShadowDistance);
            shadows.DestroyNow();
            Assert.Equal(original, GraphicsQuality.ShadowDistance);
        });

    /// <summary>
    /// Narrowing caps the width at 16:9 of the height: 1080 gives 1920 and 1200 gives 2133, rounded
    /// down. 2000 by 1200 is already narrower than that and stays, as does a wide screen when
    /// narrowing is off.
    /// </summary>
    [Theory]
    [
        InlineData(2340, 1080, true, 1920),
        InlineData(2400, 1200, true, 2133),
        InlineData(2000, 1200, true, 2000),
        InlineData(2340, 1080, false, 2340)
    ]
    public void A_new_size_is_announced_and_a_wide_screen_is_narrowed_on_request(
        int width,
        int height,
        bool narrows,
        int narrowed
    ) =>
        Isolated.Run(() =>
        {
            List<EventId> heard = [];
            var watcher = SceneObject.Create("Screen").Add(new ScreenExtensions { narrowsWideScreens = narrows });
            watcher.Listen(EventId.ResolutionChanged, (id, _) => heard.Add(id));
            watcher.Listen(EventId.WindowModeChanged, (id, _) => heard.Add(id));
            Screen.Resize(width, height, fullScreen: false);
            Isolated.Tick(12);
            Assert.Equal((narrowed, height), (Screen.Width, Screen.Height));
            // Narrowing is a resize too and may be announced as well, so repeats are allowed, but
            // a change of window mode must not be heard.
            Assert.Equal([EventId.ResolutionChanged], heard.Distinct());

            Screen.IsFullScreen = true;
            Isolated.Tick(12);
            // Full screen takes the whole display, even where narrowing is on.
            Assert.Equal(Screen.DisplaySize, (Screen.Width, Screen.Height));
            Assert.Single(heard, EventId.WindowModeChanged);
        });
}
