using System.Net;
using Jorvat.Bench.Relay;
using Jorvat.Relay.Client;

namespace Jorvat.Bench.Hoarding;

/// <summary>Holds a place on the relay, and with it a room, where he drives about if he fights.</summary>
/// <param name="room">Null for a hidden one of his own.</param>
sealed class RelayHolder(IPAddress home, int port, bool wantsRoom = true, bool fights = false, string? room = null)
    : Holder,
        IRelayListener
{
    const int StateIntervalMs = 500;

    readonly RelayClient client = new(TimeProvider.System, _ => { })
    {
        Transport = () => new PolledUdpLink(home, port),
        Settings = { UserId = $"{Guid.NewGuid()}" },
    };
    RelayObject? vehicle;
    long nextState;

    public override void Dispose() => client.HangUp();

    protected override bool Keep()
    {
        client.Update();
        if (!client.InRoom)
            vehicle = null;
        else if (fights && Environment.TickCount64 >= nextState)
        {
            nextState = Environment.TickCount64 + StateIntervalMs;
            vehicle ??= client.Spawn("Tank", default, Quaternion.Identity, false, []);
            client.SendState(vehicle!, new byte[60], client.Time);
        }
        return wantsRoom ? client.InRoom : client.IsReady;
    }

    protected override bool TryTake() =>
        client.Connect()
        || wantsRoom
            && (room is null ? client.CreateRoom(new() { IsVisible = false }) : client.JoinOrCreateRoom(room, new()));
}
