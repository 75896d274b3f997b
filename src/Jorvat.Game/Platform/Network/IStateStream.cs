using Jorvat.Relay.Wire;

namespace Jorvat.Game.Platform;

/// <summary>
/// A component on the root of a network object whose state is sent ten times a second, changed or not, by the client
/// that runs the object. Times are on the shared clock.
/// </summary>
public interface IStateStream
{
    void WriteState(WireWriter state, double time);

    /// <summary>Reads the values in the order they were written. States may be lost, but none comes out of order.</summary>
    void ReadState(ref WireReader state, double sentAt);
}
