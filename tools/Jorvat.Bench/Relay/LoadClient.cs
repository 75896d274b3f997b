using System.Diagnostics;
using System.Net;
using Jorvat.Relay.Client;
using Jorvat.Relay.Wire;

namespace Jorvat.Bench.Relay;

/// <summary>A player of the relay's load: streams one vehicle's worth of state and times the states of the others.</summary>
sealed class LoadClient : IRelayListener, IObjectWorld
{
    static readonly long Interval = Stopwatch.Frequency / 10;

    readonly RelayClient client;
    readonly string room;
    readonly WireWriter state = new();
    RelayObject? vehicle;
    long nextState;
    int vehiclesSeen;

    public LoadClient(IPAddress home, int port, string room, string userId)
    {
        this.room = room;
        client = new(TimeProvider.System, Console.Error.WriteLine)
        {
            Transport = () => new PolledUdpLink(home, port),
            Settings = { UserId = userId },
            World = this,
        };
        client.Listeners.Add(this);
        client.Connect();
    }

    public int Sent { get; private set; }
    public List<float> DelaysMs { get; } = new(2000);

    public bool Sees(int vehicles) => vehiclesSeen == vehicles;

    /// <param name="phase">From 0 to 1: real players do not all send in the same instant.</param>
    public void StartStreaming(double phase) => nextState = Stopwatch.GetTimestamp() + (long)(phase * Interval);

    public void Update(bool streams)
    {
        if (streams && Stopwatch.GetTimestamp() >= nextState)
        {
            nextState += Interval;
            state.Clear().Long(Stopwatch.GetTimestamp());
            state
                .Vector3(Vector3.One)
                .Quaternion(Quaternion.Identity)
                .Quaternion(Quaternion.Identity)
                .Vector3(Vector3.One);
            client.SendState(vehicle!, state.Written, client.Time);
            Sent++;
        }
        client.Update();
    }

    public void Stop() => client.Disconnect();

    void IRelayListener.OnConnectedToMaster() => client.JoinOrCreateRoom(room, new());

    void IRelayListener.OnJoinedRoom() => vehicle = client.Spawn("Vehicle", default, Quaternion.Identity, false, []);

    void IObjectWorld.Create(RelayObject made) => vehiclesSeen++;

    void IObjectWorld.Remove(RelayObject gone) => vehiclesSeen--;

    void IObjectWorld.Call(RelayObject target, string name, object?[] arguments) { }

    void IObjectWorld.ReadState(RelayObject target, ref WireReader state, double sentAt) =>
        DelaysMs.Add((float)Stopwatch.GetElapsedTime(state.Long()).TotalMilliseconds);
}
