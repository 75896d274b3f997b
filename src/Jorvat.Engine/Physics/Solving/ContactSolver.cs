using Jitter2;
using Jitter2.Dynamics;

namespace Jorvat.Engine.Physics;

/// <summary>
/// The rigid-body solver. Its bodies have no shapes: it is handed the contacts that <see cref="TouchFinder"/> found,
/// because it knows nothing of layers, triggers or height fields.
/// </summary>
static class ContactSolver
{
    static readonly World world = new()
    {
        SolveMode = SolveMode.Deterministic,
        Gravity = default,
        AllowDeactivation = false,
        SolverIterations = (8, 4),
        CcdRelaxationFactor = 1,
    };

    static List<(ulong, ulong)> fed = [];
    static List<(ulong, ulong)> fedBefore = [];
    static readonly HashSet<(ulong, ulong)> isFed = [];

    public static RigidBody AddBody()
    {
        var body = world.CreateRigidBody();
        body.Damping = (0, 0.001f);
        return body;
    }

    public static void RemoveBody(RigidBody body) => world.Remove(body);

    /// <param name="group">Tells apart the sets of contacts of one pair; the solver keeps four points of each.</param>
    public static void Add(Collider mover, Collider other, int group, in SolverContact contact)
    {
        var key = ((ulong)mover.Id, (ulong)other.Id << 32 | (uint)group);
        var (first, second) = (mover.Carrier!.Solved!, other.Carrier?.Solved ?? world.NullBody);
        world.GetOrCreateArbiter(key.Item1, key.Item2, first, second, out var arbiter);
        if (arbiter.Body1 != first || arbiter.Body2 != second)
        {
            world.Remove(arbiter);
            world.GetOrCreateArbiter(key.Item1, key.Item2, first, second, out arbiter);
        }
        world.RegisterContact(arbiter, contact.OnMover, contact.OnOther, contact.Normal);
        ref var contacts = ref arbiter.Handle.Data;
        contacts.Friction = Walls.IsWall(contact.Normal) ? 0 : mover.Carrier.Friction;
        if (isFed.Add(key))
            fed.Add(key);
    }

    public static void Solve(float seconds)
    {
        // The solver remembers contacts. A body must not go on resting on a collider that has gone.
        foreach (var key in fedBefore)
        {
            if (!isFed.Contains(key) && world.GetArbiter(key.Item1, key.Item2, out var arbiter))
                world.Remove(arbiter);
        }
        (fedBefore, fed) = (fed, fedBefore);
        fed.Clear();
        isFed.Clear();
        world.Step(seconds, multiThread: false);
    }
}
