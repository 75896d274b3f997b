using System.Net;
using Jorvat.Playtest;
using Jorvat.Relay.Transports;
using Jorvat.Server;
using Jorvat.Server.Relay;

namespace Jorvat.Tests.Relay;

public class RelayHostTests
{
    const string Refused = "disconnected NotAuthorised";

    [Fact]
    public void The_server_admits_a_user_only_with_the_token_its_backend_gave_him()
    {
        using var server = JorvatServer.Start(new());
        using var http = new HttpClient { BaseAddress = server.Address };
        var (ann, eve) = (new WireClient(http), new WireClient(http));
        ann.LoadOptions();
        eve.LoadOptions();

        Assert.Equal("connected", SignIn(server.RelayPort, $"{ann.Id}", ann.Token));
        Assert.Equal(Refused, SignIn(server.RelayPort, $"{ann.Id}", eve.Token));
        Assert.Equal(Refused, SignIn(server.RelayPort, $"{ann.Id}", ""));
    }

    [Fact]
    public void A_check_that_fails_refuses_one_client_and_the_relay_goes_on()
    {
        using var host = new RelayHost(new(IPAddress.Loopback, 0), "local", (user, _) => int.Parse(user) > 0);

        Assert.Equal(Refused, SignIn(host.Port, "broken", ""));
        Assert.Equal("connected", SignIn(host.Port, "1", ""));
    }

    static string SignIn(int port, string userId, string token)
    {
        var probe = new RelayProbe(userId, TimeProvider.System, () => new UdpLink("127.0.0.1", port));
        probe.Client.Settings.SessionToken = () => token;
        probe.Client.Connect();
        SpinWait.SpinUntil(
            () =>
            {
                probe.Client.Update();
                return probe.Heard.Count > 0;
            },
            TimeSpan.FromMinutes(1)
        );
        probe.Client.HangUp();
        return Assert.Single(probe.Heard);
    }
}
