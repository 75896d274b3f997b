using System.Net;
using System.Net.Sockets;

namespace Jorvat.Bench.Hoarding;

/// <summary>Holds a connection to the backend, and asks for something now and then if he plays.</summary>
sealed class WebHolder(IPAddress home, int port, bool plays = false) : Holder
{
    const int CallIntervalMs = 500;

    readonly byte[] answer = new byte[1000];
    Socket? connection;
    bool isAnswered;
    long nextCall;

    public override void Dispose() => connection?.Dispose();

    protected override bool Keep()
    {
        if (connection is null)
            return false;
        if (plays && Environment.TickCount64 >= nextCall)
        {
            nextCall = Environment.TickCount64 + CallIntervalMs;
            connection.Send("GET /options/relay HTTP/1.1\r\nHost: a\r\n\r\n"u8, SocketFlags.None, out _);
        }
        var received = connection.Receive(answer, SocketFlags.None, out var error);
        isAnswered |= received > 0;
        if (received > 0 || error == SocketError.WouldBlock)
            return isAnswered || !plays;
        connection.Dispose();
        connection = null;
        return false;
    }

    protected override bool TryTake()
    {
        if (connection is not null)
            return false;
        connection = new(SocketType.Stream, ProtocolType.Tcp);
        connection.Bind(new IPEndPoint(home, 0));
        connection.Connect(IPAddress.Loopback, port);
        connection.Blocking = false;
        return true;
    }
}
