/*
 * Counts the components of a scene, moves the client on, and checks that next to none of them are
 * left in memory as destroyed objects. GetToKnow and CountRemains both run inside the client and
 * share the list Known, so the first must run before the move and the second after it.
 */
using Jorvat.Playtest;

namespace Jorvat.Tests.Robustness;

/// <summary>A single reference that outlives its scene can keep all of that scene in memory.</summary>
public sealed class LeftSceneTests
{
    /// <summary>
    /// Weak references, so that the list itself keeps no component alive.
    /// </summary>
    static readonly List<WeakReference<Component>> Known = [];

    [Fact]
    public void Next_to_nothing_of_a_scene_stays_in_memory_once_it_has_been_left()
    {
        using var bed = new Testbed();
        var client = bed.Join().Play("go home tour");
        foreach (var next in (string[])["battle 701 Team wait 5", "go home"])
        {
            var all = client.Get(GetToKnow);
            client.Play(next);
            // At most a twentieth may remain, rounded down: of 1050 known components, 52.
            Assert.InRange(client.Get(CountRemains), 0, all / 20);
        }
    }

    static int GetToKnow()
    {
        Known.Clear();
        foreach (var component in Stage.FindAll<Component>(includeInactive: true))
            Known.Add(new(component));
        return Known.Count;
    }

    static int CountRemains()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        // Objects with finalizers are freed only by a collection that follows their finalizer,
        // hence the second one.
        GC.Collect();
        return Known.Count(known => known.TryGetTarget(out var component) && component.IsDestroyed);
    }
}
