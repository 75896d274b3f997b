/*
 * Drives tanks with scripted throttle and steering and checks speed, turning, wheel travel and
 * uprightness against ranges. Four tests use Yard, a flat field with one wall, as the ground for
 * ScriptedTank.OpenGround; the long random one starts on an empty object and spawns the baked maps
 * in turn, leaving the checks on the way to Roam. Drive both sets the controls and lets time pass,
 * so the order of the Drive calls is the script of a test. Where a test loops, it destroys the
 * tank before it spawns the next.
 */
using Jorvat.Game.Vehicle;
using Jorvat.Scenes.Battle;
using Jorvat.Scenes.Presentation;
using Jorvat.Scenes.Vehicle;

namespace Jorvat.Tests.Vehicle;

public class DrivingTests
{
    /// <summary>
    /// The Z of the wall's near face: Yard centres a box 2 deep at WallAt + 1, so it fills 20 to
    /// 22.
    /// </summary>
    const float WallAt = 20;

    [Fact]
    public void Every_model_pulls_away_turns_and_halts_promptly() =>
        Isolated.Run(() =>
        {
            ScriptedTank.OpenGround(Yard);
            foreach (var model in BakedModels.VehicleNames.Select(BakedModels.IdOf))
            {
                var tank = ScriptedTank.Spawn(model, speed: 80, new(0, 0, -60), Quaternion.Identity);
                // The tank gets a moment to settle on the ground, so that the speeds below come
                // from the throttle alone.
                tank.Drive(0, 0, 0.3);
                tank.Drive(1, 0, 0.2);
                Assert.InRange(tank.CurrentSpeed, 1.5f, 4);
                tank.Drive(1, 0, 0.6);
                // A record speed of 80 shows up as about 8 here, and it has to be nearly reached
                // after 0.8 seconds of throttle in all.
                Assert.InRange(tank.CurrentSpeed, 7.7f, 8);
                tank.Drive(0, 0, 0.6);
                Assert.Equal(0, tank.Velocity.Length(), 0.05f);
                // The odometer runs 1.5 times as fast as the distance: from Z = -60 to -54 is 6
                // units and reads 9. This works only before the turn, while the whole path lies
                // along Z.
                Assert.Equal((tank.SceneObject.Position.Z + 60) * 1.5f, tank.Odometer, 0.3f);
                tank.Drive(0, 1, 1);
                Assert.InRange(tank.SceneObject.Angles.Y, 55, 80);
                // The next tank spawns at the same place, so this one goes first and the game
                // ticks once in between.
                tank.View.Destroy();
                Isolated.Tick();
            }
        });

    [Fact]
    public void Tyres_bounce_when_they_hit_the_ground() =>
        Isolated.Run(() =>
        {
            ScriptedTank.OpenGround(Yard);
            var bouncing = 0;
            foreach (var model in BakedModels.VehicleNames.Select(BakedModels.IdOf))
            {
                var tank = ScriptedTank.Spawn(model, speed: 60, new(0, 0, -60), Quaternion.Identity);
                tank.Drive(0, 0, 0.5);
                var tyres = tank.SceneObject.GetAllBelow<Wheel>();
                // Wheel heights at rest, taken after settling, are the zero from which the bounce
                // is measured.
                var rest = tyres.Select(tyre => tyre.SceneObject.LocalPosition.Y).ToArray();
                tank.SceneObject.Place(new(0, 2, -60), Quaternion.Identity);

                float highest = 0;
                // The bounce is brief, so the wheels are sampled every 0.05 seconds and the
                // highest rise is kept.
                for (double time = 0; time < 1.5; time += 0.05)
                {
                    tank.Drive(0, 0, 0.05);
                    // Appending the highest value so far carries it along, and keeps Max from
                    // throwing on a model that has no wheels.
                    highest = tyres
                        .Select((tyre, i) => tyre.SceneObject.LocalPosition.Y - rest[i])
                        .Append(highest)
                        .Max();
                }
                Assert.InRange(highest, tyres.Length > 0 ? 0.02f : 0, 0.05f);
                bouncing += tyres.Length;
                tank.View.Destroy();
                Isolated.Tick();
            }
            // Models without wheels pass with a rise of 0, so at least one must have had some for
            // the test to mean anything.
            Assert.True(bouncing > 0);
        });

    [Theory]
    [InlineData(0, 1), InlineData(0, -1), InlineData(30, 1), InlineData(30, -1), InlineData(65, 0)]
    public void Full_throttle_against_a_wall_does_not_hold_it_there(float heading, float steering) =>
        Isolated.Run(() =>
        {
            ScriptedTank.OpenGround(Yard);
            var tank = ScriptedTank.Spawn(1, speed: 90, new(0, 0, WallAt - 6), Rotations.Euler(0, heading, 0));
            tank.Drive(1, 0, 2);
            // Proves that the tank has really reached the wall, so that the second drive starts
            // from contact.
            Assert.NotNull(tank.rb.TowardWall);

            // At 65 degrees no steering is needed, because most of the thrust, sin 65 or about
            // 0.91, already points along the wall.
            tank.Drive(1, steering, 2);

            Assert.InRange(tank.CurrentSpeed, 6, 9.1f);
            Assert.Equal(1, tank.SceneObject.Up.Y, 0.01f);
        });

    [Theory]
    [InlineData(0, 180), InlineData(0, 90), InlineData(90, 0)]
    public void Thrown_over_it_gets_back_on_its_tracks(float pitch, float roll) =>
        Isolated.Run(() =>
        {
            ScriptedTank.OpenGround(Yard);
            var tank = ScriptedTank.Spawn(4, speed: 60, default, Quaternion.Identity);
            tank.SceneObject.Place(new(0, 4, 0), Rotations.Euler(pitch, 0, roll));

            tank.Drive(0, 0, 3);

            Assert.Equal(1, tank.SceneObject.Up.Y, 0.01f);
        });

    [Fact]
    public void Ten_minutes_of_random_driving_keep_it_upright_on_the_ground_and_inside_every_map() =>
        Isolated.Run(() =>
        {
            ScriptedTank.OpenGround(() => new("Nothing"));
            foreach (var (index, scene) in BakedMap.SceneNames.Index())
            {
                var baked = new BakedMap(scene);
                var map = baked.Build();
                VehicleTemplates.Furnish(map);
                map.Spawn();
                var start = map.Child("SpawnPoints_D/0")!.Children[0];
                // Map and model change together, and the speed falls: index 0 gets model 1 at 130,
                // index 3 would get model 7 at 109.
                var tank = ScriptedTank.Spawn(index * 2 + 1, speed: 130 - index * 7, start.Position, start.Rotation);

                Roam(tank, scene, baked.Ground.Heights, map.Child("MapCornerBL")!);

                // With 1.5 on the odometer for each unit driven, this asks for 1000 units of path
                // in ten minutes.
                Assert.True(tank.Odometer > 1500, $"{scene}: it got stuck at {tank.SceneObject.Position}.");
                tank.View.Destroy();
                map.Destroy();
                Isolated.Tick();
            }
        });

    /// <summary>
    /// Drives 200 legs of 15 looks, 0.2 seconds each, which makes 600 seconds. Throttle and
    /// steering stay the same for a leg, and the state is checked after every look, so a failure
    /// names the place where it happened.
    /// </summary>
    static void Roam(ScriptedTank tank, string scene, HeightField ground, SceneObject corner)
    {
        // The two corner markers give X and Z; their own heights are replaced by -100 and 100 so
        // that they do not flatten the box.
        var field = new Bounds(
            corner.Position with
            {
                Y = -100,
            },
            corner.Child("MapCornerTR")!.Position with
            {
                Y = 100,
            }
        );
        for (var leg = 0; leg < 200; leg++)
        {
            var (throttle, steering) = (Rng.Pick<float>([1, 1, 1, 1, 0, -1]), Rng.Pick<float>([0, 0, 0, 1, -1]));
            for (var look = 0; look < 15; look++)
            {
                tank.Drive(throttle, steering, 0.2);
                var (place, up) = (tank.SceneObject.Position, tank.SceneObject.Up);
                // Allows 0.3 of sinking into the ground, a tilt of up to about 73 degrees, and 10
                // units beyond the corners.
                if (
                    place.Y < ground.HeightAt(place.X, place.Z) - 0.3f
                    || up.Y < 0.3f
                    || !field.Grown(10).Contains(place)
                )
                    Assert.Fail($"{scene}: at {place} with its roof toward {up}.");
            }
        }
    }

    static SceneObject Yard()
    {
        var yard = new SceneObject("Yard") { Layer = Layer.NumberOf(Layer.Key.Terrain) };
        yard.Add(new HeightFieldCollider { Heights = HeightField.Generate(200, 2, (_, _) => 0) });
        yard.AddChild("Wall", new(0, 0, WallAt + 1)).Add(new BoxCollider { Size = new(200, 10, 2) });
        return yard;
    }
}
