/*
 * Builds a scene of sky, sloping ground with water, a pillar and a crate in front of a camera, for
 * tests that judge rendered pictures. HideCrate and ClearView change that scene after it is built:
 * one blocks the sight of the crate, the other asks for a free view of it. Seen and IsMostly then
 * read a pixel and judge its hue.
 */
namespace Jorvat.Tests.Desktop;

/// <summary>A small scene with one of everything that the renderer draws.</summary>
sealed class Yard
{
    public Yard()
    {
        Camera = SceneObject.Create("Camera").Add(new Camera());
        Camera.SceneObject.Position = new(0, 5, -12);
        Camera.SceneObject.LookAt(new(0, 1, 0));

        var land = SceneObject.Create("Land");
        land.Add(new Sky { Lighting = Lighting.Outdoors with { ToSun = new(-0.6f, 0.6f, -0.3f) } });
        // The ground is level at 0 up to z = 14 and sinks to -3 at z = 24. It passes the water
        // level of -1 at about z = 17.3, which makes a shore.
        var heights = HeightField.Generate(200, 2, (x, z) => -3 * Maths.Clamp01((z - 14) / 10));
        land.Add(
            new GroundRenderer
            {
                Ground = new(heights, (at, _) => new(0, 0, 0, Paving: at.X < -6 ? 1 : 0)) { WaterLevel = -1 },
            }
        );
        SceneryKind pillars = new(BasicMeshes.Box(new(1, 6, 1)), [new(new(-7, 0, 4), Quaternion.Identity)]);
        land.Add(new SceneryRenderer { Scenery = new([pillars]) });

        Crate = Place(BasicMeshes.Box(new(2)), new Material { Color = new(0.8f, 0.1f, 0.1f) }, new(2, 1, 0));
    }

    public Camera Camera { get; }
    public MeshRenderer Crate { get; }

    public static MeshRenderer Place(Mesh mesh, Material material, Vector3 position) =>
        new SceneObject("Thing") { LocalPosition = position }
            .Spawn()
            .Add(new MeshRenderer { Mesh = mesh, SharedMaterial = material });

    /// <summary>Puts a house and a fence with its gate between the camera and the crate.</summary>
    public void HideCrate()
    {
        // The line from the camera at (0, 5, -12) to the crate at (2, 1, 0) passes z = -5 near
        // (1.2, 2.7), inside this wall, and z = -7 near (0.8, 3.3), inside the fence.
        SceneryKind house = new(BasicMeshes.Box(new(3, 6, 1)), [new(new(1.5f, 2, -5), Quaternion.Identity)]);
        SceneObject.Create("House").Add(new SceneryRenderer { Scenery = new([house]) });
        var fence = new SceneObject("Fence") { LocalPosition = new(1, 3, -7) }
            .Spawn()
            .Add(new MeshRenderer { Mesh = BasicMeshes.Box(new(3, 6, 1)), GivesWay = true });
        fence.SceneObject.AddChild("Gate").Add(new MeshRenderer { Mesh = fence.Mesh, Carrier = fence });
    }

    /// <summary>Lets nothing hide the crate.</summary>
    public void ClearView()
    {
        // The position is copied now; a crate that moves later is not followed.
        Camera.Subject = [Crate.SceneObject.Position];
        Camera.SceneObject.Add(new ClearView { Camera = Camera });
    }

    /// <summary>
    /// Compares direction, not brightness, so light and shade matter little: (0.8, 0.1, 0.1) scores
    /// 0.98 against red, and grey only 0.58. Black has no direction and gives NaN, which is never
    /// above 0.8.
    /// </summary>
    public static bool IsMostly(Color colour, Color primary) =>
        Vector3.Dot(Vector3.Normalize(colour.ToVector().AsVector3()), primary.ToVector().AsVector3()) > 0.8f;

    /// <summary>The pixel of a picture on which that point of the world lies.</summary>
    public Color Seen(Texture picture, Vector3 point)
    {
        // Screen points count from the bottom and picture rows from the top: in a picture 200
        // high, y = 0.5 lies in row 199.
        var pixel = Camera.WorldToScreen(point);
        return picture[(int)pixel.X, picture.Height - 1 - (int)pixel.Y];
    }
}
