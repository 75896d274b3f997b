/*
 * Floods one ConnectionLimit with twice InAll connections from twenty addresses, then checks which
 * stubs are still open: the early caller, the neighbour in steady use, the newcomer and the latest
 * of the flood.
 */
using System.Net;
using Jorvat.Server.Hosting;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Http;

namespace Jorvat.Tests.Server;

public sealed class ConnectionLimitTests
{
    [Fact]
    public void Hoarders_keep_neither_strangers_out_nor_whoever_shares_an_address_and_uses_his_connection()
    {
        var limit = new ConnectionLimit();
        var modest = Connect(limit, "192.0.2.1");
        var neighbour = Connect(limit, "198.51.100.0");
        List<StubConnection> greedy = [];
        for (var number = 0; number < 2 * ConnectionLimit.InAll; number++)
        {
            // The remainder can be 0, so every twentieth greedy connection comes from the
            // neighbour's own address.
            greedy.Add(Connect(limit, $"198.51.100.{number % 20}"));
            ConnectionLimit.NoteUse(new DefaultHttpContext(neighbour.Features));
        }
        var newcomer = Connect(limit, "192.0.2.2");

        Assert.All([modest, neighbour, newcomer, greedy[^1]], connection => Assert.True(connection.IsOpen));
        // Three of the InAll places belong to modest, neighbour and newcomer, which leaves the
        // flood InAll - 3 at the most.
        Assert.InRange(greedy.Count(connection => connection.IsOpen), 1900, ConnectionLimit.InAll - 3);
    }

    static StubConnection Connect(ConnectionLimit limit, string address)
    {
        var connection = new StubConnection { RemoteEndPoint = new IPEndPoint(IPAddress.Parse(address), 1) };
        // This task never completes, so the connection stays under watch until it is aborted.
        _ = limit.Watch(connection, _ => new TaskCompletionSource().Task);
        return connection;
    }

    sealed class StubConnection : DefaultConnectionContext
    {
        public bool IsOpen { get; private set; } = true;

        public override void Abort() => IsOpen = false;
    }
}
