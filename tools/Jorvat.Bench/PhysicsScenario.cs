using Jorvat.Engine.Hosting;
using Jorvat.Engine.Navigation;
using Jorvat.Engine.Physics;
using Jorvat.Engine.Running;
using Jorvat.Engine.Scenes;
using Jorvat.Playtest.Proving;

namespace Jorvat.Bench;

/// <summary>20 driving hulls among 300 boxes on hills; then rays and paths across the same map.</summary>
static class PhysicsScenario
{
    const int StepsPerOrder = 100;

    /// <summary>Queries are timed in batches, so that the figure is their mean and the slow ones count.</summary>
    const int Batch = 200;

    public static void Run()
    {
        using var engine = Figures.StartEngine();
        var random = new Random(1);
        var (grid, hulls) = ProvingGround.Crowd(20, random);
        SceneObject.Create("Navigation").Add(new NavigationSurface { grid = grid });

        var steps = 0;
        var (milliseconds, bytes) = Figures.Measure(Step, 5000);
        Figures.Print("step_ms", milliseconds);
        Figures.Print("bytes_per_step", bytes);

        var path = new NavigationPath();
        Figures.Print("ray_us", Microseconds(() => Casts.Line(Anywhere(), Anywhere(), out _)));
        Figures.Print(
            "path_us",
            Microseconds(() => Navigator.FindPath(Anywhere(), Anywhere(), Navigator.AllAreas, path))
        );

        void Step()
        {
            if (steps++ % StepsPerOrder == 0)
                ProvingGround.Stir(hulls, random);
            ((ManualClock)App.Host.Clock).Advance(TimeSpan.FromMilliseconds(20));
            FrameLoop.Tick();
        }

        Vector3 Anywhere() => ProvingGround.AnyPoint(grid.Ground, random) + Vector3.UnitY * 2;
    }

    static double Microseconds(Action query) =>
        Figures
            .Measure(
                () =>
                {
                    for (var i = 0; i < Batch; i++)
                        query();
                },
                50
            )
            .Milliseconds
        * 1000
        / Batch;
}
