using Jorvat.Playtest;
using Jorvat.Server.Players;

namespace Jorvat.Bench.Dearest;

/// <summary>
/// How long honest players wait while ever more addresses send the dearest that they may, and how much memory the server
/// then has in use.
/// </summary>
static class BesiegedScenario
{
    /// <summary>What one player may try is used up before the end of a measurement, so an attacker brings several.</summary>
    const int PlayersPerAddress = 4;

    static readonly string[] DearestCalls =
    [
        "/statistics/friends",
        "/statistics/setScore",
        "/chat/getFriendsMessages",
        "/battle/events",
    ];

    public static void Run()
    {
        using var server = new CrowdedServer();
        using var attackers = new Attackers();
        using var players = new HonestPlayers(server);
        Console.WriteLine($"{"addresses", 9}  {"send", -10}{"call ms", 9}{"slow ms", 9}{"log-in ms", 11}{"MiB", 7}");
        Report(0, "nothing", (_, _) => []);
        foreach (var addresses in (int[])[20, 50, 200])
        {
            Report(addresses, "calls", Calls);
            Report(addresses, "passwords", Passwords);
            Report(addresses, "pictures", Pictures);
        }

        void Report(int count, string kind, Func<CrowdedServer, string[], IEnumerable<Blow>> arm)
        {
            string[] addresses = [.. Enumerable.Range(1, count).Select(number => $"192.0.2.{number}")];
            server.Wait(Allowance.Minutes * 60);
            attackers.Begin([.. arm(server, addresses)]);
            var (calls, logIns) = players.Play();
            attackers.End();
            var slow = calls.Order().ElementAt(calls.Count * 95 / 100);
            var memory = Figures.Mebibytes(Environment.WorkingSet);
            Console.WriteLine(
                FormattableString.Invariant(
                    $"{count, 9}  {kind, -10}{Figures.Median(calls), 9:0.0}{slow, 9:0.0}{Figures.Median(logIns), 11:0}{memory, 7:0}"
                )
            );
        }
    }

    /// <summary>One of each at a time, since the server does no more for an address at once.</summary>
    static IEnumerable<Blow> Calls(CrowdedServer server, string[] addresses) =>
        DearCalls
            .All.Where(entry => DearestCalls.Contains(entry.Path))
            .Append((Path: "/player/log", Call: DearCalls.Forgery))
            .Select(entry => entry.Call.Aim(server, entry.Path, addresses) with { Connections = 1 });

    static IEnumerable<Blow> Passwords(CrowdedServer server, string[] addresses) =>
        addresses
            .SelectMany(address => Enumerable.Repeat(address, PlayersPerAddress))
            .Select((address, player) => GuessPassword(server, address, server.Enter(player + 1)))
            .Append(new(server.Address, addresses, "/public/resetPassword", $"email={HonestPlayers.Email}", ""));

    static Blow GuessPassword(CrowdedServer server, string address, WireClient player)
    {
        var body = player.Encode(("email", HonestPlayers.Email), ("password", "guess"));
        return new(server.Address, [address], "/player/login", body, player.Sign(body), Connections: 1);
    }

    static IEnumerable<Blow> Pictures(CrowdedServer server, string[] addresses) =>
        DearCalls
            .All.Where(entry => entry.Path == "/upload/screenshot")
            .Select(entry => entry.Call.Aim(server, entry.Path, addresses));
}
