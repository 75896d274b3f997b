using System.Text.Json.Nodes;
using Jorvat.Game.Data;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Server.Players;
using Jorvat.Tests.Server;

namespace Jorvat.Tests.Hangar;

/// <summary>A veteran on the main menu, with a backend that runs no sales and sets no quests.</summary>
sealed class HangarRig : IDisposable
{
    public HangarRig(Action<JsonObject>? tune = null, DateTimeOffset? start = null)
    {
        Bed = new(
            server: settings =>
                settings with
                {
                    Clock = ServerClock = new(settings.Clock),
                    EditTuning = tuning =>
                    {
                        BackendRig.NoSales(tuning);
                        tuning["battles"]!["quests"] = new JsonArray();
                        tune?.Invoke(tuning);
                    },
                },
            start: start
        );
        Client = Bed.Join().Play(Start);
    }

    public const string Start = "until page MainMenu wait 1";

    public Testbed Bed { get; }
    public DeviceClock ServerClock { get; private set; } = null!;
    public GameClient Client { get; }

    /// <summary>The player as the backend has them.</summary>
    public PlayerState Player => Bed.Backend.Read(1);
    public string? Page => Client.Get(() => GUIPager.ActivePageName);

    public void Play(string steps) => Client.Play(steps);

    public bool Shows(string name) => Client.Get(() => ScreenReport.IsShown(name));

    public int CallsTo(string path) => Client.Web.Calls.Count(call => call == path);

    /// <summary>Changes the player on the backend, and lets the client hear of it.</summary>
    public void Edit(Action<PlayerState> change)
    {
        Bed.Backend.Edit(1, change);
        Client.Do(() => ProfileInfo.SaveToServer());
        Play("wait 0.3");
    }

    public void Dispose() => Bed.Dispose();
}
