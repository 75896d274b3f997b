/*
 * Takes effects from the PoolManager, or builds emitters and trigger zones directly, and checks
 * what they emit, where they show and when they go back. OpenScene has to run before Take in the
 * tests that use it, since it registers the effect templates and spawns the pool. Shown then tells
 * which looks have live particles. Time moves only through Tick, Pass and Drive, so counts and
 * positions can be compared exactly or within a small tolerance.
 */
using Jorvat.Game.Presentation;
using Jorvat.Scenes.Presentation;

namespace Jorvat.Tests.Presentation;

public class EffectTests
{
    [Fact]
    public void An_effect_that_was_returned_early_is_not_returned_again_from_under_its_next_taker() =>
        Isolated.Run(() =>
        {
            OpenScene();
            PoolManager.PreWarm<Effect>(EffectPaths.Hit, 2);
            Isolated.Tick(2);
            // One more than was prepared, so the pool has to make a third instead of handing one
            // out twice.
            Effect[] taken = [Take(EffectPaths.Hit), Take(EffectPaths.Hit), Take(EffectPaths.Hit)];
            Assert.Equal(3, taken.Distinct().Count());

            taken[0].GiveBack();
            // Keeps the second run from returning the effect by itself. If it is back in the pool
            // five seconds later, a return left over from the first run has put it there, and one
            // of the three takes below would receive it.
            taken[0].dontReturnAfterStop = true;
            Assert.Same(taken[0], Take(EffectPaths.Hit));
            Isolated.Pass(5);
            Assert.DoesNotContain(
                taken[0],
                (Effect[])[Take(EffectPaths.Hit), Take(EffectPaths.Hit), Take(EffectPaths.Hit)]
            );
        });

    [Fact]
    public void Every_effect_shows_something_and_comes_back_to_its_pool() =>
        Isolated.Run(() =>
        {
            OpenScene();
            // Reads the paths by reflection, so a path added to EffectPaths is tested without a
            // change here.
            foreach (var path in typeof(EffectPaths).GetFields().Select(field => $"{field.GetValue(null)}"))
            {
                var effect = Take(path);
                for (var frame = 0; frame < 3; frame++)
                {
                    // Moves one unit along x per frame, so that an effect that emits by distance
                    // has something to show.
                    effect.SetOrientation(new(frame, 0, 0), Quaternion.Identity);
                    Isolated.Tick();
                }
                Assert.True(Shown(effect).Any(), $"{path} shows nothing");
                // The wake is stopped by hand; the other effects have to end by themselves within
                // the four seconds that follow.
                if (path == EffectPaths.Wake)
                    effect.Stop();
                Isolated.Pass(4);
                Assert.Same(effect, Take(path));
            }
        });

    [Theory]
    [InlineData(3, 3, ParticleLook.Spark), InlineData(0, 0, ParticleLook.Chip), InlineData(-4, -2, ParticleLook.Smoke)]
    public void A_hit_strikes_sparks_throws_up_earth_or_splashes_at_the_surface(
        float height,
        float shownAt,
        ParticleLook look
    ) =>
        Isolated.Run(() =>
        {
            OpenScene();
            // The box is one unit high and centred half a unit down, so its top lies at 0. A hit
            // at 3 is clear of the ground, one at 0 strikes earth, and one at -4 is under water
            // and is shown at the surface, -2.
            new SceneObject("Ground") { Layer = Layer.NumberOf(Layer.Key.Terrain) }
                .With(new BoxCollider { Center = Vectors.Down / 2 }, new MapParticles { WaterLevel = -2 })
                .Spawn();
            var hit = Take(EffectPaths.Hit);
            hit.SetOrientation(new(0, height, 0), Quaternion.Identity);
            Isolated.Tick(2);
            Assert.Contains(look, Shown(hit));
            // Sparks have to be absent in the other two cases, which the check above would not
            // notice.
            Assert.Equal(look == ParticleLook.Spark, Shown(hit).Contains(ParticleLook.Spark));
            Assert.Equal(shownAt, hit.SceneObject.Position.Y);
        });

    [Fact]
    public void Dust_trails_over_land_in_its_colour_and_ends_at_the_water() =>
        Isolated.Run(() =>
        {
            new SceneObject("Map")
                .With(new MapParticles { WaterLevel = -1, DustColorAt = at => at.X > 2 ? Color.Grey : Color.White })
                .Spawn();
            var dust = new ParticleEmitter
            {
                Style = new() { Loop = true, RatePerMetre = 5 },
            };
            var trail = new SceneObject("Trail").With(new DustTrail { dust = dust }, dust).Spawn();
            dust.Play();
            List<(int, float)> born = [];
            foreach (var height in (float[])[0, 0, 0, 0, -1, -1])
            {
                trail.Position = new(trail.Position.X + 1, height, 0);
                Isolated.Tick();
                born.Add((dust.Particles.Length, dust.StartColor.R));
            }
            // The trail moves one metre per frame at five particles a metre, and the first frame
            // yields none. Colour turns grey, 0.5, once x passes 2, in the third frame. From the
            // fifth the trail is at the water level of -1, and the count stays at 15.
            Assert.Equal([(0, 1f), (5, 1f), (10, 0.5f), (15, 0.5f), (15, 0.5f), (15, 0.5f)], born);
        });

    [Fact]
    public void A_vehicle_carries_one_set_of_a_zones_effects_until_it_has_left_all_of_the_zone() =>
        Isolated.Run(() =>
        {
            // The two fords span 5 to 11 and 11 to 17 along z, so the tank passes from one
            // straight into the other. They belong to one zone and must not add a second set of
            // effects or interrupt the first.
            Vehicle.ScriptedTank.OpenGround(() =>
                new SceneObject("Ground") { Layer = Layer.NumberOf(Layer.Key.Terrain) }.With(
                    new BoxCollider { Center = Vectors.Down, Size = new(200, 2, 200) },
                    new TriggerSettings
                    {
                        pointCount = 1,
                        effects = [EffectPaths.Wake],
                        position = [Vectors.Right],
                    },
                    Ford(8),
                    Ford(14)
                )
            );
            var tank = Vehicle.ScriptedTank.Spawn(1, speed: 60, default, Quaternion.Identity);
            List<int> wakes = [];
            // Frame by frame: a wake that began where the pool kept it would draw a streak from there.
            for (var frame = 0; frame < 360; frame++)
            {
                tank.Drive(1, 0, 1 / 60d);
                // Counts only emitters that sit on the same object as an Effect, so an effect's
                // child emitters do not add to the number.
                var carried = Stage
                    .Find("Effects parent")!
                    .GetAllBelow<ParticleEmitter>()
                    .Where(emitter => emitter.IsInRun && emitter.SceneObject.Get<Effect>() != null)
                    .ToList();
                // The configured position of one unit to the right comes out as half the body's
                // width, so it scales with the vehicle.
                Assert.All(
                    carried,
                    wake =>
                        Assert.Equal(
                            tank.BodyMeshBounds.Size.X / 2,
                            tank.SceneObject.ToLocalPoint(wake.SceneObject.Position).X,
                            0.2f
                        )
                );
                // Records changes only. A second set would add a 2 and a gap between the fords
                // another 0, so the expected list means one entry and one exit.
                if (wakes.Count == 0 || wakes[^1] != carried.Count)
                    wakes.Add(carried.Count);
            }
            Assert.Equal([0, 1, 0], wakes);

            static SceneObject Ford(float z) =>
                new SceneObject("Ford") { Tag = "Trigger", Layer = Layer.NumberOf(Layer.Key.Bonus) }.With(
                    new BoxCollider
                    {
                        IsTrigger = true,
                        Center = new(0, 0, z),
                        Size = new(20, 2, 6),
                    }
                );
        });

    static Effect Take(string path) => PoolManager.GetObject<Effect>(path)!;

    /// <summary>
    /// An emitter counts only while it has live particles, and a look may appear more than once.
    /// </summary>
    static IEnumerable<ParticleLook> Shown(Effect effect) =>
        effect
            .SceneObject.GetAllBelow<ParticleEmitter>()
            .Where(emitter => emitter.Particles.Length > 0)
            .Select(emitter => emitter.Style.Look);

    static void OpenScene()
    {
        Layer.DefineAll();
        EffectTemplates.Register();
        new SceneObject("Pools").With(new PoolManager()).Spawn();
    }
}
