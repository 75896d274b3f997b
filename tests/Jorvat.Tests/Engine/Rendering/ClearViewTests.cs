/*
 * Checks which scenery turns transparent so that a camera keeps sight of its subject, and how fast
 * it goes and comes back. Look sets up a camera at z = -20 that faces the subject around z = 0,
 * and Place adds a prop that is allowed to give way. Other tests use SceneryRenderer, where
 * opacity is asked per kind and instance. A tick must pass after a change before OpacityOf
 * reflects it.
 */
namespace Jorvat.Tests.Engine.Rendering;

public class ClearViewTests
{
    /// <summary>Twenty metres in front of the camera.</summary>
    static readonly Vector3[] Subject = [new(-1, 1, 0), new(1, 1, 0), new(-1, 3, 0), new(1, 3, 0)];

    [Fact]
    public void What_hides_the_subject_fades_and_returns_once_it_has_been_out_of_the_way() =>
        Isolated.Run(() =>
        {
            var view = Look();
            var wall = Place(BasicMeshes.Box(new(3, 6, 1)), new(6, 2, -6));
            Isolated.Tick();
            Assert.Equal(1, view.OpacityOf(wall));

            wall.SceneObject.Position = new(0, 2, -6);
            Isolated.Pass(0.1);
            Assert.InRange(view.OpacityOf(wall), 0.3f, 0.7f);
            // While the wall is half faded the line still counts as blocked; it is clear only once
            // the opacity has reached 0.
            Assert.False(view.IsClear(view.Camera.SceneObject.Position, Subject[0]));
            Isolated.Pass(0.15);
            Assert.Equal(0, view.OpacityOf(wall));
            Assert.True(view.IsClear(view.Camera.SceneObject.Position, Subject[0]));

            // Beside the subject, but still before a somewhat larger one.
            wall.SceneObject.Position = new(2.3f, 2, -6);
            // The wall's inner edge is at x = 0.8, while the line to the subject's edge passes it
            // at about 0.7. It hides nothing, yet it stays away, so a small movement to and fro
            // does not make it flicker.
            Isolated.Pass(2);
            Assert.Equal(0, view.OpacityOf(wall));

            wall.SceneObject.Position = new(6, 2, -6);
            // Still gone after 0.35 seconds out of the way, fully back after 0.65: the return
            // waits first and then fades.
            Isolated.Pass(0.35);
            Assert.Equal(0, view.OpacityOf(wall));
            Isolated.Pass(0.3);
            Assert.Equal(1, view.OpacityOf(wall));
        });

    [Fact]
    public void What_comes_into_the_picture_is_not_seen_to_fade() =>
        Isolated.Run(() =>
        {
            var view = Look();
            var wall = new SceneryKind(BasicMeshes.Box(new(3, 6, 1)), [new(new(0, 2, -6), Quaternion.Identity)]);
            SceneObject.Create("Town").Add(new SceneryRenderer { Scenery = new([wall]) });
            var eye = view.Camera.SceneObject;
            // Facing away, the camera has the wall out of the picture, so it stays opaque although
            // it is between camera and subject.
            eye.Forward = -Vectors.Forward;
            Isolated.Tick(2);
            Assert.Equal(1, view.OpacityOf(wall));
            eye.Forward = Vectors.Forward;
            Isolated.Tick();
            // One tick is enough here, against the quarter of a second that a wall already in view
            // takes to fade.
            Assert.Equal(0, view.OpacityOf(wall));
        });

    [Theory]
    [InlineData("before the subject", 3, 0, 6, true)]
    [InlineData("behind the subject", 3, 0, 22, false)]
    [InlineData("near and large, beside the subject", 8, 6.5f, 8, true)]
    [InlineData("near and small, beside the subject", 2, 3.5f, 8, false)]
    [InlineData("large but not near, beside the subject", 14, 9, 22, false)]
    public void Scenery_goes_if_it_hides_the_subject_or_crowds_the_picture(
        string place,
        float size,
        float aside,
        float ahead,
        bool goes
    ) =>
        Isolated.Run(() =>
        {
            var view = Look();
            // The camera is at z = -20, so ahead is the distance from it. Both near blocks beside
            // the subject have their inner edge at x = 2.5, so their size alone decides between
            // them.
            var block = Place(BasicMeshes.Box(new(size)), new(aside, 2, ahead - 20));
            Isolated.Tick();
            Assert.True(view.OpacityOf(block) == (goes ? 0 : 1), place);
        });

    [Fact]
    public void A_gate_stays_while_the_subject_is_seen_through_it() =>
        Isolated.Run(() =>
        {
            var view = Look();
            var posts = BasicMeshes.Box(new(2, 8, 1));
            Vertex[] vertices = [.. posts.Vertices, .. posts.Vertices];
            // The posts end up at x = -4 and 4 and leave a gap from -3 to 3. The bounds of the
            // joint mesh still cover the subject, so judging by them would remove the gate.
            for (var i = 0; i < vertices.Length; i++)
                vertices[i].Position.X += i < posts.Vertices.Length ? -4 : 4;
            // The second post's indices are shifted by the vertex count of the first, or they
            // would draw the first post again.
            int[] indices = [.. posts.Indices, .. posts.Indices.Select(index => index + posts.Vertices.Length)];
            var gate = Place(new(vertices, indices), new(0, 2, -6));
            Isolated.Tick();
            Assert.Equal(1, view.OpacityOf(gate));
        });

    [Fact]
    public void The_sections_of_a_wall_go_together_but_not_those_beyond_the_subject() =>
        Isolated.Run(() =>
        {
            var view = Look();
            var section = BasicMeshes.Box(new(1, 6, 3));
            // A quarter turn lays the 3-long side along x, so the two sections meet at x = 1.5.
            // Only the first is before the subject, and the second goes with it.
            var across = Quaternion.CreateFromAxisAngle(Vectors.Up, MathF.PI / 2);
            SceneryKind before = new(section, [new(new(0, 2, -6), across), new(new(3, 2, -6), across)]);
            SceneryKind beside = new(
                section,
                [new(new(-1, 2, -4), Quaternion.Identity), new(new(-1, 2, 5), Quaternion.Identity)]
            );
            SceneObject.Create("Town").Add(new SceneryRenderer { Scenery = new([before, beside]) });
            Isolated.Tick();
            Assert.Equal((0, 0), (view.OpacityOf(before, 0), view.OpacityOf(before, 1)));
            // The first stands at z = -4, before the subject, and the second at z = 5, beyond it;
            // being of one kind does not bind them together.
            Assert.Equal((0, 1), (view.OpacityOf(beside, 0), view.OpacityOf(beside, 1)));
        });

    [Fact]
    public void What_the_subject_has_run_into_stays() =>
        Isolated.Run(() =>
        {
            var view = Look();
            // The added point at z = 4 is inside the wall, which reaches from z = 1.5 to 4.5. The
            // wall hides that point, but it must stay because the subject is in it.
            view.Camera.Subject = [.. Subject, new(0, 2, 4)];
            var wall = Place(BasicMeshes.Box(new(12, 6, 3)), new(0, 2, 3));
            Isolated.Pass(1);
            Assert.Equal(1, view.OpacityOf(wall));
        });

    [Fact]
    public void The_camera_is_never_inside_scenery_even_without_a_subject() =>
        Isolated.Run(() =>
        {
            var view = Look();
            view.Camera.Subject = [];
            var around = Place(BasicMeshes.Box(new(4)), view.Camera.SceneObject.Position);
            // This box does not contain the camera but begins 0.35 in front of it, which still
            // counts as too close. The larger one after it begins at 1 and stays.
            var atLens = Place(BasicMeshes.Box(new(0.2f)), view.Camera.SceneObject.Position + new Vector3(0, 0, 0.45f));
            var ahead = Place(BasicMeshes.Box(new(4)), view.Camera.SceneObject.Position + new Vector3(0, 0, 3));
            Isolated.Tick();
            Assert.Equal((0, 0, 1), (view.OpacityOf(around), view.OpacityOf(atLens), view.OpacityOf(ahead)));
        });

    static ClearView Look()
    {
        var eye = new SceneObject("Camera") { LocalPosition = new(0, 2, -20) }.Spawn();
        return eye.Add(new ClearView { Camera = eye.Add(new Camera { Subject = Subject }) });
    }

    static MeshRenderer Place(Mesh mesh, Vector3 position) =>
        new SceneObject("Prop") { LocalPosition = position }
            .Spawn()
            .Add(new MeshRenderer { Mesh = mesh, GivesWay = true });
}
