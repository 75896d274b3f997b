namespace Jorvat.Game.Platform;

/// <summary>A component of an object that exists on every client. A template needs one on its root to be spawned so.</summary>
public abstract class NetworkComponent : Component
{
    NetworkView? view;

    /// <summary>Set before any hook runs.</summary>
    public NetworkView View
    {
        get => view ?? throw new InvalidOperationException($"{this} was not spawned over the network.");
        internal set => view = value;
    }

    /// <summary>False for a copy of the template that was made on this client alone.</summary>
    public bool HasView => view is not null;

    internal void AnnounceSpawned() => Log.Guard(OnSpawned, this);

    /// <summary>On every client, the maker's too: after the object's creation hooks, before its start hooks.</summary>
    protected virtual void OnSpawned() { }
}
