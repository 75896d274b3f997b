/*
 * Plays through what the game promotes: the request for a rating, the offers in the drawer, the
 * page of other games and the link that a launch brings along. Most tests edit the server's tuning
 * first, then drive a client with Play commands and compare pages, purse, opened web pages and
 * server calls. Winner and OpenRating prepare the rating tests, while BackendRig asks the server
 * without a client. Offers is shared by the offer tests, so a change to it affects several of
 * them.
 */
using System.Text.Json.Nodes;
using Jorvat.Game.Analytics;
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Hud;
using Jorvat.Game.Platform;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Tests.Battle;
using Jorvat.Tests.Economy;
using Jorvat.Tests.Hangar;
using Jorvat.Tests.Scenes;
using Jorvat.Tests.Server;

namespace Jorvat.Tests.Analytics;

public sealed class PromotionTests
{
    const string Store = "https://store.example/details";
    /// <summary>
    /// The wait lets the drawer open before its buttons are looked at or clicked.
    /// </summary>
    const string OpenDrawer = "click btnPullPanel wait 1";
    const string Install = "/korvix/offers/install/Castovel";

    /// <summary>
    /// Three cases in one: Castovel is enabled and pays 25 gold, Nestrel is enabled with a price of
    /// 0, and Halvic is disabled.
    /// </summary>
    const string Offers = """
        {"games": {
          "Castovel": {"enabled": true, "displayName": "Castovel", "bundleId": "example.castovel",
            "url": "https://castovel.example/", "price": {"currency": "Gold", "value": 25}},
          "Nestrel": {"enabled": true, "displayName": "Nestrel", "price": {"currency": "Silver", "value": 0}},
          "Halvic": {"enabled": false, "price": {"currency": "Gold", "value": 25}}
        }}
        """;

    [Fact]
    public void The_shipped_options_promote_nothing()
    {
        // Five launches and a won battle would be enough for the rating page, so its absence comes
        // from the options alone.
        using var rig = Winner(launches: 5, _ => { });
        rig.Play($"wait 2 {OpenDrawer}");

        Assert.Equal((GUIPager.MainMenu, false), (rig.Page, rig.Shows("btnMoreGames")));
        Assert.Equal(0, rig.Client.Get(() => KorvixOffersManager.Buttons!.Count));
    }

    /// <summary>
    /// Rating opens the store page whether or not there is an award, but 5000 is paid only with
    /// one. Cancelling counts as rated without pay or page; closing leaves the player unrated.
    /// </summary>
    [Theory]
    [InlineData("btnRate", true, 5000, 1), InlineData("btnRate", false, 0, 1)]
    [InlineData("btnRateCancel", true, 0, 0), InlineData("btnClose", true, 0, 0)]
    public void A_winner_is_asked_for_a_rating_and_paid_if_he_gives_one(string button, bool award, int pay, int pages)
    {
        using var rig = Winner(launches: 5, tuning => OpenRating(tuning, award));
        rig.Play("wait 1");
        Assert.Equal(RateThisGame.PageName, rig.Page);
        Assert.Equal(award, rig.Shows("RateThisGame/Price"));
        Assert.Empty(ScreenChecks.AtEverySize(rig.Client));

        Assert.Equal((pay, 0), rig.Gain($"click RateThisGame/{button} wait 1"));
        // With a count of 0 the expected sequence is empty, so any opened page fails the test.
        Assert.Equal(Enumerable.Repeat(new Uri(Store), pages), rig.Client.OpenedPages);
        Assert.Equal((button != "btnClose", pay > 0), (rig.Player.IsGameRated, rig.Player.RatedForBonus));
        Assert.Equal(GUIPager.MainMenu, rig.Page);
    }

    [Fact]
    public void Nobody_is_asked_before_his_fifth_launch()
    {
        // Differs from the first rating case in the launch count alone: four instead of five.
        using var rig = Winner(launches: 4, tuning => OpenRating(tuning, award: true));
        rig.Play("wait 2");
        Assert.Equal(GUIPager.MainMenu, rig.Page);
    }

    [Fact]
    public void An_offer_is_clicked_installed_and_paid_once_though_an_answer_is_lost()
    {
        using var rig = new HangarRig(tuning => tuning.SetOption("KorvixOffer", Offers));
        rig.Play(OpenDrawer);
        // Castovel shows its reward, Nestrel has a button but no reward label because its price is
        // 0, and Halvic has no button.
        Assert.Equal(
            (true, false, false),
            (
                rig.Shows("btnOfferCastovel/lblReward"),
                rig.Shows("btnOfferNestrel/lblReward"),
                rig.Shows("btnOfferHalvic")
            )
        );
        Assert.Empty(ScreenChecks.AtEverySize(rig.Client));

        // The click opens the page but pays nothing, and no installation is reported yet.
        Assert.Equal((0, 0), rig.Gain("click btnOfferCastovel wait 7"));
        Assert.Equal((new("https://castovel.example/"), 0), (rig.Client.OpenedPages.Single(), rig.CallsTo(Install)));

        rig.Client.Quit();
        var gold = rig.Player.Gold;
        // The list of installed games is written while the client is down, so the restarted one
        // finds Castovel's bundle id in it.
        File.WriteAllText(Path.Combine(rig.Client.DataFolder, InstalledGames.FileName), "other\nexample.castovel\n");
        // Loses the answer to the first install call and lets the second through. The server has
        // handled the first by then, so the repeat shows whether it pays twice.
        rig.Client.Web.LosesAnswer = path => path == Install && rig.CallsTo(Install) == 1;
        rig.Client.ExpectedFaults.Add("Connection reset");
        rig.Client.Restart().Play($"{HangarRig.Start} wait 8 {OpenDrawer}");

        // Two calls, yet 25 gold once.
        Assert.Equal((gold + 25, 2), (rig.Purse().Gold, rig.CallsTo(Install)));
        Assert.Equal((false, true), (rig.Shows("btnOfferCastovel"), rig.Shows("btnOfferNestrel")));
    }

    [Fact]
    public void The_server_pays_only_for_an_enabled_offer_that_was_clicked()
    {
        using var rig = new BackendRig(editTuning: tuning => tuning.SetOption("KorvixOffer", Offers));
        // The install of Castovel has to be tried before Follow clicks it, since it is refused for
        // want of that click. The rest are a disabled offer, clicked and installed, and an unknown
        // one.
        Assert.All(
            [Install, "/korvix/offers/click/Halvic", "/korvix/offers/install/Halvic", "/korvix/offers/click/Nothing"],
            path => Assert.Equal(1000, rig.Refused(path))
        );

        (int Silver, int Gold) Follow()
        {
            rig.Call("/korvix/offers/click/Castovel");
            return rig.Gain(Install);
        }
        // The tuple is evaluated from left to right: the first round earns 25 gold, the same round
        // again earns nothing.
        Assert.Equal(((0, 25), (0, 0)), (Follow(), Follow()));
    }

    [Fact]
    public void An_offer_without_a_price_or_an_icon_does_not_cost_the_others_their_buttons()
    {
        // The two faulty offers are inserted ahead of Castovel, so a loop that stopped at either
        // would lose the good ones after them.
        using var bed = new Testbed(server: settings =>
            settings with
            {
                EditTuning = tuning =>
                    tuning.SetOption(
                        "KorvixOffer",
                        Offers.Replace(
                            "\"Castovel\": {",
                            """
                            "Drimmel": {"enabled": true},
                            "Unheard": {"enabled": true, "price": {"currency": "Gold", "value": 1}}, "Castovel": {
                            """
                        )
                    ),
            }
        );
        var client = bed.Join(new() { Locale = "ru-RU" });
        // Each faulty offer has its own complaint: one lacks a price, the other has a price but no
        // picture.
        client.ExpectedFaults.AddRange("'Drimmel' has no price", "Sprite for game offer Unheard not found!");

        client.Play($"{HangarRig.Start} {OpenDrawer}");
        Assert.Empty(ScreenChecks.AtEverySize(client));
        Assert.Equal(["Castovel", "Nestrel"], client.Get(() => KorvixOffersManager.Buttons!.Keys.ToArray()));
    }

    [Fact]
    public void All_that_a_host_can_put_into_the_drawer_ends_above_the_bottom_panel()
    {
        // Both the server and the client need practice networks switched on; together with the
        // offers and the other games they fill the drawer.
        using var bed = new Testbed(server: settings =>
            settings with
            {
                PracticeNetworks = true,
                EditTuning = tuning =>
                {
                    tuning.SetOption("KorvixOffer", Offers);
                    tuning.SetOption("MoreGames", $$"""{"storeUrl": "{{Store}}"}""");
                },
            }
        );
        var client = bed.Join(new() { PracticeNetworks = true });

        client.Play($"until scene Hangar wait 2 go home {OpenDrawer}");
        // Makes sure that the drawer really is filled, or the measurement below would prove
        // little.
        Assert.True(client.Get(() => ScreenReport.IsShown("btnSale") && ScreenReport.IsShown("btnOfferNestrel")));
        // The pull button's lower edge marks the end of the drawer. It may touch the top of the
        // bottom panel but not go below it; the upper bound is left open.
        Assert.InRange(
            client.Get(() => ScreenReport.Named("btnPullPanel").Single().Require<UiItem>().WorldRect.Bottom),
            client.Get(() => MenuController.Instance!.bottomGuiPanel!.WorldRect.Top),
            float.MaxValue
        );
    }

    [Fact]
    public void A_tile_of_the_other_games_opens_its_page_in_the_servers_store()
    {
        using var rig = new HangarRig(tuning => tuning.SetOption("MoreGames", $$"""{"storeUrl": "{{Store}}"}"""));
        rig.Play($"{OpenDrawer} click btnMoreGames wait 2.5");
        Assert.Empty(ScreenChecks.AtEverySize(rig.Client));

        rig.Play("click btnPromoCastovel click btnPromoMorvane click MoreGames/btnClose wait 0.2");
        // Each tile adds its own id to the store address from the tuning, and the pages come in
        // the order of the clicks.
        Assert.Equal(
            [new($"{Store}?id=example.korvix.castovel"), new($"{Store}?id=example.korvix.morvane")],
            rig.Client.OpenedPages
        );
        Assert.Equal(GUIPager.MainMenu, rig.Page);
    }

    /// <summary>
    /// The counts are exact, so adding or removing a promoted game means revising them. The edition
    /// is parsed by name and must match a member of the enum.
    /// </summary>
    [Theory]
    [InlineData("JorvatAmazon", false, 12), InlineData("CastovelAmazon", false, 11), InlineData("Jorvat", true, 8)]
    public void An_edition_promotes_neither_itself_nor_what_cannot_run(string edition, bool isMac, int count) =>
        Isolated.Run(() =>
            Assert.Equal(count, MoreGamesController.PromosFor(Enum.Parse<Jorvat.Game.Game>(edition), isMac).Count)
        );

    /// <summary>
    /// The part after the scheme picks the page, and a further path or query is ignored, as in the
    /// decals case. An unknown name, a missing scheme or a player without networks ends on the main
    /// menu.
    /// </summary>
    [Theory]
    [InlineData("jorvat://bank", true, "Bank"), InlineData("jorvat://decals/x?y=1", true, "DecalShop")]
    [InlineData("jorvat://garage", true, "VehicleShopWindow"), InlineData("jorvat://sales", true, "SpecialOffersPage")]
    [InlineData("jorvat://moon", true, "MainMenu"), InlineData("://bank", true, "MainMenu")]
    [InlineData("jorvat://patterns", true, "PatternShop"), InlineData("jorvat://bank", false, "MainMenu")]
    public void The_launchs_link_opens_its_page_once(string link, bool hasNetwork, string page)
    {
        using var bed = new Testbed(server: settings => settings with { PracticeNetworks = hasNetwork });
        var client = bed.Join(new() { PracticeNetworks = hasNetwork });
        // Set before the client plays on to the hangar, which has to find the link on its first
        // load.
        client.Do(() => ClientSettings.Current.AppLink = link);

        Assert.Equal(page, client.Play("until scene Hangar wait 3").Get(() => GUIPager.ActivePageName));
        client.Play("go home").Do(() => Loading.loadScene(GameData.HangarSceneName));
        // The loading scene is awaited first, because the old hangar is still the current scene
        // and would satisfy the second wait at once.
        client.Play($"until scene {Loading.SceneName} until scene Hangar wait 3");
        Assert.Contains(
            client.Get(() => GUIPager.ActivePageName),
            (string[])["MainMenu", AfterBattleStatistic.PageName]
        );
    }

    /// <summary>
    /// The store address gives the rating page something to open, while the rule decides only
    /// whether a rating is paid: without an award the page still appears. Both nodes must exist in
    /// the tuning.
    /// </summary>
    static void OpenRating(JsonObject tuning, bool award)
    {
        tuning["options"]!["Version"]!["market"] = Store;
        BattleRig.Rules(tuning)["rateGame"]!["enabled"] = award;
    }

    /// <summary>One who has not rated the game, has just won a battle by being alone in it, and has closed its results.</summary>
    static HangarRig Winner(int launches, Action<JsonObject> tune)
    {
        var rig = new HangarRig(tuning =>
        {
            // A battle of 5 with no prolongation and no bots ends quickly and leaves the player
            // alone in it, hence first. The caller's tuning comes last and can override these
            // settings.
            BattleRig.Rules(tuning)["battleDuration"] = 5;
            BattleRig.Rules(tuning)["isProlongTimeEnabled"] = false;
            tuning["options"]!["BotSettings"]!["isBotsEnabled"] = false;
            tune(tuning);
        });
        rig.Edit(player => player.IsGameRated = false);
        // Set in the client before the battle, since the rating page may come up as soon as its
        // results are closed.
        rig.Client.Do(() => ProfileInfo.launchesCount = launches);
        rig.Play("battle 701 Deathmatch follow Free|RateThisGame");
        // Guards the tests that expect no rating page: after a lost battle they could pass for the
        // wrong reason. The caller disposes of the returned rig.
        Assert.Equal(1, rig.Client.Get(() => StatTable.MyVehicleRank));
        return rig;
    }
}
