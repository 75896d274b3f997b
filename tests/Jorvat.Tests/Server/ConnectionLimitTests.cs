using System.Net;
using Jorvat.Server.Hosting;
using Microsoft.AspNetCore.Connections;

namespace Jorvat.Tests.Server;

public sealed class ConnectionLimitTests
{
    [Fact]
    public void A_newcomer_takes_the_place_of_the_greediest_when_all_are_taken()
    {
        var limit = new ConnectionLimit();
        var modest = Connect(limit, "192.0.2.1");
        List<DefaultConnectionContext> greedy = [];
        for (var number = 1; number < ConnectionLimit.InAll; number++)
            greedy.Add(Connect(limit, $"198.51.100.{number / ConnectionLimit.PerAddress}"));
        var newcomer = Connect(limit, "192.0.2.2");

        var closed = Assert.Single(greedy, connection => connection.ConnectionClosed.IsCancellationRequested);
        Assert.Equal(IPAddress.Parse("198.51.100.1"), ((IPEndPoint)closed.RemoteEndPoint!).Address);
        Assert.False(modest.ConnectionClosed.IsCancellationRequested);
        Assert.False(newcomer.ConnectionClosed.IsCancellationRequested);
    }

    static DefaultConnectionContext Connect(ConnectionLimit limit, string address)
    {
        var connection = new StubConnection { RemoteEndPoint = new IPEndPoint(IPAddress.Parse(address), 1) };
        _ = limit.Watch(connection, _ => new TaskCompletionSource().Task);
        return connection;
    }

    sealed class StubConnection : DefaultConnectionContext
    {
        readonly CancellationTokenSource closed = new();

        public StubConnection() => ConnectionClosed = closed.Token;

        public override void Abort() => closed.Cancel();
    }
}
