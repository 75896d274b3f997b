using Jorvat.Relay.Wire;

namespace Jorvat.Relay.Client;

/// <summary>Whatever gives a room's objects a body on this client.</summary>
public interface IObjectWorld
{
    void Create(RelayObject made);

    void Remove(RelayObject gone);

    void Call(RelayObject target, string name, object?[] arguments);

    /// <summary>Never older than a state of this object that was read or written here before.</summary>
    void ReadState(RelayObject target, ref WireReader state, double sentAt);
}
