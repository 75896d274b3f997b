using Jitter2.Collision;
using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Physics;

/// <summary>Knows where every collider is. Those whose objects moved are placed anew just before someone asks.</summary>
static class ColliderIndex
{
    /// <summary>Spares most moves of a body an update of the tree.</summary>
    const float Slack = 0.5f;

    /// <summary>The tree loses its precision on larger boxes; nothing of a game is out there.</summary>
    static readonly Bounds world = new(new Vector3(-1e5f), new Vector3(1e5f));
    static readonly DynamicTree tree = new((_, _) => false);
    static readonly List<Collider> stale = [];
    static readonly List<IDynamicTreeProxy> proxies = [];
    static readonly List<Collider> found = [];

    public static void MarkStale(Collider collider)
    {
        if (!collider.IsStale)
            stale.Add(collider);
        collider.IsStale = true;
    }

    public static void Remove(Collider collider)
    {
        if (collider.Proxy is { } proxy)
            tree.RemoveProxy(proxy);
        collider.Proxy = null;
    }

    public static void Refresh()
    {
        foreach (var collider in stale)
        {
            collider.IsStale = false;
            if (collider.IsRunning && collider.Place())
                File(collider);
        }
        stale.Clear();

        // The last answer must not keep the scene that it was about in memory.
        found.Clear();
    }

    /// <summary>The colliders that may reach into a region, oldest first. The list is good until the next question.</summary>
    public static List<Collider> Near(in Bounds region)
    {
        tree.Query(proxies, region.ToJitter());
        return Found();
    }

    public static List<Collider> Along(Vector3 origin, Vector3 direction, float length)
    {
        // The tree knows only endless rays; a short one is quicker to find by its box.
        if (length < 30)
            return Near(Bounds.Between(origin, origin + direction * length).Grown(0.01f));
        tree.Query(proxies, origin, direction);
        return Found();
    }

    static List<Collider> Found()
    {
        found.Clear();
        foreach (var proxy in proxies)
            found.Add(((ColliderProxy)proxy).Collider);
        proxies.Clear();
        found.Sort(static (a, b) => a.Id - b.Id);
        return found;
    }

    static void File(Collider collider)
    {
        var bounds = collider.Surface?.Bounds ?? collider.Shape.Bounds;
        if (collider.IsDynamic)
            bounds = bounds.Including(collider.SolidShape.Bounds);
        if (!world.Holds(bounds))
            Remove(collider);
        else if (collider.Proxy is not { } proxy)
            tree.AddProxy(collider.Proxy = new ColliderProxy(collider) { Room = bounds.Grown(0.01f) }, active: false);
        else if (!proxy.Room.Holds(bounds))
        {
            proxy.Room = bounds.Grown(Slack);
            tree.Update(proxy);
        }
    }
}
