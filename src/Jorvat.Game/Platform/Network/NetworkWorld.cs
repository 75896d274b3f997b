using Jorvat.Relay.Client;
using Jorvat.Relay.Wire;

namespace Jorvat.Game.Platform;

/// <summary>Gives the room's objects their scene objects, and streams the state of those that this client runs.</summary>
sealed class NetworkWorld(RelayClient client) : IObjectWorld
{
    /// <summary>Seconds. A vehicle's copy trails further behind the more often states arrive.</summary>
    const double StateInterval = 0.1;

    readonly OrderedDictionary<int, NetworkView> views = [];
    readonly WireWriter state = new();
    double nextStatesAt;

    public NetworkView? Find(int id) => views.TryGetValue(id, out var view) && !view.SceneObject.IsDoomed ? view : null;

    public NetworkView? Spawn(string template, Vector3 position, Quaternion rotation, bool forRoom, object?[] data)
    {
        if (Resources.LoadTemplate(template) is null)
            throw new ContentException($"There is no template '{template}'.");
        return client.Spawn(template, position, rotation, forRoom, data) is { } made ? Find(made.Id) : null;
    }

    /// <summary>Once a frame, after the game has had its say.</summary>
    public void Send()
    {
        var now = Time.RealPrecise;
        if (now >= nextStatesAt)
        {
            // Keeps the beat from frame to frame, but does not make up for a stall.
            nextStatesAt = Math.Max(nextStatesAt + StateInterval, now + StateInterval / 2);
            for (var i = views.Count - 1; i >= 0; i--)
                Tend(views.GetAt(i).Value);
        }
        client.Flush();
    }

    void IObjectWorld.Create(RelayObject made)
    {
        // A peer chooses the path, so only what was built to be spawned ever joins the scene.
        var body = Resources.LoadTemplate(made.Template)?.Draft();
        if (body?.Get<NetworkComponent>() is null)
            throw new BadDataException($"'{made.Template}' is no network template.");

        var view = views[made.Id] = new(client, made, body);
        var components = body.GetAllBelow<NetworkComponent>(includeInactive: true);
        foreach (var component in components)
            component.View = view;
        body.Place(made.Position, made.Rotation);
        body.Spawn();
        foreach (var component in components)
            if (!component.IsDestroyed)
                component.AnnounceSpawned();
    }

    void IObjectWorld.Remove(RelayObject gone)
    {
        if (views.Remove(gone.Id, out var view) && !view.SceneObject.IsDoomed)
            view.SceneObject.DestroyNow();
    }

    void IObjectWorld.Call(RelayObject target, string name, object?[] arguments) =>
        Find(target.Id)?.Run(name, arguments);

    void IObjectWorld.ReadState(RelayObject target, ref WireReader state, double sentAt)
    {
        foreach (var stream in Find(target.Id)?.Streams ?? [])
            stream.ReadState(ref state, sentAt);
    }

    void Tend(NetworkView view)
    {
        if (view.SceneObject.IsDoomed)
            Forget(view);
        else if (view.IsMine && view.Streams.Length > 0 && client.InRoom)
            SendState(view);
    }

    /// <summary>An own object that ended here by itself, as a shield does, must not be made for late joiners.</summary>
    void Forget(NetworkView view)
    {
        views.Remove(view.Id);
        if (!view.IsRoomObject)
            client.Destroy(view.Shared);
    }

    void SendState(NetworkView view)
    {
        try
        {
            var time = client.Time;
            state.Clear();
            foreach (var stream in view.Streams)
                stream.WriteState(state, time);
            if (state.Length > 0)
                client.SendState(view.Shared, state.Written, time);
        }
        catch (Exception failure)
        {
            Log.Unhandled(failure, view.SceneObject);
        }
    }
}
