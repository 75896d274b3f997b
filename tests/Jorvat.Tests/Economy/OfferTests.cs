/*
 * Follows sales from the card on the offers page to what is charged or delivered, and through
 * their end at midnight, a spent daily limit or bad data. WithSales builds a rig with discounts,
 * Take opens the offers and presses a card, and OffersOn finds the offers behind the cards of one
 * name. Money, borrowed from PurchaseTests, gives gold before silver and fails if client and
 * backend disagree. Several tests move time or change the backend between pressing a card and
 * paying, so the order of their steps is what they test.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Hangar;
using Jorvat.Playtest;
using Jorvat.Tests.Hangar;
using static Jorvat.Tests.Economy.PurchaseTests;

namespace Jorvat.Tests.Economy;

public sealed class OfferTests
{
    [Theory]
    [InlineData("VehicleOffer", "btnBuy"), InlineData("PatternOffer", "btnRent"), InlineData("DecalOffer", "btnRent")]
    public void An_offer_leads_to_its_item_which_costs_what_the_card_says(string card, string button)
    {
        using var rig = WithSales();
        var before = Money(rig);

        // The price is the one read off the card, so the check below compares the promise with the
        // charge and not with the catalogue.
        var (id, price, isGold) = Take(rig, card);
        rig.Play($"click {button} wait 2");

        // The price must leave the currency shown on the card, and the other balance must stay as
        // it was.
        Assert.Equal(isGold ? (before.Gold - price, before.Silver) : (before.Gold, before.Silver - price), Money(rig));
        // The offer stays in the list after the purchase, but its card is hidden.
        Assert.False(rig.Client.Get(() => OffersOn(card).Single(offer => offer.Id == id).SceneObject.IsActive));
    }

    [Theory]
    [InlineData("VehicleOffer", "btnBuy"), InlineData("PatternOffer", "btnRent")]
    public void An_order_that_arrives_after_the_sale_is_refused_and_explained(string card, string button)
    {
        using var rig = WithSales();
        var before = Money(rig);
        Take(rig, card);

        // On the backend the day has turned, and the client is yet to notice.
        rig.Bed.Backend.Edit(1, player => player.Today.KnowsOffers = false);
        // The refusal comes as a message box, so its btnOk tells that the answer has arrived.
        rig.Play($"click {button} until shown btnOk");

        Assert.Equal(before, Money(rig));
        Assert.Contains("The sale has just ended", rig.Client.Get(ScreenReport.Describe));
    }

    [Theory]
    [InlineData("VehicleOffer", "SaleBuyingBox", "BuyingBox"), InlineData("PatternOffer", "SaleRentBox", "RentBox")]
    public void At_midnight_another_sale_takes_the_place_of_the_last(string card, string saleBox, string usualBox)
    {
        using var rig = WithSales();
        // Offers that have run out are filtered by their remaining time, so that the answer means
        // what is on sale at this moment.
        int[] OnSale() =>
            rig.Client.Get(() => OffersOn(card).Where(offer => offer.Remain > 0).Select(offer => offer.Id).ToArray());
        var today = OnSale();
        // The item's page stays open over midnight, and the boxes on it have to change without the
        // player doing anything.
        Take(rig, card);
        Assert.Equal((true, true), (rig.Shows(saleBox), rig.Shows("SaleSticker")));

        // A whole day crosses exactly one midnight, whatever the hour at which the rig starts.
        rig.Bed.Skip(TimeSpan.FromDays(1));
        rig.Play("wait 3");
        Assert.Equal((false, true, false), (rig.Shows(saleBox), rig.Shows(usualBox), rig.Shows("SaleSticker")));
        // Without this, the next check would also pass if no sale had come at all.
        Assert.NotEmpty(OnSale());
        Assert.Empty(OnSale().Intersect(today));
    }

    [Fact]
    public void A_sale_of_paint_follows_the_vehicle_in_use()
    {
        using var rig = WithSales();
        // Vehicle 8 is given and not bought, so that the test can go straight to putting it to
        // use.
        rig.Edit(player => player.GiveVehicle(8));
        int Price() => rig.Client.Get(() => OffersOn("PatternOffer").First().OfferFrame.priceRenderer.Price.value);
        var before = Price();
        rig.Play("click btnShopWindow wait 1 scroll btnVehicle_8 wait 1 click btnVehicle_8 wait 1");
        rig.Play("click btnInstall until shown InstalledBox");
        // The lower bound before + 1 asks for a price strictly above the one shown for the former
        // vehicle.
        Assert.InRange(Price(), before + 1, int.MaxValue);
    }

    [Fact]
    public void A_raised_pack_gives_what_it_shows_until_the_days_limit_is_reached()
    {
        using var rig = WithSales();
        var id = rig.Client.Get(() => BankOffersController.GoldBankOffers.Keys.Single());
        var usual = rig.Client.Get(() => BankData.prices[id].FullPriceValue);
        // Counts frames by name, as a raised pack stands in the gold row twice: 2 frames while the
        // offer lasts and 1 after it.
        int Lots() => rig.Client.Get(() => Bank.Instance!.goldRow.Frames.Count(frame => frame.Name == id));
        rig.Play("click btnBank wait 0.5");
        Assert.Equal(2, Lots());

        // The raise is 40 percent, so a pack of 250 would give 350. WithSales allows two such
        // purchases a day, and the third gives the usual amount.
        foreach (var expected in (int[])[usual * 140 / 100, usual * 140 / 100, usual])
        {
            var gold = Money(rig).Gold;
            // The lot's label is read before paying, and the same number is then expected in the
            // purse.
            Assert.Equal(expected, rig.Client.Get(() => BankData.prices[id].bankLot!.priceRenderer.Price.value));
            // Pressed through the pack's own bankLot, since two frames share the name at first.
            rig.Client.Do(() => BankData.prices[id].bankLot!.btn.SimulateClick());
            rig.Play("wait 0.2 click btnPay wait 3");
            Assert.Equal(gold + expected, Money(rig).Gold);
        }
        Assert.Equal(1, Lots());
    }

    [Fact]
    public void A_vip_sale_leads_to_the_shop_and_gives_the_days_on_its_card()
    {
        using var rig = WithSales();
        rig.Play("until shown btnSale click btnSale wait 0.5");
        var days = rig.Client.Get(() =>
        {
            var card = VipOffersController.Instance!.vipSpecialOffers["korvix.7_vip"].OfferFrame;
            // The card pays for nothing; it leads to the VIP shop, where the purchase is made
            // below.
            card.btnBuy.SimulateClick();
            // The label must hold a bare number, or parsing fails.
            return int.Parse(card.info.Text);
        });

        rig.Play("wait 0.5 click korvix.7_vip/btnBuyVipOffer click btnPay wait 3");

        Assert.True(days > 7);
        // The tolerance of 0.01 days is 864 seconds, enough for the time that runs between paying
        // and this check.
        Assert.Equal(days, (rig.Player.VipUntil - rig.Bed.Clock.GetUtcNow().ToUnixTimeSeconds()) / 86_400.0, 0.01);
    }

    [Fact]
    public void The_cash_desk_promises_what_arrives_also_when_the_sale_ends_under_it()
    {
        using var rig = WithSales();
        string Promise() => rig.Client.Get(() => CashDeskWindow.Instance!.lblTitle.Text);
        // Opens the cash desk without passing through the shop, so the desk's own wording is
        // tested.
        void Order(string id) => rig.Client.Do(() => IapManager.BuyProductId(id));
        var id = rig.Client.Get(() => BankOffersController.GoldBankOffers.Keys.Single());
        var usual = rig.Client.Get(() => BankData.prices[id].FullPriceValue);
        var gold = Money(rig).Gold;

        Order("korvix.7_vip");
        // Seven days of VIP are sold as nine during the sale.
        Assert.Contains("9 d", Promise());
        // Each order is cancelled before the next one, and the final balance also shows that
        // neither cost or gave any gold.
        rig.Play("wait 0.2 click btnCancelPayment wait 0.2");
        Order(ProductIds.VehicleKit);
        Assert.Equal(
            rig.Client.Get(() => HangarVehiclesHolder.GetByIdOrDefault(4)!.TechnicalName),
            rig.Client.Get(() => CashDeskWindow.Instance!.picture.SpriteName)
        );
        rig.Play("wait 0.2 click btnCancelPayment wait 0.2");
        Order(id);
        Assert.Contains($"{usual * 140 / 100}", Promise());
        // The sale ends while the desk is open and unpaid. The title must fall back to the usual
        // amount, because that is what the backend will then give.
        rig.Bed.Skip(TimeSpan.FromDays(1));
        rig.Play("wait 2");
        Assert.Equal($"{usual} gold", Promise());
        rig.Play("click btnPay wait 3");
        Assert.Equal(gold + usual, Money(rig).Gold);
    }

    [Fact]
    public void A_bad_offer_costs_only_itself()
    {
        using var rig = WithSales();
        // Announces the complaints that the bad entries below are bound to cause.
        rig.Client.ExpectedFaults.Add("Skipped an offer");
        rig.Client.Do(() =>
        {
            // The id goes into the JSON as it is, so text ids bring their own quotes and numbers
            // do not. What is passed as more must begin with a comma.
            string Offer(string id, string more) => $$"""{"id": {{id}}, "endTime": 4000000000{{more}}}""";
            const string Raised = """, "price": {"currency": "Gold", "value": 999}""";
            // The first lacks a price, the second names no known product and the last repeats the
            // third, so one offer for korvix.60_gold remains.
            GameData.bankOffersList = List(
                Offer("\"korvix.25_gold\"", ""),
                Offer("\"nothing\"", Raised),
                Offer("\"korvix.60_gold\"", Raised),
                Offer("\"korvix.60_gold\"", Raised)
            );
            // One offer for vehicle 2 remains out of four, with its discount of 150 cut down to
            // 100.
            GameData.vehicleOffersList = List(
                Offer("99", ""),
                Offer("6", ""),
                Offer("2", """, "discount": 150"""),
                Offer("2", "")
            );
            // The lists are taken up when the hangar is built, so a reload is asked for before
            // going to the loading scene.
            HangarController.IsHangarReloadRequired = true;
            Loading.gotoLoadingScene();

            static List<object?> List(params object[] entries) =>
                (List<object?>)Json.Parse($"[{string.Join(',', entries)}]")!;
        });

        // Waiting for the loading scene first keeps the start script from running in the old
        // hangar.
        rig.Play($"until scene Loading {HangarRig.Start}");

        Assert.Equal("korvix.60_gold", rig.Client.Get(() => BankOffersController.GoldBankOffers.Keys.Single()));
        Assert.Equal(
            (2, 100),
            rig.Client.Get(() => OffersOn("VehicleOffer").Select(offer => (offer.Id, offer.Discount)).Single())
        );
        // Silver has no sale now, and its packs show their usual amounts.
        Assert.Equal(
            5000,
            rig.Client.Get(() => BankData.prices["korvix.5000_silver"].bankLot!.priceRenderer.Price.value)
        );
    }

    [Fact]
    public void On_black_friday_a_sign_takes_the_place_of_the_countdown()
    {
        using var rig = WithSales();
        (bool Sign, bool Countdown) Shown() =>
            rig.Client.Get(() =>
                (
                    SpecialOffersPage.Instance!.sprBlackFriday.IsActive,
                    SpecialOffersPage.Instance.remainsLayout!.IsActive
                )
            );
        Assert.Equal((false, true), Shown());

        // The client is closed before the long skip, so that it starts fresh on the day itself
        // instead of living through the time between.
        rig.Client.Quit();
        // The skip is the distance from the present time to the chosen Friday, so the rig has to
        // start before that day.
        rig.Bed.Skip(new DateTimeOffset(2026, 11, 27, 9, 0, 0, TimeSpan.Zero) - rig.Bed.Clock.GetUtcNow());
        rig.Client.Restart().Play("until scene Hangar wait 3");

        Assert.Equal((true, false), Shown());
    }

    static HangarRig WithSales() =>
        new(tuning =>
        {
            // The limit of 2 decides when the raised pack in the test above returns to its usual
            // amount.
            var offers = tuning["store"]!["offers"]!;
            offers["vehicleDiscount"] = 35;
            offers["paintDiscount"] = 22;
            offers["purchasesPerDay"] = 2;
        });

    /// <summary>
    /// The query is lazy and reads the client's state when it is walked through, so it belongs
    /// inside Client.Get or Client.Do and should be finished there.
    /// </summary>
    static IEnumerable<ShopOffer> OffersOn(string card) =>
        GameData.allOffersList.OfType<ShopOffer>().Where(offer => offer.SceneObject.Name == card);

    /// <summary>Opens the offers and presses the button of the first such card.</summary>
    static (int Id, int Price, bool IsGold) Take(HangarRig rig, string card)
    {
        rig.Play("until shown btnSale click btnSale wait 0.5");
        var taken = rig.Client.Get(() =>
        {
            var offer = OffersOn(card).First();
            // Read before the press, which leads away from the card.
            var shown = offer.OfferFrame.priceRenderer.Price;
            offer.OfferFrame.btnBuy.SimulateClick();
            return (offer.Id, shown.value, shown.currency == ProfileInfo.PriceCurrency.Gold);
        });
        // Gives the item's page time to open, as callers go on to press its buttons.
        rig.Play("wait 1");
        return taken;
    }
}
