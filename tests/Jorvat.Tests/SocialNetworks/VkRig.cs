using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Scenes.SocialNetworks;
using Jorvat.Scenes.Ui;
using Jorvat.Server.Players;

namespace Jorvat.Tests.SocialNetworks;

/// <summary>A veteran in the hangar of a server with the practice network, whose answers to VK's methods can be forged.</summary>
sealed class VkRig : IDisposable
{
    public VkRig()
    {
        Bed = new(server: settings =>
            settings with
            {
                PracticeNetworks = true,
                EditTuning = tuning =>
                {
                    tuning["battles"]!["quests"] = new System.Text.Json.Nodes.JsonArray();
                    tuning["options"]!["BotSettings"]!["isBotsEnabled"] = false;
                    tuning["options"]!["GameData"]!["battleDuration"] = 10;
                },
            }
        );
        Client = Bed.Join(new() { PracticeNetworks = true, Locale = "ru-RU" });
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
    public bool IsLoggedIn => Client.Get(() => SocialSettings.PlatformVkontakte);
    public bool ShowsTrouble =>
        Client.Get(() =>
            MessageBox.IsShown && MessageBox.Instance!.data!.text == Localizer.GetText("msgNetworkFailed")
        );

    /// <summary>Puts the rows of the profile's tab on the main menu.</summary>
    public GameClient ShowRows()
    {
        Client.Play("until page MainMenu wait 1");
        Client.Do(() =>
        {
            var vk = SocialSettings.AvailableSocialServices().First();
            var rows = Kit.Column();
            Kit.Page("Rows", rows).OnLayer(DrawLayer.Window).SceneObject.Spawn();
            SocialViews.LoginItem().Adjust(row => row.SceneObject.Spawn(rows.SceneObject)).Initialize(vk);
            SocialViews.LogoutItem(800).Adjust(row => row.SceneObject.Spawn(rows.SceneObject)).Initialize(vk);
            foreach (var group in vk.AllSocialGroups ?? [])
                SocialViews.GroupItem(800).Adjust(row => row.SceneObject.Spawn(rows.SceneObject)).Initialize(group);
        });
        return Client.Play("wait 0.2");
    }

    public VkRig LogIn()
    {
        ShowRows()
            .Play("click btnLoginVkontakte click btnPracticeConfirm until scene Loading until page MainMenu wait 1");
        return this;
    }

    public string Wall()
    {
        using var http = new HttpClient(Bed.Backend.CreateHandler());
        return http.GetStringAsync("http://backend/practice/vk/wall").Result;
    }

    public void Dispose() => Bed.Dispose();
}
