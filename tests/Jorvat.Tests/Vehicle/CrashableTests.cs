/*
 * Builds small scenes in code, lets the simulation run for a set time, and compares what has
 * become of trees, clutter, breakable items, a ford, a hanging sign and a squeezed model. Each
 * test hands its whole body to Isolated.Run. Nothing moves until Isolated.Pass or the tank's Drive
 * lets time go by, so the setup is complete before the first time step and the assertions come
 * after one. The first test takes its objects from a baked map; the others put theirs together by
 * hand.
 */
using Jorvat.Game.Vehicle;
using Jorvat.Scenes.Battle;
using Jorvat.Scenes.Vehicle;
using Jorvat.Spares.Vehicle;

namespace Jorvat.Tests.Vehicle;

public class CrashableTests
{
    [Fact]
    public void A_tank_fells_the_trees_and_flattens_the_clutter_of_a_map_without_slowing() =>
        Isolated.Run(() =>
        {
            var map = new BakedMap("scnb_Jorvat_1").Build();
            var tree = map.Child("LevelObjects/Trees")!.Children[0];
            var clutter = map.Child("LevelObjects/Clutter")!.Children[0];
            VehicleTemplates.Furnish(map);
            // The map itself is never spawned. The builder moves one tree and one piece of clutter
            // under a flat field, and OpenGround spawns that field, so nothing else stands in the
            // tank's lane along Z.
            ScriptedTank.OpenGround(() =>
            {
                var field = new SceneObject("Field") { Layer = Layer.NumberOf(Layer.Key.Terrain) };
                tree.SetParent(field);
                clutter.SetParent(field);
                tree.Position = new(0, 0, 14);
                clutter.Position = new(0, 0, 20);
                return field.With(new HeightFieldCollider { Heights = HeightField.Generate(200, 2, (_, _) => 0) });
            });
            var tank = ScriptedTank.Spawn(1, speed: 90, default, Quaternion.Identity);
            var trunk = tree.Child("Whole")!;

            tank.Drive(1, 0, 3.6);

            // The tree at 14 and the clutter at 20 both lie on the way. A stop or a marked loss of
            // speed at either would leave the tank short of 28.
            Assert.InRange(tank.SceneObject.Position.Z, 28, 30);
            // The trunk is still the whole one but lies forward: its up axis has turned to the
            // direction of travel, at least 0.8 along Z, which is within about 37 degrees.
            Assert.True(trunk is { IsActive: true, Up.Z: > 0.8f }, $"The trunk points to {trunk.Up}.");
            tank.Drive(0, 0, 1.5);
            foreach (var item in (SceneObject[])[tree, clutter])
                Assert.Equal(["Broken"], item.Children.Where(part => part.IsActive).Select(part => part.Name));
        });

    [Fact]
    public void Each_kind_breaks_once_and_leaves_what_it_should() =>
        Isolated.Run(() =>
        {
            (Func<SceneObject[], CrashableObjectBase> Kind, bool Tumbles, int Remains)[] kinds =
            [
                (_ => new CrashableObjectDisappear(), false, 0),
                (_ => new CrashableObjectWithRigidbody(), true, 0),
                (
                    ruins => new CrashableObjectReplaceRandom { crashObjects = ruins, maxRandomRotationAngle = 90 },
                    false,
                    1
                ),
            ];
            foreach (var (kind, tumbles, remains) in kinds)
            {
                var item = new SceneObject("Item");
                var whole = item.AddChild("Whole").With(new BoxCollider());
                // The ruins start inactive below Whole, while the final count looks at the item's
                // own children. The 1 expected of the replacing kind is therefore a ruin that has
                // moved up to the item.
                SceneObject[] ruins = [.. Enumerable.Range(0, 20).Select(_ => whole.AddChild("Ruin"))];
                Array.ForEach(ruins, ruin => ruin.IsActive = false);
                // The null entry comes first, so the trigger has to get past it to reach the real
                // object.
                var trigger = item.Add(new CrashTriggerShot { crashableObjects = [null, whole.Add(kind(ruins))] });
                item.Spawn();

                trigger.ReceiveShot();
                trigger.ReceiveShot();

                Isolated.Pass(1);
                // One flag serves for both values: a tumbling part is still active and has dropped
                // below -1, any other is inactive and has not fallen.
                Assert.Equal((tumbles, tumbles), (whole.IsActive, whole.Position.Y < -1));
                Isolated.Pass(2.5);
                Assert.Equal(remains, item.Children.Count(part => part.IsActive));
                // Taking the warnings has to clear them too, or the next kind's count would start
                // from two.
                Assert.Equal(2, Isolated.TakeWarnings().Length);
            }
        });

    [Theory]
    [InlineData("Player", true), InlineData("Enemy", false)]
    public void Water_shows_its_effect_only_while_the_own_vehicle_is_in_it(string tag, bool shows) =>
        Isolated.Run(() =>
        {
            var spray = new SceneObject("Spray") { IsActive = false }.Spawn();
            new SceneObject("Ford")
                .With(new BoxCollider { IsTrigger = true }, new WaterTrigger { Skidmarks = spray })
                .Spawn();
            // At 3 units a second from x = -3, the wader is in the middle of the ford after one
            // second and at x = 3, out of it, after two.
            new SceneObject("Wader") { Tag = tag, Position = new(-3, 0, 0) }
                .With(new BoxCollider(), new Body { UsesGravity = false, Velocity = Vectors.Right * 3 })
                .Spawn();

            Isolated.Pass(1);
            Assert.Equal(shows, spray.IsActive);
            Isolated.Pass(1);
            Assert.False(spray.IsActive);
        });

    [Theory]
    [InlineData(4, true), InlineData(7, false)]
    public void A_hanging_object_lets_go_only_when_it_is_struck_hard(float speed, bool staysPut) =>
        Isolated.Run(() =>
        {
            var hanging = new SceneObject("Sign").With(new BoxCollider(), new Body(), new FallingObject()).Spawn();
            new SceneObject("Stone") { Position = new(-2, 0, 0) }
                .With(new SphereCollider(), new Body { UsesGravity = false, Velocity = Vectors.Right * speed })
                .Spawn();

            Isolated.Pass(1);

            // The comparison with 0 is exact, so even a slight sag counts as having let go.
            Assert.Equal(staysPut, hanging.Position.Y == 0);
        });

    [Fact]
    public void A_squeezed_model_goes_flat_vanishes_and_gets_its_shape_back() =>
        Isolated.Run(() =>
        {
            var model = new SceneObject("Model");
            var body = model.AddChild("Body").Add(new MeshRenderer { Mesh = BasicMeshes.Box(Vector3.One) });
            var turret = model
                .AddChild("Turret", Vectors.Up)
                .Add(new MeshRenderer { Mesh = BasicMeshes.Box(Vector3.One) });
            model.With(new CrashTransformVehicleSqueezer { body_ = body, turret_ = turret }).Spawn();
            var top = turret.SceneObject;

            Isolated.Pass(4.5);
            Assert.InRange(top.LocalScale.Y, 0.45f, 0.6f);
            // The turret starts at height 1 with scale 1, so the two stay equal as long as the
            // squeezer shrinks both by one factor, for example to 0.5 and 0.5.
            Assert.Equal(top.LocalScale.Y, top.LocalPosition.Y, 0.001f);
            Isolated.Pass(3);
            Assert.False(top.IsActive);

            // Switching the model off is what restores the shape, and the values must come back
            // exactly.
            model.IsActive = false;
            Assert.Equal((Vectors.Up, Vector3.One), (top.LocalPosition, top.LocalScale));
        });
}
