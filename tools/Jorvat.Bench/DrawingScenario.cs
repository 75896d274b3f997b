using Jorvat.Desktop.Windowing;
using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Rendering;
using Jorvat.Engine.Scenes;
using Jorvat.Scenes.Battle;
using Jorvat.Scenes.Hangar;
using Jorvat.Scenes.Presentation;

namespace Jorvat.Bench;

/// <summary>The renderer alone: ten vehicles, smoke and a target's outline on the first map, at 1280 x 720 on each level.</summary>
static class DrawingScenario
{
    const int Vehicles = 10;
    const int WarmUpFrames = 150;

    public static void Run()
    {
        using var window = OpenWindow();
        using var engine = Figures.StartEngine(window);
        BuildSkirmish(BakedMap.SceneNames.First());
        for (var frame = 0; frame < WarmUpFrames; frame++)
            Figures.Tick();
        for (var level = 0; level < GraphicsQuality.Presets.Count; level++)
        {
            GraphicsQuality.Level = level;
            GraphicsQuality.SetKeyword(GraphicsQuality.PlainShadingKeyword, level == 0);
            var (milliseconds, bytes) = Figures.Measure(Figures.Tick, level > GraphicsQuality.DefaultLevel ? 15 : 90);
            var name = GraphicsQuality.Current.Name.ToLowerInvariant();
            Figures.Print($"frame_ms_{name}", milliseconds);
            Figures.Print($"bytes_per_frame_{name}", bytes);
            if (level == GraphicsQuality.DefaultLevel)
                Figures.Print("resident_mib", Environment.WorkingSet >> 20);
        }
    }

    /// <summary>The same skirmish on every map, and each hall from the showroom's orbit, on the default level.</summary>
    public static void ComparePlaces()
    {
        using var window = OpenWindow();
        using var engine = Figures.StartEngine(window);
        foreach (var map in BakedMap.SceneNames)
            MeasurePlace(map, BuildSkirmish);
        foreach (var hall in BakedHall.SceneNames)
            MeasurePlace(hall, BuildShowroom);
    }

    static DesktopWindow OpenWindow() =>
        Display.IsPresent
            ? new(1280, 720)
            : throw new InvalidOperationException("This scenario needs a display: run it under xvfb-run -a.");

    // Processor time, unlike the length of a frame, can be compared on a busy machine.
    static void MeasurePlace(string scene, Action<string> build)
    {
        const int Frames = 30;
        build(scene);
        Figures.Measure(Figures.Tick, 5);
        var before = Environment.CpuUsage.TotalTime;
        for (var frame = 0; frame < Frames; frame++)
            Figures.Tick();
        Figures.Print($"processor_ms_{scene}", (Environment.CpuUsage.TotalTime - before).TotalMilliseconds / Frames);
        foreach (
            var root in Renderer
                .All.ToArray()
                .Select(renderer => renderer.SceneObject.Root)
                .Append(Camera.Main!.SceneObject)
                .Distinct()
                .ToArray()
        )
            root.DestroyNow();
    }

    static void BuildShowroom(string scene)
    {
        BakedHall.Build(scene).Spawn();
        BakedModels.Vehicle(BakedModels.VehicleNames.Last()).Spawn();
        var camera = SceneObject.Create("Camera").Add(new Camera { FieldOfView = 45 }).SceneObject;
        camera.Position = new(7, 3.6f, 9);
        camera.LookAt(Vectors.Up * 1.6f);
    }

    static void BuildSkirmish(string scene)
    {
        var map = new BakedMap(scene);
        var start = map.Build().Spawn().Child("SpawnPoints_T/0")!.Children[0].Position;
        var heights = map.Ground.Heights;
        var ahead = Quaternion.CreateFromYawPitchRoll(MathF.Atan2(-start.X, -start.Z), 0, 0);
        string[] names = [.. BakedModels.VehicleNames];
        for (var i = 0; i < Vehicles; i++)
        {
            var place = start + ahead.Turn(new(i == 0 ? 0 : (i % 2 * 2 - 1) * (4 + i), 0, 20 + i * 7));
            var vehicle = BakedModels.Vehicle(names[(i * 3 + 10) % names.Length]).Spawn();
            vehicle.Place(heights.PointAt(place.X, place.Z), ahead * Rotations.Euler(0, i * 50, 0));
            Dress(vehicle, i);
        }

        var own = start + ahead.Turn(new(0, 0, 20));
        var camera = SceneObject.Create("Camera").Add(new Camera()).SceneObject;
        camera.Position = heights.PointAt(own.X, own.Z) + ahead.Turn(new(1.5f, 4.5f, -9));
        camera.LookAt(camera.Position + ahead.Turn(new(0, -2.6f, 23)));
    }

    static void Dress(SceneObject vehicle, int index)
    {
        foreach (var part in vehicle.GetAllBelow<MeshRenderer>())
        {
            if (part.SharedMaterial?.Shader == BakedModels.PaintShader && index % 2 == 0)
            {
                part.Material!.SetTexture(MaterialKeys.Mask, BakedModels.CamouflageMask(index + 1));
                foreach (var (key, colour) in BakedModels.CamouflageColours(index + 1))
                    part.Material.SetColor(key, colour);
            }
            part.Overrides.SetFloat(MaterialKeys.Outline, index == 3 ? 0.02f : 0);
            part.Overrides.SetColor(MaterialKeys.OutlineColor, Color.Red);
        }
        if (index % 3 != 2)
            return;
        foreach (var style in new[] { ParticleStyles.SmokeColumn, ParticleStyles.Flames })
        {
            var tint = style.Look == ParticleLook.Smoke ? Color.Grey : Color.White;
            vehicle
                .AddChild("Damage", new(0, 2, -1))
                .Add(new ParticleEmitter { Style = style, StartColor = tint })
                .Play();
        }
    }
}
