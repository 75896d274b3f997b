using System.Text.Json;
using System.Text.Json.Nodes;
using Jorvat.Playtest;
using Jorvat.Server;
using Jorvat.Server.Players;

namespace Jorvat.Tests.Server;

/// <summary>A backend in memory on a clock of its own, and one player who has started a session on it.</summary>
sealed class BackendRig : IDisposable
{
    readonly ManualClock clock = new(new DateTimeOffset(2030, 3, 4, 9, 0, 0, TimeSpan.Zero));

    public BackendRig(
        PlayerPreset preset = PlayerPreset.Veteran,
        Action<JsonObject>? editTuning = null,
        string? folder = null,
        bool practiceNetworks = false
    )
    {
        Backend = new(
            new()
            {
                Clock = clock,
                Seed = 1,
                NewPlayers = preset,
                EditTuning = editTuning,
                DataFolder = folder,
                PracticeNetworks = practiceNetworks,
                Log = Logged.Add,
            }
        );
        Http = new(Backend.CreateHandler()) { BaseAddress = new("http://backend") };
        Client = new(Http);
        Options = Client.LoadOptions();
    }

    public GameBackend Backend { get; }
    public HttpClient Http { get; }
    public WireClient Client { get; }
    public JsonNode Options { get; }
    public List<string> Logged { get; } = [];
    public PlayerState Player => Backend.Read(Client.Id);
    public long Now => clock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>Turns every sale off, for tests that want list prices.</summary>
    public static void NoSales(JsonObject tuning)
    {
        var offers = tuning["store"]!["offers"]!;
        offers["vehicleDiscount"] = 0;
        offers["paintDiscount"] = 0;
        offers["purchasesPerDay"] = 0;
    }

    /// <summary>Another player, who has started a session.</summary>
    public WireClient Join()
    {
        var client = new WireClient(Http);
        client.LoadOptions();
        return client;
    }

    public void Wait(double seconds) => clock.Advance(TimeSpan.FromSeconds(seconds));

    public void Edit(Action<PlayerState> change) => Backend.Edit(Client.Id, change);

    /// <summary>Makes a call that must succeed.</summary>
    public JsonNode Call(string path, params (string, object)[] fields)
    {
        var answer = Client.Call(path, fields);
        Assert.True((int)answer["status"]! == 1, $"{path}: {answer}");
        return answer;
    }

    /// <summary>Makes a call that must be refused and change nothing, and returns the error code.</summary>
    public int Refused(string path, params (string, object)[] fields)
    {
        var before = Snapshot();
        var answer = Client.Call(path, fields);
        Assert.Equal((0, before), ((int)answer["status"]!, Snapshot()));
        return (int)answer["error"]!;
    }

    /// <summary>What the action has added to the two balances.</summary>
    public (int Silver, int Gold) Gain(Action action)
    {
        var before = Player;
        action();
        return (Player.Silver - before.Silver, Player.Gold - before.Gold);
    }

    /// <summary>What a call adds to the balances, which its answer must tell the client.</summary>
    public (int Silver, int Gold) Gain(string path, params (string, object)[] fields) =>
        Gain(() =>
        {
            var changes = Call(path, fields)["profileChanges"]!;
            Assert.Equal((Player.Silver, Player.Gold), ((int)changes["Silver"]!, (int)changes["Gold"]!));
        });

    /// <summary>Reads "name=value" pairs that are separated by blanks.</summary>
    public static (string, object)[] Fields(string text) =>
        [
            .. text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
                .Select(pair => pair.Split('='))
                .Select(pair => (pair[0], (object)pair[1])),
        ];

    /// <summary>The stored player, but for the revision of the last answer that reported on him, changed or not.</summary>
    public string Snapshot()
    {
        var player = Player;
        player.LastChange = 0;
        return JsonSerializer.Serialize(player);
    }

    public void Dispose() => Backend.Dispose();
}
