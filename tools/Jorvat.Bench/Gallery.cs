using Jorvat.Desktop.Windowing;
using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Navigation;
using Jorvat.Engine.Rendering;
using Jorvat.Engine.Running;
using Jorvat.Engine.Scenes;
using Jorvat.Playtest;
using Jorvat.Scenes.Battle;
using Jorvat.Scenes.Hangar;
using Jorvat.Scenes.Presentation;

namespace Jorvat.Bench;

/// <summary>Draws the sheets of docs/pictures with the game's own renderer. Run it from the root, with a display.</summary>
static class Gallery
{
    const int Width = 960;
    const int Height = 540;
    const int Shrink = 2;

    public static void Vehicles() =>
        Draw(
            "vehicles",
            columns: 4,
            camera =>
            {
                var map = new BakedMap(BakedMap.SceneNames.First()).Build().Spawn();
                // Nothing stands between this one and the camera.
                var place = map.Child("SpawnPoints_T/0/Point_4")!.Position;
                camera.FieldOfView = 24;
                Aim(camera, place + new Vector3(-15.5f, 4.2f, -5), place + new Vector3(0, 1.7f, -0.9f));
                return BakedModels.VehicleNames.Select(name =>
                    PictureOf(Parked(name, place, Rotations.Euler(0, 198, 0)))
                );
            }
        );

    /// <summary>Each map as a player sees it who has driven a third of the way to its middle, and as the battle opens.</summary>
    public static void Maps() =>
        Draw(
            "maps",
            columns: 4,
            camera =>
                BakedMap
                    .SceneNames.Select(name => new BakedMap(name))
                    .Zip(BakedModels.VehicleNames.Where((_, i) => i % 2 == 0))
                    .SelectMany(pair =>
                        new[] { PlayersView(camera, pair.First, pair.Second), OpeningView(camera, pair.First) }
                    )
        );

    /// <summary>Each hall from three sides of the showroom camera's orbit.</summary>
    public static void Hangars() =>
        Draw(
            "hangars",
            columns: 3,
            camera =>
                BakedHall.SceneNames.SelectMany(hall =>
                    Enumerable.Range(0, 3).Select(side => ShowroomView(camera, hall, side))
                )
        );

    static Texture ShowroomView(Camera camera, string sceneName, int side)
    {
        var hall = BakedHall.Build(sceneName).Spawn();
        Parked(BakedModels.VehicleNames.ElementAt(10 + side * 2), default, Quaternion.Identity)
            .SetParent(hall, keepWorldPose: true);
        var centre = Vectors.Up * 1.6f;
        camera.FieldOfView = 45;
        Aim(camera, centre - Rotations.Euler(8 + side * 4, 220 + side * 110, 0).Turn(Vectors.Forward) * 12.5f, centre);
        return PictureOf(hall);
    }

    static Texture OpeningView(Camera camera, BakedMap map)
    {
        var root = map.Build().Spawn();
        var place = root.Child("CameraInitialPlace")!;
        Aim(camera, place.Position, place.Position + place.Forward);
        return PictureOf(root);
    }

    static Texture PlayersView(Camera camera, BakedMap map, string vehicleName)
    {
        var root = map.Build().Spawn();
        var (start, middle) = (root.Child("SpawnPoints_T/0/Point_0")!.Position, root.Child("MapCenter")!.Position);
        new PathFinder(map.Navigation).TryFindNearest(Vector3.Lerp(start, middle, 0.25f), 40, out var place);
        var vehicle = Parked(vehicleName, place, root.Child("SpawnPoints_T/0/Point_0")!.Rotation);
        vehicle.SetParent(root, keepWorldPose: true);
        Aim(camera, vehicle.Descendant("ForCamera")!.Position, vehicle.Descendant("LookPoint")!.Position);
        return PictureOf(root);
    }

    static SceneObject Parked(string name, Vector3 place, Quaternion rotation)
    {
        var vehicle = BakedModels.Vehicle(name);
        vehicle.Place(place, rotation);
        vehicle.Child("ShadowPlane")!.IsActive = false;
        return vehicle.Spawn();
    }

    static void Aim(Camera camera, Vector3 from, Vector3 at)
    {
        camera.SceneObject.Position = from;
        camera.SceneObject.LookAt(at);
    }

    static Texture PictureOf(SceneObject subject)
    {
        Figures.Tick();
        var picture = Screenshot.Take();
        subject.DestroyNow();
        picture.Resize(Width / Shrink, Height / Shrink);
        return picture;
    }

    static void Draw(string name, int columns, Func<Camera, IEnumerable<Texture>> take)
    {
        if (!Display.IsPresent)
        {
            Console.WriteLine($"{name}: not drawn, there is no display");
            return;
        }
        using var folder = new ScratchFolder();
        App.Start(new() { DataFolder = folder.Path, Window = new PictureWindow(Width, Height) });
        Texture[] cells = [.. take(SceneObject.Create("Camera").Add(new Camera()))];
        var (width, height) = (cells[0].Width, cells[0].Height);
        var sheet = Texture.Paint(
            width * columns,
            height * ((cells.Length + columns - 1) / columns),
            (x, y) => cells.ElementAtOrDefault(y / height * columns + x / width)?[x % width, y % height] ?? Color.Black
        );
        File.WriteAllBytes(
            Path.Combine(Directory.CreateDirectory("docs/pictures").FullName, $"{name}.png"),
            sheet.ToPng()
        );
    }
}
