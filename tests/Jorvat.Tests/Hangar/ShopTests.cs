/*
 * Plays through the shops for vehicles, modules, paint and supplies, with a healthy connection and
 * a broken one. Each test scripts a HangarRig and compares the client's view, the backend's player
 * and the calls sent. Faults are set on the client's Web: LosesRequest drops a call on its way
 * out, LosesAnswer drops the reply, and Hold delays a reply until the test lets it go. Looks, at
 * the end, reads paint and module parts from the vehicle model itself, so the tests can check what
 * is drawn and not just what is stored.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Server.Players;
using Jorvat.Tests.Hud;
using ModuleType = Jorvat.Game.Data.TankModuleInfos.ModuleType;

namespace Jorvat.Tests.Hangar;

public sealed class ShopTests
{
    [Fact]
    public void What_was_bought_goes_into_battle_and_is_still_there_after_a_restart()
    {
        using var rig = new HangarRig();
        rig.Play(
            "click btnShopWindow click btnVehicle_3 wait 1 click btnBuy until shown btnInstall click btnInstall until shown InstalledBox click btnBack"
        );
        // The cannon is left to arrive by itself within 32 seconds, while the armour is hurried
        // with btnDeliver, so both ways of delivery are covered.
        rig.Play(
            "click btnArmory click btnBuy until shown DeliverBox wait 32 click btnArmor click btnBuy until shown btnDeliver click btnDeliver wait 1 click btnBack"
        );
        rig.Play(
            "click btnPattern click btnRent until shown RentingBox click btnBack click btnDecal click btnBodykit_2 wait 1 click btnRent until shown RentingBox click btnBack"
        );
        rig.Play("click btnToBattle wait 1 click btnTakeMap");
        // Bought out of order and one more than there are slots, to show below which three are
        // carried and in what order.
        foreach (var id in (int[])[2, 1, 3, 4])
            rig.Play($"click Consumable_{id}/btnBuy wait 0.3");

        // The restart comes before the battle, so the purchases must have been stored and not just
        // remembered by the client.
        rig.Client.Restart().Play($"{HangarRig.Start} battle 702 Team wait 1");

        Assert.Equal("scnb_Jorvat_2 Team", rig.Client.Get(() => $"{Stage.SceneName} {GameData.Mode}"));
        // Armour 1000 + 4 % module + 3 % camouflage + 2 % decal; damage 156 + 5 % module.
        Assert.Equal(
            (3, 1090, 164, 1, 2),
            rig.Client.Get(() =>
                BattleController.MyVehicle is { data: var data } tank
                    ? (tank.id, data.maxArmor, data.attack, data.patternId, data.decalId)
                    : default
            )
        );
        // The percentages are added before they are applied: 1000 × 1.09 = 1090, and 156 × 1.05 =
        // 163.8 is rounded to 164. Two module parts show, for the cannon and the armour.
        Assert.Equal((1, true, 2), rig.Client.Get(() => Looks(BattleController.MyVehicle!.SceneObject)));
        // The slots follow the order of purchase, 2 before 1, and the fourth kind found no free
        // slot.
        Assert.Equal(
            "[2, 5] [1, 3] [3, 3]",
            rig.Client.Get(() => string.Join(' ', ConsumableInventory.GetBattleInventoryDic()))
        );
    }

    [Theory]
    [InlineData("click btnShopWindow click btnVehicle_2", "btnBuy", "/shop/buyTank", 10_000)]
    [InlineData("click btnArmory", "btnBuy", "/shop/buyModule", 750)]
    [InlineData("click btnPattern", "btnRent", "/shop/buyCamouflage", 600)]
    [InlineData("click btnToBattle wait 1 click btnTakeMap", "Consumable_1/btnBuy", "/shop/buyConsumable", 600)]
    public void A_double_click_and_a_lost_answer_cost_once(string steps, string button, string path, int price)
    {
        using var rig = new HangarRig();
        var silver = rig.Player.Silver;
        rig.Client.ExpectedFaults.Add(path);
        // The order is carried out but the client never hears of it, so the player has every
        // reason to try again.
        rig.Client.Web.LosesAnswer = call => call == path;
        rig.Play($"{steps} wait 1");

        // Both clicks fall into one call with no frame between them, so the second has to be
        // ignored at once and not after a redraw.
        rig.Client.Do(() =>
        {
            var item = ScreenReport.Named(button).Single(found => found.IsActiveInHierarchy).Require<UiItem>();
            item.SimulateClick();
            item.SimulateClick();
        });
        rig.Play("wait 1");
        Assert.Equal(1, rig.CallsTo(path));

        rig.Client.Web.LosesAnswer = _ => false;
        // Closes the error message if there is one and orders again. The retry must be matched to
        // the order already carried out, so that the price is taken just once.
        rig.Play($"{(rig.Shows("btnOk") ? "click btnOk" : "")} click {button} wait 1");
        Assert.Equal((silver - price, silver - price), (rig.Player.Silver, rig.Client.Get(() => ProfileInfo.Silver)));
    }

    /// <summary>The answer comes while the second click is held, and puts a button with a price under the pointer.</summary>
    [Theory]
    [InlineData("click btnArmory wait 1", "btnBuy", "/shop/buyModule")]
    [InlineData("click btnArmory wait 1 click btnBuy wait 1", "btnDeliver", "/shop/deliverModule")]
    [InlineData("click btnToBattle wait 1 click btnTakeMap wait 1", "Consumable_1/btnBuy", "/shop/buyConsumable")]
    public void Quick_clicks_on_one_spot_order_once(string steps, string button, string path)
    {
        using var rig = new HangarRig();
        // From there on "Deliver now" stands where "Buy" did.
        rig.Edit(player => player.Vehicles[1].ModuleLevels[ModuleKind.Cannon] = 2);
        rig.Play(steps);
        // Counts orders of all kinds, since a stray click may land on a button that calls another
        // path.
        int Orders() => rig.Client.Web.Calls.Count(call => call.StartsWith("/shop/"));
        var before = Orders();
        var answer = rig.Client.Web.Hold(path);

        rig.Play($"click {button} wait 0.2");
        // Press and release are sent separately, so that the answer can arrive between them and
        // swap the button under the pointer.
        rig.Client.Do(() => InputQueue.SetButton(MouseButton.Left, down: true));
        rig.Play("wait 0.05");
        answer.SetResult();
        rig.Play("wait 0.05");
        rig.Client.Do(() => InputQueue.SetButton(MouseButton.Left, down: false));
        // Two more clicks follow at intervals of 0.2 seconds, as from an impatient player, and
        // must be swallowed too.
        rig.Play("wait 0.2 hold MouseLeft 0.1 wait 0.2 hold MouseLeft 0.1 wait 0.35");
        Assert.Equal(before + 1, Orders());
        // After a pause of 0.35 seconds a click is taken as meant, so the protection must not
        // block the button for good.
        rig.Play("hold MouseLeft 0.1 wait 0.5");
        Assert.Equal(before + 2, Orders());
    }

    [Fact]
    public void A_module_that_arrived_unheard_of_is_not_followed_by_a_dearer_one()
    {
        using var rig = new HangarRig();
        var silver = rig.Player.Silver;
        rig.Client.ExpectedFaults.Add("/player/log");
        // Every answer is lost, so the client learns neither that the purchase succeeded nor that
        // the module has arrived.
        rig.Client.Web.LosesAnswer = _ => true;
        rig.Play("click btnArmory click btnBuy wait 32 click btnOk");
        rig.Client.Web.LosesAnswer = _ => false;
        // The client still believes it is buying the first level. The backend must not sell it the
        // next, dearer one, so silver falls by 750 in total and the level stays 1.
        rig.Play("click btnBuy wait 1");
        Assert.Equal(
            (silver - 750, 1),
            (rig.Player.Silver, rig.Client.Get(() => Shop.CurrentVehicle!.GetModuleLevel(ModuleType.Cannon)))
        );
    }

    [Fact]
    public void Nothing_is_ordered_without_the_level_or_the_money()
    {
        // Index 2 is vehicle 3, now far above the player's level.
        using var rig = new HangarRig(tuning => tuning["catalogue"]!["tanks"]![2]!["availabilityLevel"] = 40);
        rig.Edit(player => player.Silver = 449);

        rig.Play("click btnShopWindow click btnVehicle_3 wait 1");
        Assert.Equal((true, false), (rig.Shows("InaccessibleBox"), rig.Shows("btnBuy")));
        // A locked vehicle still shows its price, though it has no button to buy it.
        Assert.Contains(
            rig.Client.Get(() => Shop.VehicleInView!.Info.price.LocalizedValue),
            rig.Client.Reads("InaccessibleBox")
        );
        foreach (
            var attempt in (string[])
                [
                    "btnShopWindow wait 1 click btnVehicle_2 click btnBuy",
                    "btnArmory click btnEngine click btnBuy",
                    "btnPattern click btnRent",
                    "btnToBattle wait 1 click btnTakeMap click Consumable_1/btnBuy",
                ]
        )
        {
            // Each attempt ends in the bank, so the next has to start from the main menu again.
            rig.Client.Do(GUIPager.ToMainMenu);
            rig.Play($"wait 0.1 click {attempt} wait 0.5");
            Assert.Equal(Bank.PageName, rig.Page);
        }

        rig.Play("click btnClose");
        // Without experience the player's level drops, which takes the button from supply 8 but
        // not from supply 1.
        rig.Edit(player => player.Experience = 0);
        rig.Client.Do(() => ConsumablesPage.Instance!.Refresh());
        Assert.Equal((true, false), (rig.Shows("Consumable_1/btnBuy"), rig.Shows("Consumable_8/btnBuy")));

        Assert.Contains("VIP only", rig.Client.Reads("Consumable_7"));
        // A supply for VIPs keeps its button, but the button asks first and then leads to the VIP
        // shop.
        rig.Play("click Consumable_7/btnBuy wait 0.5 click btnYes wait 0.5");
        Assert.Equal(VipShopPage.PageName, rig.Page);
        // The client turned down each attempt itself, so no order ever reached the network.
        Assert.DoesNotContain(rig.Client.Web.Calls, call => call.StartsWith("/shop/"));
    }

    [Fact]
    public void The_bank_says_what_is_missing_and_leads_back_to_the_shop()
    {
        using var rig = new HangarRig();
        rig.Edit(player => player.Silver = 450);
        rig.Play("click btnShopWindow wait 1 click btnVehicle_2 wait 1 click btnBuy wait 0.5");
        // The vehicle costs 10,000 and the player has 450, which leaves 9,550.
        Assert.Equal("You are 9,550 silver short", rig.Client.Get(() => Bank.Instance!.lblMissing.Text));

        // Opened from the menu, the bank must not remember the shortage from the visit before.
        rig.Play("click btnClose wait 0.5 click btnBack wait 0.5 click btnBank wait 0.5");
        Assert.False(rig.Shows("Missing"));
        rig.Play("click btnClose wait 0.5 click btnShopWindow wait 1 click btnVehicle_2 wait 1 click btnBuy wait 0.5");
        Assert.True(rig.Shows("Missing"));

        // The lot of 25,000 silver more than covers the gap, so the note disappears while the bank
        // is still open.
        rig.Play("click korvix.25000_silver/btnBuyLot click btnPay wait 2");
        Assert.False(rig.Shows("Missing"));
        rig.Play("click btnClose wait 1");
        // Closing leads back to the shop the player came from, not to the main menu.
        Assert.Equal(VehicleShop.PageName, rig.Page);
    }

    [Fact]
    public void A_delivery_renews_the_figures_while_another_module_is_in_view()
    {
        using var rig = new HangarRig();
        float Damage() => rig.Client.Get(() => MenuController.Instance!.attackBar.PrimaryValue);
        // The cannon is ordered and the engine then selected, so the delivery concerns a module
        // that is not in view.
        rig.Play("click btnArmory wait 1 click btnBuy wait 1 click btnEngine wait 1");
        var before = Damage();
        rig.Play("wait 32");
        // The bar must rise by at least 1, which an unchanged figure would not satisfy.
        Assert.InRange(Damage(), before + 1, before + 100);
    }

    [Fact]
    public void A_module_arrives_once_after_a_failed_hurry_and_many_refills()
    {
        using var rig = new HangarRig();
        rig.Client.ExpectedFaults.Add("/shop/deliverModule");
        // Unlike a lost answer, a lost request never reaches the backend, so the attempt to hurry
        // changes nothing there.
        rig.Client.Web.LosesRequest = call => call == "/shop/deliverModule";
        rig.Client.Do(() =>
            Dispatcher.Subscribe(
                EventId.ModuleReceived,
                (_, _) => SettingsStore.SetInt("arrivals", SettingsStore.GetInt("arrivals") + 1)
            )
        );
        // Going in and out of the shops refills their pages while the module is on its way; each
        // refill could otherwise start another countdown and announce the arrival again.
        rig.Play(
            "click btnArmory click btnBuy wait 1 click btnBack click btnShopWindow click btnBack click btnShopWindow click btnBack click btnArmory"
        );
        // The order for tracks is turned down with a message while the cannon is under way. Then
        // the hurry fails, and the wait lets the cannon arrive in its own time.
        rig.Play("click btnTracks click btnBuy click btnOk click btnDeliver wait 32");

        Assert.Equal(
            (1, 1, 0),
            rig.Client.Get(() =>
                (
                    SettingsStore.GetInt("arrivals"),
                    Shop.CurrentVehicle!.GetModuleLevel(ModuleType.Cannon),
                    Shop.CurrentVehicle.GetModuleLevel(ModuleType.Tracks)
                )
            )
        );
        // With nothing left on the way, the page offers a purchase again.
        Assert.True(rig.Shows("BuyingBox"));
    }

    [Fact]
    public void Paint_is_tried_on_rented_refitted_and_outlived()
    {
        using var rig = new HangarRig(tuning =>
        {
            // Two patterns and one decal last 20 seconds each, since lifetimes are in hours.
            foreach (var (kind, index) in ((string, int)[])[("patterns", 0), ("patterns", 1), ("decals", 0)])
                tuning["catalogue"]![kind]![index]!["lifetime"] = 20.0 / 3600;
        });
        (int Camouflage, bool Decal, int Modules) Shown() =>
            rig.Client.Get(() => Looks(Shop.CurrentVehicle!.HangarVehicle!.SceneObject));

        rig.Play("click btnPattern click btnBodykit_2 wait 1");
        // Paint 2 is merely selected and not rented, yet the tank already wears it; leaving the
        // shop takes it off again.
        Assert.Equal((2, false, 0), Shown());
        rig.Play("click btnBack");
        Assert.Equal((0, false, 0), Shown());

        // The shop reopens on paint 2, so the first rent is for that one. Renting paint 1 replaces
        // it, and btnResumeRenting fits paint 2 again without a new rent.
        rig.Play(
            "click btnPattern click btnRent wait 1 click btnBodykit_1 click btnRent wait 1 click btnBodykit_2 click btnResumeRenting until shown RentingBox"
        );
        rig.Play("click btnBack click btnDecal click btnRent wait 1 click btnBack");
        Assert.Equal((2, true, 0), Shown());

        // 22 seconds outlast the decal's 20, and the camouflage, rented earlier, is over as well.
        // The page in view must go back to offering the rent.
        rig.Play("click btnDecal wait 22");
        Assert.True(rig.Shows("RentBox"));
        rig.Play("click btnBack");
        Assert.Equal((0, false, 0), Shown());
    }

    [Fact]
    public void Paint_is_on_the_tank_though_another_shop_was_opened_before_the_answer()
    {
        using var rig = new HangarRig();
        var answer = rig.Client.Web.Hold("/shop/buyCamouflage");
        // The player leaves for the decal shop while his order is unanswered, so the shop that
        // sent it is closed when the answer comes.
        rig.Play("click btnPattern wait 1 click btnRent click btnBack click btnDecal wait 0.5");
        answer.Release();
        rig.Play("wait 0.5");
        // The answer must still be applied to the vehicle, and the decal shop's own preview must
        // not cover it up.
        Assert.Equal(1, rig.Client.Get(() => Looks(Shop.CurrentVehicle!.HangarVehicle!.SceneObject).Camouflage));
    }

    [Fact]
    public void Hidden_paint_is_listed_only_for_the_owner_of_that_kind()
    {
        using var rig = new HangarRig(tuning =>
        {
            // Decals 1 and 2 are hidden, and decals 1 and 3 need a level the player lacks.
            foreach (var index in (int[])[0, 1])
                tuning["catalogue"]!["decals"]![index]!["hidden"] = true;
            foreach (var index in (int[])[0, 2])
                tuning["catalogue"]!["decals"]![index]!["availabilityLevel"] = 30;
        });
        rig.Edit(player =>
        {
            player.Vehicles[1].OwnedDecals.Add(new(1, 24, 4e9));
            // Owning camouflage 2 must not reveal decal 2; the ids are the same, but the kinds are
            // not.
            player.Vehicles[1].OwnedCamouflages.Add(new(2, 24, 4e9));
        });
        rig.Play("click btnDecal");
        // Decal 1 is listed because it is owned and decal 3 because it is not hidden; decal 2 is
        // skipped.
        Assert.Equal([1, 3], rig.Client.Get(() => BodyKitShop.Selectors.Keys.Take(2).ToArray()));

        // What he owns is not locked, though he could not rent it yet.
        Assert.Equal(
            (true, false),
            rig.Client.Get(() =>
                (BodyKitShop.Selectors[1].lockScript.Activated, BodyKitShop.Selectors[3].lockScript.Activated)
            )
        );
    }

    [Theory]
    [InlineData(5, true), InlineData(0, false)]
    public void A_sale_price_counts_only_while_the_sale_runs(long remain, bool ordered)
    {
        using var rig = new HangarRig();
        rig.Client.ExpectedFaults.Add("/shop/buyCamouflage");
        // The paint costs 600 at full price and 390 at 35% off, so 500 silver is enough only while
        // the sale counts.
        rig.Edit(player => player.Silver = 500);
        rig.Client.Do(() =>
        {
            var page = SpecialOffersPage.Instance!;
            // The offer exists on the client alone, so the backend may refuse the order; the test
            // asks only whether the client sent one.
            var offer = PatternOffersController.Instance!.Offers[1] = page.Add<PatternOffer>(page.patternOfferTemplate);
            // With 0 seconds left the offer ends at this very moment and must already count as
            // over.
            offer.Initialize(1, 35, GameData.CorrectedCurrentTimeStamp + remain);
        });
        rig.Play("click btnPattern click btnRent wait 1");
        Assert.Equal(ordered, rig.CallsTo("/shop/buyCamouflage") == 1);
    }

    [Fact]
    public void Slots_take_only_what_was_really_bought_and_three_kinds_of_it()
    {
        using var rig = new HangarRig();
        // An empty slot reads as -1.
        int[] Slots() => rig.Client.Get(() => ConsumableInventory.battleInventoryList.ToArray());
        rig.Client.ExpectedFaults.Add("/shop/buyConsumable");
        rig.Edit(player =>
        {
            player.Consumables[1] = 1;
            player.Consumables[2] = 1;
            player.Consumables[3] = 1;
            player.Consumables[4] = 1;
        });
        rig.Client.Web.LosesRequest = call => call == "/shop/buyConsumable";

        rig.Play(
            "click btnToBattle wait 1 click btnTakeMap click Consumable_1/btnBuy wait 1 click btnOk click Consumable_5"
        );
        // Supply 1 was not put in a slot by a purchase that failed, and supply 5 cannot be chosen
        // because none is owned.
        Assert.Equal([-1, -1, -1], Slots());
        rig.Play("click Consumable_4 click Consumable_3 click Consumable_2 click Consumable_1");
        // The slots fill in the order of the clicks, and supply 1 is left out because all three
        // are taken.
        Assert.Equal([4, 3, 2], Slots());
        // Slots count from 0. Slot_1 gives up supply 3, supply 1 takes the gap, and clicking
        // supply 4, which is already carried, takes it out: [4, 3, 2] becomes [4, -1, 2], [4, 1,
        // 2] and then [-1, 1, 2].
        rig.Play("click Slot_1 click Consumable_1 click Consumable_4");
        Assert.Equal([-1, 1, 2], Slots());
        rig.Client.Do(() => ConsumablesPage.Instance!.tabs.SelectedIndex = (int)ConsumablesPage.Tab.Kits);
        // A slot can be emptied even while the page shows the kits instead of the supplies.
        rig.Play("click Slot_2");
        Assert.Equal([-1, 1, -1], Slots());
    }

    [Fact]
    public void Supplies_are_described_by_the_host_s_figures()
    {
        using var rig = new HangarRig(tuning =>
        {
            var supplies = tuning["catalogue"]!["consumables"]!;
            // Supplies count from 1 and the array from 0, so entries 0 and 3 are supplies 1 and 4.
            // An effect may be an amount, shown as +450, or a factor, where 1.2 is shown as +20%.
            supplies[0]!["effects"]![0]!["value"] = 450;
            supplies[3]!["effects"]![0]!["value"] = 1.2;
            supplies[3]!["duration"] = 11;
        });
        Assert.EndsWith("Armour: +450", rig.Client.Get(() => GameData.consumableInfos[1].LocalizedDescription));
        Assert.EndsWith("11 s.\nSpeed: +20%", rig.Client.Get(() => GameData.consumableInfos[4].LocalizedDescription));
    }

    [Fact]
    public void Only_the_vehicle_in_use_is_ticked()
    {
        using var rig = new HangarRig();
        // Single throws if no vehicle or more than one is ticked, so each reading also proves that
        // the tick is unique.
        int Ticked() => rig.Client.Get(() => VehicleShop.Selectors.Single(cell => cell.Value.inUseMark!.IsActive).Key);
        rig.Play("click btnShopWindow click btnVehicle_3 wait 1 click btnBuy until shown btnInstall");
        // Buying alone does not move the tick; only installing does.
        Assert.Equal(1, Ticked());
        rig.Play("click btnInstall until shown InstalledBox");
        Assert.Equal(3, Ticked());
    }

    /// <summary>The camouflage whose mask is on the hull, whether a decal shows, and how many module parts do.</summary>
    static (int Camouflage, bool Decal, int Modules) Looks(SceneObject vehicle)
    {
        // The pattern is recognised by comparing the hull's mask texture with those in the pool; a
        // hull whose mask matches none of them counts as 0.
        var mask = vehicle.Descendant("Mesh_Body")!.Require<MeshRenderer>().Material!.GetTexture(MaterialKeys.Mask);
        return (
            PatternPool.Instance!.Items.FirstOrDefault(pattern => pattern.TextureMask == mask)?.id ?? 0,
            vehicle.Descendant("Sticker")!.IsActive,
            vehicle.Tree().Count(part => part.Name.StartsWith("Module_") && part.IsActive)
        );
    }
}
