/*
 * Compares the prices a player sees with what is charged, and checks how rates, currencies and
 * fuel are drawn. The main test makes listed prices alike through the tuning, then goes through a
 * chain of purchases; before each one it reads the visible box and afterwards compares both purses
 * on backend and client. The helpers at the end set up that catalogue, find the goods on sale and
 * read a box. The remaining tests feed single widgets and formatters directly, without a backend.
 */
using System.Text.Json.Nodes;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Hangar;
using Jorvat.Game.Platform;
using Jorvat.Playtest;
using Jorvat.Scenes.Ui;
using Jorvat.Spares.Economy;

namespace Jorvat.Tests.Hangar;

public sealed class PriceTests
{
    /// <summary>Not the group of the first vehicle, so that the price of paint must follow the change of vehicle.</summary>
    const int BoughtGroup = 2;

    /// <summary>Every vehicle costs the same here, and so does all paint for the vehicles of the bought one's group.</summary>
    [Theory]
    [InlineData(1000, 0, 1000, 1000), InlineData(1000, 35, 649, 650), InlineData(84_999, 20, 67_999, 67_999)]
    [InlineData(777, 33, 520, 520)]
    public void The_backend_charges_the_price_that_is_shown(int listed, int discount, int vehiclePrice, int paintPrice)
    {
        // The same listing can come out differently by kind: 1000 less 35% is 649 for a vehicle
        // and 650 for paint. 777 less 33% is 520.59 and becomes 520 for both.
        using var rig = new HangarRig(tuning => PriceAllAlike(tuning, listed, discount));
        // Without a sale any goods will do, so fixed ids are used; with one, the client is asked
        // which goods are discounted.
        var (vehicle, camouflage, decal) = discount == 0 ? (10, 3, 4) : rig.Client.Get(GoodsOnSale);
        var sale = discount == 0 ? "" : "Sale";
        (string Steps, string Box, string Button, int? Price)[] purchases =
        [
            ($"click btnShopWindow wait 1 {Pick("btnVehicle", vehicle)}", $"{sale}BuyingBox", "btnBuy", vehiclePrice),
            ("click btnInstall wait 1 click btnBack click btnArmory click btnEngine", "BuyingBox", "btnBuy", null),
            ("", "DeliverBox", "btnDeliver", null),
            ("", "BuyingBox", "btnBuy", null),
            ("wait 75", "DeliverBox", "btnDeliver", null),
            (
                $"click btnBack click btnPattern wait 1 {Pick("btnBodykit", camouflage)}",
                $"{sale}RentBox",
                "btnRent",
                paintPrice
            ),
            (
                $"click btnBack click btnDecal wait 1 {Pick("btnBodykit", decal)}",
                $"{sale}RentBox",
                "btnRent",
                paintPrice
            ),
            ("click btnBack click btnToBattle wait 1 click btnTakeMap", "Consumable_8", "btnBuy", null),
        ];
        // The order matters. The second entry first installs the vehicle bought in the first, so
        // that paint is priced for its group, and entries without steps act on the box the
        // previous purchase left. The wait of 75 seconds reads the delivery price again partway
        // through. A null price means that only the match between shown and charged is checked.
        foreach (var (steps, box, button, known) in purchases)
        {
            var (amount, isGold) = rig.Client.Play($"{steps} wait 1").Get(() => PriceIn(box));
            var before = rig.Player;

            rig.Play($"click {box}/{button} wait 1");

            // Just one of the two purses may fall, by exactly the amount shown.
            var expected = isGold ? (before.Silver, before.Gold - amount) : (before.Silver - amount, before.Gold);
            // A null price becomes the range from 1 upwards, so a free item would still fail.
            Assert.InRange(amount, known ?? 1, known ?? int.MaxValue);
            Assert.Equal(expected, (rig.Player.Silver, rig.Player.Gold));
            Assert.Equal(expected, rig.Client.Get(() => (ProfileInfo.Silver, ProfileInfo.Gold)));
        }

        static string Pick(string prefix, int id) => $"scroll {prefix}_{id} wait 1 click {prefix}_{id}";
    }

    /// <summary>
    /// Halves go to the even neighbour: 12.5 becomes 12 and 37.5 becomes 38. The rate 1.2f is not
    /// exact in binary and must still show 20.
    /// </summary>
    [Theory]
    [InlineData(1f, 0), InlineData(1.125f, 12), InlineData(1.375f, 38), InlineData(1.2f, 20)]
    public void A_vip_rate_is_shown_as_whole_per_cent(float rate, float percent) =>
        Assert.Equal(percent, BigWindow.RecalcPercent(rate));

    /// <summary>
    /// An unknown code falls back to the amount followed by the code in capitals; the pattern
    /// accepts either decimal sign, so the culture does not matter.
    /// </summary>
    [Theory]
    [InlineData("usd", @"\$"), InlineData("xyz", @"^4[.,]99 XYZ$")]
    public void A_store_price_takes_its_currencys_form_when_there_is_one(string code, string pattern) =>
        Assert.Matches(pattern, 4.99m.FormatCurrency(code));

    [Theory]
    [InlineData(true, "gold"), InlineData(false, "silver")]
    public void Every_kind_of_coin_follows_the_currency(bool gold, string picture) =>
        Isolated.Run(() =>
        {
            var currency = gold ? ProfileInfo.PriceCurrency.Gold : ProfileInfo.PriceCurrency.Silver;
            Sprite[] coins = [.. Enumerable.Range(0, 5).Select(_ => Kit.Icon("fuel"))];
            // Setting Price is what switches the sprites, so it comes after the object's
            // initializer has supplied them.
            new PriceRendererEx
            {
                amount = Kit.Text("Amount"),
                goldSprites = [coins[0]],
                silverSprites = [coins[1]],
            }.Price = new(5, currency);
            new MoneyIcon { goGoldIcon = coins[2].SceneObject, goSilverIcon = coins[3].SceneObject }.IsGold = gold;
            new CurrencyIcon(coins[4]).SetCurrency(currency);
            // The first four coins are gold and silver pairs from two different widgets; the fifth
            // is a single icon that changes its picture instead of its visibility.
            Assert.Equal([gold, !gold, gold, !gold], coins[..4].Select(coin => coin.SceneObject.IsActive));
            Assert.Equal(picture, coins[4].SpriteName);
        });

    [Fact]
    public void A_bar_of_single_cans_shows_full_empty_and_missing_ones() =>
        Isolated.Run(() =>
        {
            ProfileInfo.MaxFuel = 10;
            ProfileInfo.Fuel = 8.9;
            // One icon serves as the template for all three kinds of can, so the differences below
            // come from the sprite names the bar sets.
            var first = Kit.Icon("fuel_empty");
            var bar = Kit.Group("Bar", first)
                .With(
                    new FuelBarManagerFQ
                    {
                        emptyFuelCan = first,
                        commonFuelCan = first,
                        vipFuelCan = first,
                    }
                )
                .Spawn();
            // One letter per can, the first after "fuel_". Of 8.9 units only the 8 whole ones
            // count as full, 2 empty cans make up the maximum of 10, and 2 more fill the bar to
            // 12.
            Assert.Equal(
                "ffffffffeedd",
                string.Concat(bar.GetAllBelow<Sprite>().Select(can => can.SpriteName["fuel_".Length]))
            );
        });

    /// <summary>
    /// Runs after HangarRig has switched the sales off, so the discounts set here stand. The first
    /// vehicle keeps its own price.
    /// </summary>
    static void PriceAllAlike(JsonObject tuning, int listed, int discount)
    {
        var (offers, catalogue) = (tuning["store"]!["offers"]!, tuning["catalogue"]!);
        offers["vehicleDiscount"] = discount;
        offers["paintDiscount"] = discount;
        foreach (var vehicle in catalogue["tanks"]!.AsArray().Skip(1))
            vehicle!["price"]!["value"] = listed;
        foreach (var paint in catalogue["patterns"]!.AsArray().Concat(catalogue["decals"]!.AsArray()))
        {
            // Paint for VIPs could not be rented by this player, so the restriction is lifted.
            paint!["vip"] = false;
            // Groups count from 1 and the array from 0, so group 2 is entry 1.
            paint["pricesToGroups"]![BoughtGroup - 1]!["value"] = listed;
        }
    }

    /// <summary>
    /// Single makes the test fail if the sale does not offer exactly one vehicle of the group, one
    /// pattern and one decal.
    /// </summary>
    static (int Vehicle, int Camouflage, int Decal) GoodsOnSale() =>
        (
            VehicleOffersController.Instance!.Offers.Keys.Single(id =>
                Shop.GetVehicle(id).Info.vehicleGroup == BoughtGroup
            ),
            PatternOffersController.Instance!.Offers.Keys.Single(),
            DecalOffersController.Instance!.Offers.Keys.Single()
        );

    static (int Amount, bool IsGold) PriceIn(string box)
    {
        // Several pages may have a box of this name, and exactly one of them may be visible;
        // otherwise Single throws.
        var price = ScreenReport.Named(box).Single(found => found.IsActiveInHierarchy).GetBelow<PriceRenderer>()!.Price;
        return (price.value, price.currency == ProfileInfo.PriceCurrency.Gold);
    }
}
