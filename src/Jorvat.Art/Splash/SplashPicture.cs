/*
 * Composes a 3D scene from the valley map and photographs it into the texture of the splash
 * bundle. Recipe hands Take to the bake, which places the camera, thins out the map's props, sets
 * the platoon on the ground and renders it all under its own light. Places are map points whose Y
 * becomes the world's Z, while heights are read from the site.
 */
using Jorvat.Art.Maps;
using Jorvat.Art.Photography;
using Jorvat.Art.Props;
using Jorvat.Art.Vehicles;
using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Splash;

/// <summary>The picture of the loading screen: a platoon leaving the valley's village.</summary>
static class SplashPicture
{
    const int Width = 1600,
        Height = 900;

    static string[] Sources =>
        ["Splash", "Modelling", "Photography", "Vehicles", .. MapSources.Of(new Valley(), Program.ProjectFolder)];

    /// <summary>The nearest stands to the right, since the game's name and the server chooser take the left.</summary>
    static readonly (string Vehicle, Vector2 Place, float Yaw)[] Platoon =
    [
        ("Tapir_90", new(6, -58.5f), 218),
        ("Gyrfalcon", new(-7.5f, -47), 170),
        ("Kestrel_1", new(-1.5f, -46), 200),
    ];

    public static Recipe Recipe => new("splash", Sources, bundle => bundle.Add("Splash", Take()));

    static Texture Take()
    {
        var map = new FurnishedMap(new Valley());
        var site = map.Site;
        Vector3 Above(Vector2 point, float height) => new(point.X, site.HeightAt(point) + height, point.Y);
        var eye = Above(new(4, -73), 3.2f);

        // Props closer to a tank than 4 plus their own radius are dropped, so one of radius 2 must
        // stand more than 6 away. From 70 off the eye onwards, details vanish and the rest use
        // their simplest mesh.
        var props = site
            .Props.Where(placed => Platoon.All(tank => Vector2.Distance(tank.Place, placed.Point) > 4 + placed.Radius))
            .Where(placed => placed.Prop != Clutter.Pole || placed.Point.Y > -55)
            .Select(placed =>
                (placed.Prop, placed.Placement, IsNear: Vector3.Distance(placed.Placement.Position, eye) < 70)
            )
            .Where(prop => prop.IsNear || prop.Prop.Role != PropRole.Detail)
            .Select(prop => new Exhibit(
                prop.IsNear ? prop.Prop.Mesh : prop.Prop.Mesh.Simplest,
                prop.Placement.ToMatrix(),
                prop.Placement.Tint
            ));
        // Turning comes before moving; in the other order a tank would swing round the world's
        // origin. A vehicle name missing from the fleet throws here.
        var tanks = Platoon.SelectMany(tank =>
            Exhibit.Of(
                VehicleAssembly.Build(Fleet.All.First(design => design.Name == tank.Vehicle)).Root,
                Matrix4x4.CreateRotationY(float.DegreesToRadians(tank.Yaw))
                    * Matrix4x4.CreateTranslation(Above(tank.Place, 0))
            )
        );

        var lateSun = Lighting.Outdoors with { ToSun = new(-0.4f, 0.5f, -0.75f), Sun = 0xFFD9A6 };
        var lens = Lens.Perspective(eye, Above(new(-0.5f, -40), 3.2f), 38, (float)Width / Height);
        return new Diorama(lateSun, [.. props, .. tanks], map.Ground, closeUp: (Above(new(0, -35), 0), 55)).Photograph(
            lens,
            Width,
            Height
        );
    }
}
