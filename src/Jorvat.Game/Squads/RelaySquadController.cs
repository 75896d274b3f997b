using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Relay.Rooms;

namespace Jorvat.Game.Squads;

/// <summary>Sends a squad's commands over the relay. Squads cannot be formed, so nothing receives them.</summary>
public sealed class RelaySquadController
{
    public const byte EventCode = 2;

    public void SendCommandToAll(Command command, object? data = null) => Send(command, data, Receivers.All);

    public void SendCommandToOthers(Command command, object? data = null) => Send(command, data, Receivers.Others);

    static void Send(Command command, object? data, Receivers receivers) =>
        Multiplayer.Raise(EventCode, new SendData(ProfileInfo.profileId, command, data), receivers);
}
