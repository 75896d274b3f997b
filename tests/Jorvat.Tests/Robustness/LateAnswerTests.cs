/*
 * Lets answers of the backend arrive late, or not at all, and checks that the client keeps what
 * has happened since. Most tests follow one path: Hold a path before the steps that call it, play
 * on while the message is stuck, Release it, wait, then compare the client's state with the
 * backend's. The hold must come first, or the answer would already be through. Register supplies a
 * second player for the tests in which the account changes in between.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Squads;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Server.Players;
using Jorvat.Server.Storage;
using Jorvat.Tests.Hangar;
using Jorvat.Tests.Squads;

namespace Jorvat.Tests.Robustness;

/// <summary>An answer belongs to the moment in which it was asked for, and the player may have moved on since.</summary>
public sealed class LateAnswerTests
{
    /// <summary>
    /// Starts from the main menu, where the settings button is.
    /// </summary>
    const string OpenAccount = "click btnSettings click tabProfile wait 0.1 click btnOpenGameAccount wait 0.1";

    [Fact]
    public void A_module_costs_what_the_page_shows_after_a_late_change_of_vehicles()
    {
        using var rig = new HangarRig();
        // Gives the other vehicle a higher cannon level, so that its next module has a price of
        // its own.
        rig.Edit(player => player.GiveVehicle(3).ModuleLevels[ModuleKind.Cannon] = 3);
        var answer = rig.Client.Web.Hold("/shop/installTank");
        rig.Play(
            "click btnShopWindow click btnVehicle_3 wait 1 click btnInstall click btnBack click btnArmory wait 0.5"
        );
        answer.Release();
        rig.Play("wait 0.5");

        var silver = rig.Player.Silver;
        var price = rig.Client.Get(() => MenuController.Instance!.buyingBox.Price!.value);
        rig.Play("click btnBuy wait 1");
        // The player pays exactly what was shown. Over 750 rules out the price that the purse test
        // pays for the vehicle he starts with.
        Assert.Equal((silver - price, true), (rig.Player.Silver, price > 750));
    }

    [Fact]
    public void An_overtaken_answer_restores_no_old_balance()
    {
        using var rig = new HangarRig();
        var answer = rig.Client.Web.Hold("/shop/buyTank");
        rig.Play("click btnShopWindow click btnVehicle_2 wait 1 click btnBuy wait 0.5 click btnBack");
        // Spends more silver while the first answer is stuck, so that answer carries a balance
        // from before this purchase. The client must take the vehicle from it but not the old sum.
        rig.Play("click btnToBattle wait 1 click btnTakeMap wait 1 click Consumable_1/btnBuy wait 1");
        answer.Release();
        rig.Play("wait 0.5");
        Assert.Equal(
            (rig.Player.Silver, true),
            rig.Client.Get(() => (ProfileInfo.Silver, ProfileInfo.vehicleUpgrades.ContainsKey(2)))
        );
    }

    [Fact]
    public void An_order_that_arrives_after_a_new_start_is_shown()
    {
        using var rig = new HangarRig();
        // Here the request itself is held, so the backend has not seen the order when the client
        // restarts.
        var order = rig.Client.Web.Hold("/shop/buyTank", holdsRequests: true);
        rig.Play("click btnShopWindow click btnVehicle_2 wait 1 click btnBuy wait 0.5");
        rig.Client.Restart().Play(HangarRig.Start);
        // Read before the release; the last check compares with it to prove that the order was
        // carried out and paid for after the restart.
        var silver = rig.Player.Silver;
        order.Release();
        // Nor does a newer answer about something else hide it.
        rig.Client.Do(() =>
            Manager.StartAsyncRequest(Manager.RequestWith("/player/rejectNickName"), _ => { }, _ => { })
        );
        rig.Play("wait 30");
        Assert.Equal(
            (rig.Player.Silver, true),
            rig.Client.Get(() => (ProfileInfo.Silver, ProfileInfo.vehicleUpgrades.ContainsKey(2)))
        );
        Assert.True(rig.Player.Silver < silver);
    }

    [Fact]
    public void What_changes_while_a_save_is_under_way_outlives_an_answer_with_the_whole_profile()
    {
        using var rig = new HangarRig();
        var answer = rig.Client.Web.Hold("/player/save");
        // Gives the answer something new to bring, so the client has to merge: silver from the
        // backend, the inverted view from the player, who changed it after the save had left.
        rig.Bed.Backend.Edit(1, player => player.Silver = 5);
        rig.Client.Do(() => ProfileInfo.SaveToServer());
        rig.Play("wait 0.2");
        rig.Client.Do(() => ProfileInfo.isInvert = true);
        answer.Release();
        rig.Play("wait 1");
        Assert.Equal((true, 5), rig.Client.Get(() => (ProfileInfo.isInvert, ProfileInfo.Silver)));
        // The change must also have been saved by a later request, not just kept on the screen.
        Assert.True((bool)rig.Player.ClientData["Invert"]!);
    }

    /// <summary>The order reaches the backend, or its answer the game, only after somebody else has logged in.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void An_order_stays_with_the_player_who_gave_it(bool isRequestLate)
    {
        using var rig = new HangarRig();
        var (other, logIn) = Register(rig);
        var order = rig.Client.Web.Hold("/shop/buyTank", isRequestLate);
        var silver = rig.Player.Silver;
        rig.Play($"click btnShopWindow click btnVehicle_2 wait 1 click btnBuy wait 0.5 click btnBack {logIn}");
        rig.Play("until scene Loading until page MainMenu wait 2");
        order.Release();
        rig.Play("wait 6");

        // The order is charged to player 1 and the vehicle is his, whichever half of the exchange
        // was late. The client, now player 2, must show neither.
        Assert.Equal((silver - 10_000, true), (rig.Player.Silver, rig.Player.Vehicles.ContainsKey(2)));
        Assert.Equal(
            (2, other.Silver, false),
            rig.Client.Get(() =>
                (ProfileInfo.profileId, ProfileInfo.Silver, ProfileInfo.vehicleUpgrades.ContainsKey(2))
            )
        );
        Assert.Equal(other.Silver, rig.Bed.Backend.Read(2).Silver);
    }

    [Theory]
    [InlineData("/player/changeNickName", "click btnSettings click inputNickName type X click btnSubmit")]
    [InlineData(
        "/billing/checkout",
        "click btnBank wait 1 click btnKitsMode wait 0.5 click korvix.gold_kit wait 1 click btnPay"
    )]
    public void Nobody_is_told_how_another_player_fared(string path, string question)
    {
        using var rig = new HangarRig();
        var (_, logIn) = Register(rig);
        // Matters for the checkout case alone, but does no harm in the other.
        rig.Client.ExpectedFaults.Add("OnPurchaseFailed");
        var answer = rig.Client.Web.Hold(path);
        rig.Play($"{question} wait 0.5 go home {logIn} until scene Loading until page MainMenu");
        answer.Release();
        rig.Play("wait 1");
        // The answer was meant for player 1, so player 2 must see no message box, whether it tells
        // of success or failure.
        Assert.Equal((2, false), rig.Client.Get(() => (ProfileInfo.profileId, MessageBox.IsShown)));
    }

    [Fact]
    public void A_log_in_without_an_answer_leaves_everybody_his_purse()
    {
        using var rig = new HangarRig();
        var (other, logIn) = Register(rig);
        var silver = rig.Player.Silver;
        // The client never learns how the log in ended and stays player 1. What he buys next must
        // then be charged to him, 750 from his purse and nothing from the other's, on the backend
        // as well as on the screen.
        rig.Client.Web.LosesAnswer = path => path == "/player/login";
        rig.Play($"{logIn} wait 1 click btnOk go home click btnArmory wait 1 click btnBuy wait 1");
        Assert.Equal((silver - 750, other.Silver), (rig.Player.Silver, rig.Bed.Backend.Read(2).Silver));
        Assert.Equal((1, silver - 750), rig.Client.Get(() => (ProfileInfo.profileId, ProfileInfo.Silver)));
    }

    [Fact]
    public void Fuel_that_a_lost_start_has_burnt_is_not_shown_any_more()
    {
        using var rig = new HangarRig();
        rig.Client.ExpectedFaults.AddRange(["/battle/start", "The connection to the relay was lost"]);
        rig.Client.Web.LosesAnswer = path => path == "/battle/start";
        rig.Play("choose 701 Team click btnToBattle until scene scnb until MessageBox.IsShown click btnOk");
        // Let answers through again, so the client can learn the true fuel once it is home.
        rig.Client.Web.LosesAnswer = _ => false;
        rig.Play("go home wait 6");
        Assert.Equal(rig.Player.Fuel, rig.Client.Get(() => ProfileInfo.Fuel), tolerance: 0.1);
    }

    /// <summary>
    /// Each case asks something, returns to the main menu and opens another page before the answer
    /// comes. "btnSettings" and "btnBank" as door lead back to where the question was asked, so
    /// even the same window must stay open.
    /// </summary>
    [Theory]
    [InlineData("/player/changeNickName", "click btnSettings click inputNickName type X click btnSubmit")]
    [InlineData(
        "/player/changeNickName",
        "click btnSettings click inputNickName type X click btnSubmit",
        "btnSettings"
    )]
    [InlineData(
        "/player/registration/register",
        OpenAccount + " click inputAccountEmail type bob@example.org click btnAccountRegister"
    )]
    [InlineData(
        "/billing/purchase",
        "click btnBank wait 1 click btnKitsMode wait 0.5 click korvix.gold_kit wait 1 click btnPay wait 0.5",
        "btnBank"
    )]
    [InlineData("/player/info", "")]
    public void An_answer_does_not_tear_the_player_off_the_page_that_he_has_opened_meanwhile(
        string path,
        string question,
        string door = "btnArmory"
    )
    {
        using var rig = new HangarRig();
        var answer = rig.Client.Web.Hold(path);
        // An empty question stands for the player info, which is opened by code and not by clicks.
        if (question == "")
            rig.Client.Do(() => PlayerInfo.Instance!.Show(1, "Ann"));
        else
            rig.Play(question);
        rig.Client.Do(GUIPager.ToMainMenu);
        rig.Play($"wait 0.5 click {door} wait 0.5");
        var page = rig.Page;
        answer.Release();
        rig.Play("wait 0.5");
        // Some answers bring a message box; closing it must not change the page either.
        if (rig.Client.Get(() => MessageBox.IsShown))
            rig.Play("click btnOk wait 0.5");
        // Makes sure that the door did open a page; otherwise staying on the main menu would pass
        // for success.
        Assert.NotEqual(GUIPager.MainMenu, page);
        Assert.Equal(page, rig.Page);
    }

    [Fact]
    public void A_squad_is_joined_without_closing_the_page_that_was_opened_meanwhile()
    {
        using var rig = new SquadRig();
        rig.Create();
        rig.Invite(rig.Mate);
        var answer = rig.Mate.Web.Hold("/platoons/player/accept/invite");
        rig.Mate.Play("click btnSquadAccept click btnArmory wait 0.5");
        answer.Release();
        // Waits on the captain's side, which shows that the late answer did not undo the joining.
        // The mate stays in the shop and finds the squad when he opens it himself.
        rig.Captain.Until(() => SquadFacade.ContainsPlayer(2), 10);
        Assert.Equal(ModuleShop.PageName, rig.Mate.Get(() => GUIPager.ActivePageName));
        rig.Mate.Play("go home click btnSquad").Until(() => ScreenReport.IsShown("btnSquadReady"), 10);
    }

    /// <summary>Another player, and the steps that log in as him.</summary>
    static (PlayerState Player, string LogIn) Register(HangarRig rig)
    {
        // Joining as a second client makes the backend create player 2, a number that the tests
        // rely on, so this must be the first join after the rig's own. The client is killed since
        // only its account is needed.
        rig.Bed.Join().Play("until page MainMenu").Kill();
        var backend = rig.Bed.Backend;
        // An unusual sum, so that a mix-up of the two purses shows in any comparison.
        backend.Edit(2, player => player.Silver = 777_777);
        var (password, hash) = backend.Passwords.Create();
        var account = new Account
        {
            Player = 2,
            Email = "ann@example.org",
            Password = hash,
        };
        backend.Database.Transact(() => backend.Database.SaveAccount(account));
        var fields = $"click inputAccountEmail type {account.Email} click inputPassword type {password}";
        return (backend.Read(2), $"{OpenAccount} {fields} click btnAccountLogin");
    }
}
