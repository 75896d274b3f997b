/*
 * Tests real-money purchases from the shelf to delivery: packs, kits and VIP, with cancelled,
 * interrupted, forged and left-over payments. A payment at the cash desk yields a receipt, which
 * is kept with its product id under CashDesk.PendingKey until the backend has redeemed it, and
 * which is sent again at the next start. Tests cut that path at chosen points by losing web calls,
 * killing the client or writing the pending entry themselves. Money then compares the balance on
 * both sides, and Pending shows whether a receipt is still waiting.
 */
using System.Text.Json.Nodes;
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Hangar;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;
using Jorvat.Tests.Hangar;
using Jorvat.Tests.Hud;

namespace Jorvat.Tests.Economy;

public sealed class PurchaseTests
{
    /// <summary>
    /// The call that turns a receipt into goods. Tests lose it on purpose or count how often it
    /// reached the backend.
    /// </summary>
    const string Redeem = "/billing/purchase";
    const string OrderGold = "click btnBank wait 0.5 click korvix.600_gold/btnBuyLot";
    const string OpenKits = "click btnBank click btnKitsMode wait 0.5";

    [Fact]
    public void Packs_are_paid_at_the_desk_and_one_of_them_brings_the_free_vehicle()
    {
        using var rig = new HangarRig();
        var (gold, silver) = Money(rig);

        rig.Play(OrderGold);
        Assert.Equal("600 gold", rig.Client.Get(() => CashDeskWindow.Instance!.lblTitle.Text));
        rig.Play("click btnPay wait 2");
        rig.Play("click btnSilverMode wait 0.5 click korvix.120000_silver/btnBuyLot click btnPay wait 2");
        Assert.Equal((gold + 600, silver + 120_000), Money(rig));
        // The way to the free vehicle is still on offer after two packs; it takes the pack bought
        // from its own page below.
        Assert.True(rig.Shows("btnFreeTankDetails"));

        rig.Play("click btnFreeTankDetails click btnRecieveFreeTank wait 0.5");
        rig.Play("click korvix.250_gold/btnBuyLot click btnPay wait 3");
        // 600 from the first pack and 250 from this one make 850.
        Assert.Equal(gold + 850, Money(rig).Gold);
        // Owning the free vehicle raises the tank from 10 to 12.
        Assert.Equal((true, 12), rig.Client.Get(() => (VehicleOffersController.IsOwnFreeVehicle, ProfileInfo.MaxFuel)));
        // An empty object means that every receipt has been redeemed and removed.
        Assert.Equal((false, false, "{}"), (rig.Shows("btnFreeTankDetails"), rig.Shows("Gift"), Pending(rig)));
    }

    [Theory]
    [InlineData("click btnCancelPayment"), InlineData("hold Escape 0.1")]
    public void A_cancelled_purchase_costs_nothing_and_the_next_one_works(string cancel)
    {
        using var rig = new HangarRig();
        var before = Money(rig);

        rig.Play($"{OrderGold} wait 0.2");
        // The first Escape must close the message alone, which the pressable btnPay then proves;
        // the cancel after it is meant for the desk.
        rig.Client.Do(() => MessageBox.Show(MessageBox.Type.Info, "Over the cash desk"));
        rig.Play("wait 0.2 hold Escape 0.1 wait 0.2");
        Assert.True(rig.Client.CanPress("btnPay"));
        rig.Play($"{cancel} wait 1");
        // The checkout was not called, so the cancelled order left no trace on the backend.
        Assert.Equal((before, 0, Bank.PageName), (Money(rig), rig.CallsTo("/billing/checkout"), rig.Page));
        Assert.False(rig.Shows("WaitingCircle"));

        // The pack costs 15.99, so 18 pays for one and leaves 2.01. The second is then short by
        // 15.99 - 2.01 = 13.98.
        rig.Edit(player => player.PlayMoney = 18);
        rig.Play("click korvix.600_gold/btnBuyLot click btnPay wait 1");
        Assert.Equal(before.Gold + 600, Money(rig).Gold);

        rig.Play("click korvix.600_gold/btnBuyLot wait 0.2");
        Assert.Equal(("You are $13.98 short", false), (rig.Client.Reads("Missing"), rig.Client.CanPress("btnPay")));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_purchase_that_is_cut_off_is_delivered_once_at_the_next_start(bool reachedBackend)
    {
        using var rig = new HangarRig();
        var gold = Money(rig).Gold;
        // A lost request does not reach the backend at all, while a lost answer leaves the backend
        // done and the client unaware. Both look the same to the client.
        rig.Client.Web.LosesRequest = call => call == Redeem && !reachedBackend;
        rig.Client.Web.LosesAnswer = call => call == Redeem;

        rig.Play($"{OrderGold} click btnPay until shown btnOk");
        // Read on the client alone: Money would fail here when the backend has already credited
        // the gold.
        Assert.Equal(gold, rig.Client.Get(() => ProfileInfo.Gold));

        rig.Client.Kill();
        // The connection is mended before the restart, which has to deliver what was paid for.
        rig.Client.Web.LosesRequest = rig.Client.Web.LosesAnswer = _ => false;
        // The first start delivers the gold, and the second proves that it does not come twice.
        for (var start = 0; start < 2; start++)
        {
            rig.Client.Restart().Play($"{HangarRig.Start} wait 2");
            Assert.Equal((gold + 600, "{}"), (Money(rig).Gold, Pending(rig)));
        }
        // Lost requests are not counted. If the first one arrived, the repeat at the next start
        // makes 2; otherwise that repeat is the first.
        Assert.Equal(reachedBackend ? 2 : 1, rig.CallsTo(Redeem));
    }

    [Theory]
    [InlineData("forged", "korvix.600_gold"), InlineData(null, "korvix.600_gold"), InlineData(null, "korvix.1300_gold")]
    public void A_forged_or_used_receipt_gives_nothing(string? forgery, string productId)
    {
        using var rig = new HangarRig();
        // Keeps a genuine receipt, so that it can be presented again once it has been used.
        rig.Client.Do(() => IapManager.OnPurchased += payment => SettingsStore.SetText("Kept", payment.Receipt));
        rig.Play($"{OrderGold} click btnPay wait 2");
        var before = Money(rig);

        // Plants a pending purchase as if a delivery had been cut off. The cases are an invented
        // receipt, a used one, and a used one that claims a larger pack.
        rig.Client.Do(() =>
            SettingsStore.SetText(
                CashDesk.PendingKey,
                $$"""{"{{forgery ?? SettingsStore.GetText("Kept")}}": "{{productId}}"}"""
            )
        );
        rig.Client.Restart().Play($"{HangarRig.Start} wait 2");

        // The second call is the planted receipt being sent at the start, so it was refused by the
        // backend and not merely ignored by the client.
        Assert.Equal((before, 2), (Money(rig), rig.CallsTo(Redeem)));
    }

    [Fact]
    public void A_left_over_purchase_does_not_complete_the_order_of_a_kit()
    {
        using var rig = new HangarRig();
        var gold = Money(rig).Gold;
        // The gold is paid for but not redeemed, which leaves its receipt pending while the kit is
        // ordered.
        rig.Client.Web.LosesRequest = call => call == Redeem;
        rig.Play($"{OrderGold} click btnPay until shown btnOk click btnOk");
        rig.Client.Web.LosesRequest = _ => false;

        rig.Play($"click btnKitsMode wait 0.5 click {ProductIds.VehicleKit}");
        // Hands the old receipt to the shop while the kit's desk is open. The pending object is
        // keyed by receipt, so its one key is what is needed.
        rig.Client.Do(() =>
            IapManager.Instance!.ProcessPurchase(
                IapManager.StoreController!.Find("korvix.600_gold")!,
                Json.ParseObject(SettingsStore.GetText(CashDesk.PendingKey))!.Keys.Single()
            )
        );
        rig.Play("wait 2");
        // The gold arrives, yet the bank stays open and the kit on its shelf, as the kit itself
        // has not been paid for.
        Assert.Equal((gold + 600, Bank.PageName, true), (Money(rig).Gold, rig.Page, rig.Shows("vehicle_kit")));

        rig.Play($"click btnPay until page MainMenu wait 3 {OpenKits}");
        Assert.True(rig.Client.Get(() => ProfileInfo.vehicleUpgrades.ContainsKey(4)));
        Assert.Equal((false, true), (rig.Shows("vehicle_kit"), rig.Shows("gold_kit")));
    }

    [Fact]
    public void A_forced_redirect_opens_the_web_page_and_leaves_the_kit_on_offer()
    {
        // With this option a purchase leads to a web page, and no cash desk may open.
        using var rig = new HangarRig(tuning => tuning["options"]!["RedirectProfile"] = 1);

        rig.Play($"{OpenKits} click {ProductIds.GoldKit} wait 2");

        var page = Assert.Single(rig.Client.OpenedPages);
        Assert.EndsWith("/paymentMethods", page.AbsolutePath);
        Assert.Contains($"type=purchase&itemId={ProductIds.GoldKit}", page.Query);
        // Nothing is known to have been bought, so the kit stays, and no waiting circle may block
        // the player.
        Assert.Equal((true, false, false), (rig.Shows("gold_kit"), rig.Shows("btnPay"), rig.Shows("WaitingCircle")));
    }

    [Fact]
    public void The_VIP_kit_tells_its_price_and_gains_on_its_page_and_is_bought_there()
    {
        using var rig = new HangarRig();
        rig.Play($"{OpenKits} click vip_kit/btnKitDetails wait 1");
        var texts = rig.Client.Get(() => string.Join('\n', UiTree.InView<Label>().Select(label => label.PlainText)));

        Assert.Matches(@"Thirty days of VIP for \S*\d", texts);
        // The first digit must not be zero, so a gain of +0% fails here.
        Assert.Matches(@"\+[1-9]\d*% experience in every battle", texts);
        Assert.Matches(@"\+[1-9]\d*% silver in every battle", texts);

        // A new profile with the same kits leaves the page open.
        rig.Edit(_ => { });
        rig.Play("wait 2");
        // The button is looked for under Window, which means the one on the kit's page.
        rig.Play($"click Window/{ProductIds.VipKit} click btnPay wait 3");
        Assert.True(rig.Client.Get(() => ProfileInfo.IsPlayerVip));
    }

    [Fact]
    public void A_kit_that_the_backend_withdraws_takes_only_its_own_card_away()
    {
        using var rig = new HangarRig();
        rig.Play(OpenKits);

        // Marking the kit as bought on the backend makes the next profile arrive without it,
        // though the player did nothing.
        rig.Edit(player => player.BoughtStarterKits.Add(ProductIds.VipKit));
        rig.Play("wait 2");

        Assert.Equal(
            [true, true, false, true],
            ((string[])["BaseKit", "gold_kit", "vip_kit", "vehicle_kit"]).Select(rig.Shows)
        );
    }

    [Fact]
    public void The_bank_opens_itself_on_the_kits_at_every_third_return_to_the_hangar()
    {
        // A rate of 2 lets two returns pass and opens the bank on the third, after which the count
        // begins anew.
        using var rig = new HangarRig(tuning => tuning["options"]!["Kits"]!["kitsAfterBattleShowingRate"] = 2);
        List<bool> shown = [];

        for (var visit = 0; visit < 4; visit++)
        {
            rig.Client.Do(() =>
            {
                // Without the flag the hangar would not be asked to reload, and the visit would
                // not count as a return.
                HangarController.IsHangarReloadRequired = true;
                Loading.gotoLoadingScene();
            });
            rig.Play("until scene Loading until scene Hangar wait 3");
            shown.Add(rig.Shows("gold_kit"));
        }

        Assert.Equal([false, false, true, false], shown);
    }

    [Fact]
    public void The_days_kit_is_bought_from_its_page_which_closes_when_the_day_ends()
    {
        using var rig = new HangarRig(tuning =>
        {
            // Every base kit gets the same goods, so the test does not depend on which one the day
            // brings. Two purchases a day keep the card on the shelf after the first.
            foreach (var kit in tuning["store"]!["baseKits"]!.AsArray())
            {
                kit!["goods"] = new JsonObject { ["gold"] = 50, ["silver"] = 700 };
                kit["purchasesPerDay"] = 2;
            }
        });
        var (gold, silver) = Money(rig);

        // The page is closed and opened again before buying, to show that it can be used more than
        // once.
        rig.Play($"{OpenKits} click BaseKit/btnKitDetails click btnClose wait 0.5 click BaseKit/btnKitDetails");
        rig.Play("click btnBuyKit click btnPay until page MainMenu wait 3");
        Assert.Equal((gold + 50, silver + 700), Money(rig));

        rig.Play($"{OpenKits} click BaseKit/btnKitDetails wait 1");
        // The day ends with the page open, and its buy button has to go with the kit.
        rig.Bed.Skip(TimeSpan.FromDays(1));
        rig.Play("wait 3");
        Assert.False(rig.Shows("btnBuyKit"));

        // The page is hidden now, and leaves the player alone.
        rig.Play("go home click btnArmory wait 3");
        Assert.Equal(ModuleShop.PageName, rig.Page);
    }

    [Fact]
    public void Kits_are_withdrawn_once_their_vehicle_is_bought()
    {
        using var rig = new HangarRig(tuning =>
        {
            // The day's kit now holds vehicle 4, the same one that vehicle_kit brings.
            foreach (var kit in tuning["store"]!["baseKits"]!.AsArray())
                kit!["goods"] = new JsonObject { ["vehicle"] = 4 };
        });
        IEnumerable<bool> Shelf() => ((string[])["BaseKit", "vehicle_kit", "gold_kit"]).Select(rig.Shows);

        rig.Play("click btnShopWindow wait 1 scroll btnVehicle_4 wait 1 click btnVehicle_4 wait 1");
        rig.Play($"click btnBuy wait 1 {OpenKits}");
        // Both kits with that vehicle are gone, and the gold kit is untouched.
        Assert.Equal([false, false, true], Shelf());

        // A fresh start builds the shelf from the backend's profile, so the kits must be missing
        // there too.
        rig.Client.Restart().Play($"{HangarRig.Start} {OpenKits}");
        Assert.Equal([false, false, true], Shelf());
    }

    [Fact]
    public void A_vehicle_that_comes_only_in_a_kit_is_bought_from_the_vehicle_shop()
    {
        using var rig = new HangarRig(tuning =>
        {
            foreach (var kit in tuning["store"]!["baseKits"]!.AsArray())
                kit!["goods"] = new JsonObject { ["vehicle"] = 7 };
            // Marks vehicle 7 as special, which gives it a cell with a countdown in the shop in
            // place of an ordinary one.
            tuning["catalogue"]!["tanks"]!.AsArray().Single(tank => (int)tank!["id"]! == 7)!["special"] = 1;
        });

        rig.Play("click btnShopWindow wait 1 scroll btnVehicle_7 wait 1 click btnVehicle_7 wait 1");
        // The countdown runs to the end of the day's kit, so this text depends on the hour at
        // which the rig starts.
        Assert.StartsWith(
            "11h",
            rig.Client.Get(() => ((BaseKitShopItemCell)VehicleShop.Selectors[7]).lblTimeRemains.Text)
        );
        rig.Play("click btnBaseKitDetails click btnBuyKit click btnPay until page MainMenu wait 2");

        Assert.Equal(
            (true, 0),
            rig.Client.Get(() => (ProfileInfo.vehicleUpgrades.ContainsKey(7), KitsManager.Instance!.BaseKits.Count))
        );
    }

    /// <summary>
    /// A player keeps the larger tank after VIP if he owns the free vehicle; otherwise it shrinks
    /// from 12 to 10.
    /// </summary>
    [Theory]
    [InlineData(false, 10), InlineData(true, 12)]
    public void Vip_brings_the_premium_hangar_is_renewed_for_longer_and_runs_out(bool ownsFreeVehicle, int tankAfter)
    {
        using var rig = new HangarRig();
        const string Buy = "click btnVipShop wait 0.5 click korvix.3_vip/btnBuyVipOffer click btnPay";
        (bool IsVip, int MaxFuel, string Scene) State() =>
            rig.Client.Get(() => (ProfileInfo.IsPlayerVip, ProfileInfo.MaxFuel, Stage.SceneName));
        if (ownsFreeVehicle)
            rig.Edit(player => player.GiveVehicle(GameData.EXTRA_FUEL_VEHICLE_ID));

        rig.Play($"{Buy} until scene Hangar_Jorvat_Premium {HangarRig.Start}");
        // VIP and the free vehicle each give a tank of 12, and together they do not add up to
        // more.
        Assert.Equal((true, 12, "Hangar_Jorvat_Premium"), State());
        Assert.Equal((true, false), (rig.Shows("VipStatus"), rig.Shows("btnBuyVip")));

        rig.Play($"{Buy} wait 2");
        // Renewing the offer of 3 days gives 4, so the two purchases come to 7 days. The range
        // below allows 60 seconds for what has run off since.
        Assert.Equal("4", rig.Client.Get(() => VipManager.Instance!.vipOffers["korvix.3_vip"].expirationLable.Text));
        Assert.InRange(
            rig.Client.Get(() => VipManager.ExpirationTime),
            7 * Clock.DAY_SECONDS - 60,
            7 * Clock.DAY_SECONDS
        );

        // Five seconds are left, enough to reach the armory while the status still holds.
        rig.Edit(player => player.VipUntil = rig.Bed.Clock.GetUtcNow().ToUnixTimeSeconds() + 5);
        Assert.Equal((true, 12, "Hangar_Jorvat_Premium"), State());
        rig.Play("click btnClose click btnArmory");
        rig.Client.Until(() => VipManager.ExpirationTime == 0);
        rig.Client.Do(() => ProfileInfo.NotifyAboutChanges(tanksChanged: false));
        rig.Play("wait 3");
        // The status and the tank change at once, but the scene stays premium as long as the
        // player is on a page.
        Assert.Equal((false, tankAfter, "Hangar_Jorvat_Premium"), State());

        // The whole profile comes anew, and must not bring the status back, nor take the player off his page.
        rig.Edit(_ => { });
        rig.Play("click btnBuy wait 5");
        Assert.Equal((ModuleShop.PageName, true), (rig.Page, rig.Shows("DeliverBox")));
        // Going back to the hangar is the moment at which the scene may change.
        rig.Play("click btnBack until scene Hangar_Jorvat_Standart wait 5");
        Assert.Equal((false, tankAfter, "Hangar_Jorvat_Standart"), State());
    }

    /// <summary>The balance, on which client and backend must agree.</summary>
    internal static (int Gold, int Silver) Money(HangarRig rig)
    {
        // The backend's balance is returned once the client is seen to match, so a caller that
        // expects them to differ has to read one side itself.
        var kept = (rig.Player.Gold, rig.Player.Silver);
        Assert.Equal(kept, rig.Client.Get(() => (ProfileInfo.Gold, ProfileInfo.Silver)));
        return kept;
    }

    static string Pending(HangarRig rig) => rig.Client.Get(() => SettingsStore.GetText(CashDesk.PendingKey));
}
