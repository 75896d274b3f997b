/*
 * Puts single decorative components on objects in an isolated scene, lets simulated time go by and
 * compares the result with values worked out by hand. Crate builds the usual subject, a box that
 * wears the shared Paint material, so a change that leaks out of one crate shows on Paint or on a
 * neighbour. Tick advances by frames and Pass by seconds; components need at least one tick before
 * their effect can be read.
 */
using Jorvat.Game.Presentation;
using Jorvat.Scenes.Presentation;
using Jorvat.Scenes.Ui;
using Jorvat.Spares.Presentation;
using Jorvat.Tests.Engine;
using static Jorvat.Tests.Isolated;

namespace Jorvat.Tests.Presentation;

/// <summary>The components that a scene may be dressed with.</summary>
public class DecorationTests
{
    /// <summary>
    /// The sheet has 4 by 2 cells, counted from 0 at the top left, while offsets count from the
    /// bottom. Cell 5 is the second of the lower row, (0.25, 0). At 0.85 seconds the loop is back
    /// at cell 0, (0, 0.5), whereas without a loop it rests on cell 6, (0.5, 0), one before the
    /// last.
    /// </summary>
    [Theory]
    [InlineData(0.55, true, 0.25f, 0), InlineData(0.85, true, 0, 0.5f), InlineData(0.85, false, 0.5f, 0)]
    public void A_sprite_sheet_runs_row_by_row_and_without_a_loop_stops_short_of_its_last_cell(
        double seconds,
        bool loop,
        float u,
        float v
    ) =>
        Run(() =>
        {
            var renderer = Crate(
                new Spritesheetplayer
                {
                    _uvTieX = 4,
                    _uvTieY = 2,
                    Loop = loop,
                }
            );
            Pass(seconds);
            Assert.Equal(new(u, v), renderer.Material!.MainTextureOffset);
            // The offset belongs to the renderer's own material; the shared one must not move.
            Assert.Equal(Vector2.Zero, Paint.MainTextureOffset);
        });

    [Theory]
    [InlineData(1, "Plain"), InlineData(2, "Fine"), InlineData(4, "Finest")]
    public void A_switcher_takes_the_best_material_that_the_level_allows(int level, string name) =>
        Run(() =>
        {
            // The numbers are the lowest levels for each material: 4 takes the entry for 3, 2
            // takes its own, and 1 reaches neither, so the crate keeps Plain.
            var switcher = new MaterialSwitcher
            {
                settings = [new(3, new() { Name = "Finest" }), new(2, new() { Name = "Fine" })],
            };
            var renderer = Crate(switcher);
            switcher.Switch(level);
            Assert.Equal(name, renderer.SharedMaterial!.Name);
        });

    [Fact]
    public void What_turns_begins_at_an_angle_of_its_own() =>
        Run(() =>
        {
            var (turning, still) = (SceneObject.Create("Turning"), SceneObject.Create("Still"));
            turning.Add(new Rotateobject { speed = 40 });
            still.Add(new Rotateobject { speed = 0 });
            Tick();
            // Read after the first tick, when the random-looking start angle is already set; the
            // second that follows then adds 40 degrees.
            var start = turning.LocalAngles.Y;
            Pass(1);
            Assert.Equal(40, Maths.AngleDifference(start, turning.LocalAngles.Y), 1f);
            // At speed 0 nothing turns, so an angle other than zero can only be the starting one.
            Assert.NotEqual(0, still.LocalAngles.Y);
        });

    [Fact]
    public void Changing_one_trees_materials_or_vertices_leaves_its_neighbours_alone() =>
        Run(() =>
        {
            var container = new MaterialsContainer();
            var sky = Texture.Paint(2, 2, (_, _) => Color.Blue);
            var (contained, painted, neighbour) = (Crate(container), Crate(new VertexPaint()), Crate());
            var mirror = Crate(
                new CubemapSwitcher
                {
                    patternShader = Paint.Shader,
                    cubemapPropertyKey = "_Cube",
                    cubemap = sky,
                }
            );
            Tick();
            // Assert.Single returns the one material found for this shader, and the assignment
            // paints it green. The neighbour wears Paint itself and has to stay white.
            Assert.Single(container.GetMaterials(Paint.Shader)).Color = Color.Green;

            Assert.Equal(
                (Color.Green, Color.White),
                (contained.SharedMaterial!.Color, neighbour.SharedMaterial!.Color)
            );
            Assert.Equal((sky, null), (mirror.Material!.GetTexture("_Cube"), Paint.GetTexture("_Cube")));
            Assert.NotEqual(painted.Mesh!.Vertices[0].Color, neighbour.Mesh!.Vertices[0].Color);
        });

    [Fact]
    public void A_mesh_gives_way_to_a_copy_at_each_of_its_vertices() =>
        Run(() =>
        {
            var crate = Crate(new CopyToPointsInRuntime { template = new(() => new SceneObject("Lamp")) });
            // Taken before the tick, because the crate is destroyed once its copies stand. The
            // comparison is of sequences, so it asks for one copy per vertex, in vertex order.
            var corners = crate.Mesh!.Vertices.Select(vertex => vertex.Position).ToArray();
            Tick();
            Assert.Equal(corners, Stage.Find("COPY_OF_Lamp")!.Children.ToArray().Select(copy => copy.Position));
            Assert.True(crate.IsDestroyed);
        });

    [Fact]
    public void A_light_and_an_emitter_pulse_to_their_own_beats() =>
        Run(() =>
        {
            var light = new PointLight();
            var emitter = new ParticleEmitter
            {
                Style = new()
                {
                    Loop = true,
                    Rate = 30,
                    Life = (0.1f, 0.1f),
                },
                PlayWhenEnabled = true,
            };
            new SceneObject("Beacon")
                .With(
                    light,
                    emitter,
                    new PulsingRangeLight { minRange = 2, maxRange = 4 },
                    new ParticleBreaker { workTime = 2, silenceTime = 1 }
                )
                .Spawn();
            // The checks fall at 1.5, 2.5 and 3.5 seconds. The range climbs from 2 to 4 in two
            // seconds and falls back: 2 + 1.5 = 3.5, 4 - 0.5 = 3.5, 4 - 1.5 = 2.5. The emitter
            // works for two seconds and rests for one, so only the middle check finds it silent.
            foreach (var (seconds, range, plays) in new[] { (1.5, 3.5f, true), (1, 3.5f, false), (1, 2.5f, true) })
            {
                Pass(seconds);
                Assert.Equal(range, light.Range, 0.05f);
                Assert.Equal(plays, emitter.IsPlaying);
            }
        });

    [Fact]
    public void An_animated_effect_plays_once_even_if_its_clip_loops() =>
        Run(() =>
        {
            var clip = new MotionClip("Grow") { Loop = true }.Scale("", (0, Vector3.One), (0.5f, new(3)));
            var effect = new AnimationEffect();
            new SceneObject("Ring").With(new ClipPlayer { Clip = clip }, effect).Spawn();
            effect.Play();
            // Runs 0.1 seconds past the end of the clip. A loop would have begun again from a
            // smaller scale, while a single run stays at 3.
            Pass(0.6);
            Assert.Equal((false, new Vector3(3)), (effect.IsPlaying, effect.SceneObject.LocalScale));
        });

    [Fact]
    public void The_frame_rate_overlay_shows_its_minimum_only_after_the_start_has_settled() =>
        Run(() =>
        {
            Label[] labels = [Kit.Text("now"), Kit.Text("mean"), Kit.Text("least")];
            var overlay = SceneObject
                .Create("Overlay")
                .Add(
                    new FPSCalculator
                    {
                        wrapper = Hand.Show(Kit.Column(labels)).SceneObject,
                        mainTextMesh = labels[0],
                        averageTextMesh = labels[1],
                        minTextMesh = labels[2],
                        roundDigits = 0,
                    }
                );
            Tick(5);
            overlay.InitFpsCalculations();
            // After 9 seconds the minimum is still hidden; after 24 in all it has to be shown,
            // without any slow start in its figure.
            Pass(9);
            Assert.False(labels[2].SceneObject.IsActive);
            Pass(15);
            Assert.Equal(["FPS: 60", "AVR: 60", "MIN: 60"], labels.Select(label => label.Text));
        });

    /// <summary>
    /// The weight rises from min to normMin, is 1 up to normMax and falls to zero at max. For the
    /// first loop 5 gives 5 / 10 = 0.5 and 25 gives (30 - 25) / 10 = 0.5. At 31 it is past its end,
    /// and the second loop has just reached full weight.
    /// </summary>
    [Theory]
    [InlineData(5, 0.5f, 0), InlineData(15, 1, 0), InlineData(25, 0.5f, 0), InlineData(31, 0, 1)]
    public void A_blender_weighs_each_loop_by_its_band_of_speeds(float speed, float slow, float fast)
    {
        VehicleSoundItem[] loops =
        [
            new()
            {
                normMin = 10,
                normMax = 20,
                max = 30,
            },
            new()
            {
                min = 30,
                normMin = 31,
                normMax = 40,
                max = 50,
            },
        ];
        Assert.Equal([slow, fast], loops.Select(loop => loop.WeightAt(speed)));
    }

    /// <summary>
    /// Each character stands for one click in turn: plus if the sound is heard, minus if not. With
    /// both options on, the first click is skipped and the second uses up the single play.
    /// </summary>
    [Theory]
    [InlineData(false, false, "+++"), InlineData(true, false, "-++"), InlineData(true, true, "-+-")]
    public void A_buttons_own_sound_may_skip_the_first_click_or_play_only_once(
        bool skipsFirst,
        bool playsOnce,
        string heard
    ) =>
        Run(() =>
        {
            SceneObject.Create("Sound").Add(new AudioDispatcher());
            var button = Kit.Button("button");
            button.SceneObject.Add(
                new SoundItem
                {
                    clickButtonSound = SoundLibrary.CheckBox,
                    skipFirstEvent = skipsFirst,
                    playOncePerActivation = playsOnce,
                }
            );
            Hand.Show(button);
            foreach (var mark in heard)
            {
                Hand.Do("0,0 down up");
                Assert.Equal(mark == '+', AudioDispatcher.IsPlaying(SoundLibrary.CheckBox));
                // Lets the sound run out, so that the next check cannot mistake it for a new one.
                Pass(1);
            }
        });

    /// <summary>
    /// Created on first use and then shared, which is what makes a change to one crate's material
    /// detectable on another.
    /// </summary>
    static Material Paint => field ??= new() { Name = "Plain" };

    /// <summary>
    /// Without a dressing the crate is plain and serves as the neighbour to compare with.
    /// </summary>
    static MeshRenderer Crate(Component? dressing = null)
    {
        var renderer = new MeshRenderer { Mesh = BasicMeshes.Box(Vector3.One), SharedMaterial = Paint };
        new SceneObject("Crate").With(renderer, dressing).Spawn();
        return renderer;
    }
}
