/*
 * Drives the physics of the registered bodies from the frame stages: the static constructor hooks
 * Step and Show to them, and Step takes the bodies through search, solving and reporting in a
 * fixed order.
 */
using Jorvat.Engine.Hosting;

namespace Jorvat.Engine.Physics;

/// <summary>Steps all bodies: finds what touches, solves the contacts, moves the objects, and then tells them.</summary>
public static class Simulation
{
    static readonly List<Body> bodies = [];

    static Simulation()
    {
        FrameSystems.On(FrameStage.BeforePhysicsStep, () => Show(1));
        FrameSystems.On(FrameStage.PhysicsStep, () => Step(Time.Step));
        FrameSystems.On(FrameStage.AfterPhysics, () => Show(Time.StepShare));
    }

    public static Vector3 Gravity { get; set; } = new(0, -9.81f, 0);

    internal static void Add(Body body) => bodies.Add(body);

    internal static void Remove(Body body) => bodies.Remove(body);

    static void Show(float share)
    {
        foreach (var body in bodies)
            body.Show(share);
    }

    static void Step(float seconds)
    {
        Show(1);
        ColliderIndex.Refresh();
        // Every body begins before the first search, because testing a pair reads the velocities
        // of both sides.
        foreach (var body in bodies)
            body.BeginStep(seconds);
        foreach (var body in bodies)
            TouchFinder.Find(body, seconds);
        ContactSolver.Solve(seconds);
        foreach (var body in bodies)
            body.EndStep();
        // Hooks run here, outside the loops, so one that adds or removes a body breaks no
        // enumeration.
        TouchLedger.Report();
    }
}
