/*
 * Stops the server at a chosen call and checks that the client tells the player, recovers, and
 * that nothing is lost or paid twice. StopAt arms the outage, the next steps of the client set it
 * off, Answer deals with the message box, and StartServer brings the server back on the same data
 * folder. Most tests run twice, with the request lost before the server acts on it or with only
 * the answer lost after it. In the end the state stored by the server is compared with what the
 * client shows.
 */
using System.Text.Json.Nodes;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Server.Players;
using Jorvat.Tests.Battle;
using Jorvat.Tests.Server;

namespace Jorvat.Tests.Robustness;

/// <summary>The server, relay and all, is killed in the middle of a call and started again on its data folder.</summary>
public sealed class OutageTests : IDisposable
{
    /// <summary>
    /// Outlives each stop of the server, so that the restarted one finds the same players.
    /// </summary>
    readonly ScratchFolder folder = new();
    readonly Testbed bed;
    readonly GameClient client;
    /// <summary>
    /// Set by the settings callback in the constructor, and kept so that a test can put the
    /// server's clock back.
    /// </summary>
    DeviceClock serverClock = null!;

    public OutageTests()
    {
        bed = new(server: settings =>
            settings with
            {
                Clock = serverClock = new(settings.Clock),
                DataFolder = folder.Path,
                EditTuning = Tune,
            }
        );
        client = bed.Join().Play("until page MainMenu wait 1");
        // The outages themselves cause these two faults in any test, so they are no failures here.
        client.ExpectedFaults.AddRange(["/player/log", "The connection to the relay was lost"]);
    }

    /// <summary>
    /// Read from the server's store at each use, so two uses may differ. The tests read it only
    /// while the server runs.
    /// </summary>
    PlayerState Stored => bed.Backend.Read(1);

    public void Dispose()
    {
        // The testbed goes first, because its server works in the folder that is deleted next.
        bed.Dispose();
        folder.Dispose();
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_purchase_that_is_cut_off_says_so_and_costs_once(bool afterCommit)
    {
        (string Page, string Button, string Path)[] purchases =
        [
            ("click btnShopWindow click btnVehicle_2", "btnBuy", "/shop/buyTank"),
            ("click btnArmory", "btnBuy", "/shop/buyModule"),
            ("click btnPattern", "btnRent", "/shop/buyCamouflage"),
            ("click btnToBattle wait 1 click btnTakeMap", "Consumable_1/btnBuy", "/shop/buyConsumable"),
        ];
        foreach (var (page, button, path) in purchases)
        {
            client.Play($"{page} wait 1");
            // Worked out before the order: with 1000 silver and a price of 300, 700 must be left,
            // whether the first order was carried out or not.
            var left = Stored.Silver - client.Get(PriceOnOffer);
            StopAt(path, afterCommit);
            client.Play($"click {button}");
            Answer("OrderUnanswered", "btnOk");

            bed.StartServer();
            // The same button is pressed again. If the request was lost, this is the first order
            // to arrive; if only the answer was, the price has been paid already and must not be
            // paid again.
            client.Play($"click {button} go home");
            // The path stands on both sides only to name the purchase in the message of a failure.
            Assert.Equal((path, left, left), (path, Stored.Silver, client.Get(() => ProfileInfo.Silver)));
        }
    }

    [Fact]
    public void A_purchase_whose_answer_was_lost_arrives_by_itself()
    {
        StopAt("/shop/buyTank", afterCommit: true);
        client.Play("click btnShopWindow click btnVehicle_2 wait 1 click btnBuy");
        Answer("OrderUnanswered", "btnOk");

        bed.StartServer();
        // Nothing is pressed after the restart: the button to install the tank has to appear
        // without the player's help.
        client.Until(() => ScreenReport.IsShown("btnInstall"), limitSeconds: 6);
        Assert.Equal(Stored.Silver, client.Get(() => ProfileInfo.Silver));
    }

    [Fact]
    public void A_running_game_follows_a_server_that_comes_back_with_its_clock_put_back()
    {
        bed.StopServer();
        serverClock.Ahead = TimeSpan.FromMinutes(-3);
        bed.StartServer();
        // Written straight to the server's store, so the client can learn of the 7 gold only by
        // accepting an answer from the server whose clock is now three minutes behind.
        bed.Backend.Edit(1, player => player.Gold = 7);
        client.Do(() => ProfileInfo.SaveToServer());
        client.Play("wait 1");
        Assert.Equal(7, client.Get(() => ProfileInfo.Gold));
    }

    [Fact]
    public void A_nickname_whose_answer_was_lost_says_so_and_arrives_with_its_price()
    {
        var gold = Stored.Gold;
        StopAt("/player/changeNickName", afterCommit: true);
        client.Play("click btnSettings click inputNickName type X click btnSubmit");
        Answer("OrderUnanswered", "btnOk");

        bed.StartServer();
        client.Do(GUIPager.ToMainMenu);
        client.Play("wait 0.1 click btnSettings wait 6");
        // The typed X is added to the name Tanker1, and the change costs 10 gold once, although
        // its answer never came.
        Assert.Equal(("Tanker1X", gold - 10), client.Get(() => (ProfileInfo.PlayerName, ProfileInfo.Gold)));

        // The old name must not be bought back by who only looks at his settings.
        client.Play("click btnSubmit wait 1");
        Assert.Equal(("Tanker1X", gold - 10), (Stored.NickName, Stored.Gold));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_gift_that_is_cut_off_says_so_and_is_given_once(bool afterCommit)
    {
        client.ExpectedFaults.Add("Notification acknowledged erroneously");
        // Makes the gift unanswered again, so that it is offered after the restart of the client.
        bed.Backend.Edit(1, player => player.AnsweredNotifications.Remove(1));
        client.Restart().Play("until GUIPager.Instance wait 3");
        StopAt("/player/notification/callback", afterCommit);
        client.Play("click btnAcquire");
        Answer("GiftUnanswered", "MessageBox/btnOk");

        bed.StartServer();
        // If the server had given the gift before it stopped, it arrives without a press.
        // Otherwise the offer comes back and has to be accepted once more.
        client.Play(afterCommit ? "wait 6" : "wait 8 click btnAcquire wait 1");
        // Both ways end with the same 5 pieces, on the server and in the client.
        Assert.Equal((5, 5), (Stored.Consumables[1], client.Get(() => ProfileInfo.consumableInventory[1])));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_save_that_is_cut_off_says_so_and_follows_with_all_that_changed_since(bool afterCommit)
    {
        StopAt("/player/save", afterCommit);
        client.Do(() => ProfileInfo.isInvert = true);
        client.Do(() => ProfileInfo.SaveToServer());
        Answer("SaveUnanswered", "btnOk");
        // Changed during the outage and without a call to save, so it has to travel with the save
        // that is still owed.
        client.Do(() => ProfileInfo.isHideMyFlag = true);
        client.Play("wait 11");
        // Once its OK is pressed, the message does not come back, even though the server is still
        // away after 11 seconds.
        Assert.False(client.Get(() => MessageBox.IsShown));

        bed.StartServer();
        client.Play("wait 6");
        Assert.Equal((true, true), client.Get(() => (ProfileInfo.isInvert, ProfileInfo.isHideMyFlag)));
        Assert.Equal((true, true), ((bool)Stored.ClientData["Invert"]!, (bool)Stored.ClientData["HideMyFlag"]!));

        bed.StopServer();
        client.Do(() => ProfileInfo.SaveToServer());
        client.Until(() => MessageBox.IsShown, limitSeconds: 30);
        bed.StartServer();
        // This time nobody presses OK: the box has to go by itself when the server is back.
        client.Until(() => !MessageBox.IsShown, limitSeconds: 10);
    }

    [Theory]
    [InlineData(false, ""), InlineData(true, "click btnEnd")]
    public void The_end_of_a_battle_waits_for_the_server_and_pays_once(bool afterCommit, string meanwhile)
    {
        var before = Stored.Silver;
        client.Play("battle 701 Deathmatch");
        StopAt("/battle/events", afterCommit);
        client.Play($"until shown btnEnd wait 1 {meanwhile}");
        // The first Yes tries again while the server is still down, so the same question has to
        // come a second time.
        Answer("RetryBattleEndQuestion", "btnYes");
        Answer("RetryBattleEndQuestion", "btnYes");

        bed.StartServer();
        client.Play("go home");
        var outcome = Stored.Battle!.Outcome!;
        // With 1000 silver before, 200 earned and an award of 50, exactly 1250 must be there; a
        // battle paid twice would give 1500.
        var after = before + outcome.Silver + outcome.Award.Value;
        // A battle that earned nothing would pass the comparison below even if it had never been
        // paid, so its silver has to be above zero.
        Assert.True(outcome is { IsProperBattleEnd: true, Silver: > 0 });
        Assert.Equal((after, after), (Stored.Silver, client.Get(() => ProfileInfo.Silver)));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_end_of_a_battle_outlives_a_game_that_is_closed_in_the_outage(bool afterCommit)
    {
        var before = Stored.Silver;
        client.Play("battle 701 Deathmatch");
        StopAt("/battle/events", afterCommit);
        // The game is killed before the result has been confirmed, so the result has to survive
        // outside its memory.
        client.Play("until shown btnEnd wait 2").Kill();

        bed.StartServer();
        client.Restart().Play("go home");
        var outcome = Stored.Battle!.Outcome!;
        var after = before + outcome.Silver + outcome.Award.Value;
        Assert.True(outcome is { IsProperBattleEnd: true, Silver: > 0 });
        Assert.Equal((after, after), (Stored.Silver, client.Get(() => ProfileInfo.Silver)));

        // From here on only the calls of the second restart are listed. Since the result has
        // arrived, it must not be sent again.
        client.Web.Calls.Clear();
        client.Restart().Play("go home");
        Assert.DoesNotContain("/battle/events", client.Web.Calls);
    }

    [Fact]
    public void A_battle_that_loses_its_server_can_be_given_up_and_the_next_one_begins()
    {
        client.ExpectedFaults.Add("Battle result load failed!");
        client.Play("battle 701 Deathmatch hold W 2");
        bed.StopServer();
        Answer("RelayDisconnect", "btnOk");
        // The distance driven before the outage can still be read after the connection has gone.
        Assert.True(client.Get(() => BattleStatisticsManager.BattleStats["Mileage"] > 0));
        Answer("RetryBattleEndQuestion", "btnNo");
        client.Play("go home");

        bed.StartServer();
        client.Play("go home battle 701 Deathmatch");
        // The battle that was given up keeps its number, so the next one is the second.
        Assert.Equal(2, Stored.Battle!.Id);

        // The box waits for its OK, also when there is a server again.
        bed.StopServer();
        client.Until(() => MessageBox.IsShown, limitSeconds: 10);
        var left = client.Get(() => BattleController.TimeRemaining);
        bed.StartServer();
        client.Play("wait 20");
        // The time remaining stands still for 20 seconds with the server back, so the battle has
        // not gone on behind the box.
        Assert.Equal(left, client.Get(() => BattleController.TimeRemaining));
        client.Play("click btnOk until scene Hangar");
    }

    [Fact]
    public void Whoever_only_sits_in_the_hangar_hears_of_an_outage_and_of_its_end()
    {
        bed.StopServer();
        client.Until(() => MessageBox.IsShown, limitSeconds: 40);
        // The player has pressed nothing, so the message can only come from a call that the client
        // makes by itself.
        Assert.Equal(
            client.Get(() => Localizer.GetText("SaveUnanswered")),
            client.Get(() => MessageBox.Instance!.data!.text)
        );

        bed.StartServer();
        client.Until(() => !MessageBox.IsShown, limitSeconds: 6);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_map_page_outlasts_an_outage_and_leads_into_battle_after_it(bool wasInLobby)
    {
        // The server stops either before the map page is opened or while it is open, and both have
        // to lead to the same end.
        if (!wasInLobby)
            bed.StopServer();
        client.Play("click btnToBattle wait 1");
        if (wasInLobby)
            bed.StopServer();
        client.Play("wait 30 click btnTakeMap wait 1");

        bed.StartServer();
        client.Play("click btnToBattle").Until(() => BattleController.PlayerInBattle);
    }

    static void Tune(JsonObject tuning)
    {
        // Sales and quests are taken out so that prices and pay follow from the few values the
        // tests read. The short battle without extra time lets them wait for its end.
        BackendRig.NoSales(tuning);
        tuning["battles"]!["quests"] = new JsonArray();
        BattleRig.Rules(tuning)["battleDuration"] = 15;
        BattleRig.Rules(tuning)["isProlongTimeEnabled"] = false;
    }

    /// <summary>Inside the client.</summary>
    static int PriceOnOffer() =>
        GUIPager.ActivePageName == ConsumablesPage.PageName
            ? GameData.consumableInfos[1].Price.ToPrice().value
            : MenuController.CurrentActionBox!.Price!.value;

    /// <summary>
    /// Only arms the outage: the server runs on until the client makes the call with this path.
    /// With afterCommit the answer is lost, otherwise the request.
    /// </summary>
    void StopAt(string path, bool afterCommit)
    {
        if (afterCommit)
            client.Web.LosesAnswer = Stop;
        else
            client.Web.LosesRequest = Stop;

        bool Stop(string call)
        {
            if (call != path)
                return false;
            // Disarmed before the server stops, so that only the first such call is lost.
            // Otherwise the client's next try after the restart would stop the server again.
            client.Web.LosesAnswer = client.Web.LosesRequest = _ => false;
            bed.StopServer();
            return true;
        }
    }

    /// <summary>
    /// Waits for a message box, checks that it is the expected one in the client's own language,
    /// and presses the given button. Without the check, a press could dismiss some other message
    /// unnoticed.
    /// </summary>
    void Answer(string textKey, string button)
    {
        client.Until(() => MessageBox.IsShown, limitSeconds: 30);
        Assert.Equal(client.Get(() => Localizer.GetText(textKey)), client.Get(() => MessageBox.Instance!.data!.text));
        client.Play($"wait 0.5 click {button}");
    }
}
