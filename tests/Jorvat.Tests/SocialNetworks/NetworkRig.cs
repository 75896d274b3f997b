using System.Text.RegularExpressions;
using Dapper;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Server.Players;
using Jorvat.Server.Practice;
using Jorvat.Tests.Server;
using Microsoft.Data.Sqlite;

namespace Jorvat.Tests.SocialNetworks;

/// <summary>A veteran in the hangar of a server with the practice network, whose answers can be forged.</summary>
sealed class NetworkRig : IDisposable
{
    readonly ScratchFolder data = new();
    readonly string platform;

    public NetworkRig(string platform = "Vkontakte", string locale = "ru-RU")
    {
        this.platform = platform;
        Bed = new(server: settings =>
            settings with
            {
                DataFolder = data.Path,
                PracticeNetworks = true,
                EditTuning = tuning =>
                {
                    tuning["battles"]!["quests"] = new System.Text.Json.Nodes.JsonArray();
                    tuning["options"]!["BotSettings"]!["isBotsEnabled"] = false;
                    tuning["options"]!["GameData"]!["battleDuration"] = 10;
                },
            }
        );
        Client = Bed.Join(new() { PracticeNetworks = true, Locale = locale });
        Client.Web.Forges = (address, body) =>
        {
            Sent.Add($"{address.PathAndQuery} {body}");
            return Forged.GetValueOrDefault(address.Segments[^1]);
        };
    }

    public Testbed Bed { get; }
    public GameClient Client { get; }
    public PlayerState Player => Bed.Backend.Read(1);

    /// <summary>Answers by the last segment of the path, which for a method is its name.</summary>
    public Dictionary<string, string> Forged { get; } = [];

    /// <summary>Every request as its path and query, a blank, and its body.</summary>
    public List<string> Sent { get; } = [];
    public bool IsLoggedIn => Client.Get(() => $"{SocialSettings.Platform}") == platform;
    public bool ShowsTrouble =>
        Client.Get(() =>
            MessageBox.IsShown && MessageBox.Instance!.data!.text == Localizer.GetText("msgNetworkFailed")
        );

    public GameClient OpenTab() =>
        Client.Play("until page MainMenu wait 1 click btnSettings click tabProfile wait 0.2");

    public NetworkRig LogIn()
    {
        OpenTab()
            .Play($"click btnLogin{platform} click btnPracticeConfirm until scene Loading until page MainMenu wait 1");
        return this;
    }

    public void LogOut() => OpenTab().Play("click btnLogout click btnYes until scene Loading until page MainMenu");

    public string Wall(string folder = "vk")
    {
        using var http = new HttpClient(Bed.Backend.CreateHandler());
        return http.GetStringAsync($"http://backend/practice/{folder}/wall").Result;
    }

    /// <summary>Sends the form of the page that the game opened last, as its "Join" button does.</summary>
    public void JoinInBrowser()
    {
        using var http = new HttpClient(Bed.Backend.CreateHandler());
        var page = Client.OpenedPages[^1];
        http.BaseAddress = page;
        var browser = new Browser(http);
        var action = Regex.Match(browser.Open(page.AbsoluteUri), "method=\"post\" action=\"(.+?)\"").Groups[1].Value;
        browser.Send(action, "");
    }

    /// <summary>Makes the player a friend of the first player on that network, whose uid it returns.</summary>
    public int AddFriendOn(Network network, int player)
    {
        var database = Bed.Backend.Database;
        var (uid, other) = database.Transact(() =>
            (database.IssuePracticeUser(network, player).Uid, database.IssuePracticeUser(network, 1).Uid)
        );
        using var file = new SqliteConnection($"Data Source={data.Path}/jorvat.db;Pooling=false");
        file.Execute("INSERT INTO practice_friends VALUES (@uid, @other)", new { uid, other });
        return uid;
    }

    public void Dispose()
    {
        Bed.Dispose();
        data.Dispose();
    }
}
