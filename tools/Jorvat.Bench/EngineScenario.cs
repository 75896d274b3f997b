using Jorvat.Engine.Hosting;
using Jorvat.Engine.Routines;
using Jorvat.Engine.Scenes;

namespace Jorvat.Bench;

/// <summary>A frame of 10,000 objects, 2,000 of them with a frame hook, and 500 waiting routines.</summary>
static class EngineScenario
{
    public static void Run()
    {
        using var engine = Figures.StartEngine();
        for (var i = 0; i < 2000; i++)
        {
            var root = SceneObject.Create("Root");
            for (var child = 0; child < 4; child++)
                root.AddChild("Child");
            var drifter = root.Add<Drifter>();
            if (i % 4 == 0)
                drifter.StartRoutine(Doze(0.5f + i % 7));
        }
        var (milliseconds, bytes) = Figures.Measure(Figures.Tick, 5000);
        Figures.Print("frame_ms", milliseconds);
        Figures.Print("bytes_per_frame", bytes);
    }

    static IEnumerator Doze(float seconds)
    {
        while (true)
            yield return Wait.Seconds(seconds);
    }

    sealed class Drifter : Component
    {
        protected override void OnFrame() => SceneObject.Position += SceneObject.Forward * Time.Delta;
    }
}
