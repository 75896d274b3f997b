/*
 * Checks how catalogue entries, VIP offers, gold packs and kits are read from JSON, including
 * entries that are incomplete, doubled or of the wrong kind. These cases run inside Isolated.Run
 * without a hangar, and some count the reported errors with Isolated.TakeErrors. Parsers fill
 * shared places such as GameData.productCatalog and BankData, so the input must be in place before
 * BankData.Init is called. The panel of lots is tested in a running client instead, because it
 * borrows templates from the Bank there.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Ui;
using Jorvat.Spares.Economy;
using Jorvat.Tests.Hangar;

namespace Jorvat.Tests.Economy;

public sealed class CatalogueTests
{
    /// <summary>
    /// An unknown type or iapType falls back to Silver and Consumable without an error. Aliases
    /// with the market "Google", with an empty name or that are no object are dropped silently,
    /// while a second alias for one store is reported and the first is kept.
    /// </summary>
    [Theory]
    [InlineData("""{"type": "gold", "iapType": "SUBSCRIPTION"}""", "Gold Subscription ", 0)]
    [InlineData("""{"type": "premium", "iapType": "lease"}""", "Silver Consumable ", 0)]
    [InlineData(
        """{"aliases": [{"market": "Google", "alias": "a"}, {"market": "amazon", "alias": ""}, 3]}""",
        "Silver Consumable ",
        0
    )]
    [InlineData(
        """{"aliases": [{"market": "google", "alias": "a"}, {"market": "google", "alias": "b"}]}""",
        "Silver Consumable [GooglePlay, a]",
        1
    )]
    public void A_product_is_read_leniently(string entry, string expected, int errors) =>
        Isolated.Run(() =>
        {
            var product = new KorvixProduct(new JsonPrefs(entry));
            // The expected texts end in a space where no alias was read, as the list then adds
            // nothing.
            Assert.Equal(expected, $"{product.Type} {product.IAPProductType} {string.Concat(product.Aliases ?? [])}");
            Assert.Equal(errors, Isolated.TakeErrors().Count());
        });

    [Fact]
    public void A_VIP_offer_counts_whole_days_and_needs_a_price() =>
        Isolated.Run(() =>
        {
            // 200,000 seconds are 2.3 days of 86,400, and the offer counts 2.
            var entry = Json.ParseObject(
                """{"id": 4, "duration": 200000, "price": {"currency": "gold", "value": 90}}"""
            )!;
            var offer = VipOffer.ParseOffers(entry)!;
            Assert.Equal((4, 2, 90), (offer.Id, offer.DurationInDays, offer.Price.value));
            // The same entry is parsed again, so the missing price alone explains the null.
            entry.Remove("price");
            Assert.Null(VipOffer.ParseOffers(entry));
        });

    [Fact]
    public void A_stores_id_survives_being_saved()
    {
        // The inner id is written as text and the outer one is built from that text, so both the
        // name and the store must come through.
        var id = new StoreSpecificId(new StoreSpecificId("gold_1", Store.GooglePlay).Serialize());
        Assert.Equal(("gold_1", Store.GooglePlay), (id.Id, id.Store));
    }

    [Fact]
    public void Packs_are_sorted_by_amount_and_one_without_a_bonus_is_not_sold() =>
        Isolated.Run(() =>
        {
            // The amounts come in the order 500, 250, 100, so the expected a, b cannot be the
            // order of insertion. Pack c carries its bonus under a key that is not bonusPrice.
            foreach (
                var (id, amount, bonusKey) in new[]
                {
                    ("b", 500, "bonusPrice"),
                    ("c", 250, "none"),
                    ("a", 100, "bonusPrice"),
                }
            )
            {
                var price = $$"""{"currency": "Gold", "value": {{amount}}}""";
                GameData.productCatalog[id] = new(
                    new($$"""{"id": "{{id}}", "type": "Gold", "price": {{price}}, "{{bonusKey}}": {{price}}}""")
                );
            }

            // Init reads the catalogue filled above, and has to come after the loop.
            BankData.Init();

            Assert.Equal(
                ["a", "b"],
                BankData.pricesSortedByCurrency[ProfileInfo.PriceCurrency.Gold].Select(pack => pack.korvixId)
            );
            // The one error belongs to pack c, which is left out without stopping the others.
            Assert.Single(Isolated.TakeErrors());
        });

    [Fact]
    public void Base_kits_are_replaced_and_newcomers_kits_are_updated_in_place() =>
        Isolated.Run(() =>
        {
            var kits = new KitsManager();
            // The first reading sets the state that the second has to replace or update: one base
            // kit, and a newcomer's kit with a reward and a vehicle.
            kits.ParseKitsFromJson(
                new(
                    """{"Kits": {"Base": [{"itemId": "old"}], "Newbie": {"x.gold_kit": {"needToShow": true, "dailyReward": 5, "content": {"Vehicle": "4"}}}}}"""
                )
            );
            // Base holds a number and an entry without an id, both to be skipped, then two entries
            // that share the id k. Under Newbie, a null must not become a kit.
            kits.ParseKitsFromJson(
                new(
                    """
                    {"Kits": {
                      "Base": [3, {"name": "no id"}, {"itemId": "k", "name": "Plain", "gold": 7},
                        {"itemId": "k", "localizationRecords": [{"title": "lost"}, {"languageIndex": 0, "title": "default", "url": "u"}]}],
                      "Newbie": {"gone": null, "x.gold_kit": {"content": {"vehicle": 9}}}}}
                    """
                )
            );

            // The kit "old" is gone, and the two entries for k have become one kit: gold 7 comes
            // from the first and the picture's address from the second. The title shown is the
            // name "Plain", not the record's "default".
            var kit = Assert.Single(kits.BaseKits);
            var newbie = Assert.Single(kits.NewbieKits.Values);
            Assert.Equal(
                (7, "Plain", "u"),
                (kit.Gold, kit.GetCurrentLocalizedTitle, kit.GetCurrentUrlForBackgroundSprite)
            );
            // A missing needToShow turns the flag off, while a missing dailyReward leaves the
            // earlier 5. The vehicle stays 4 although the second reading says 9.
            Assert.False(newbie.NeedToShow);
            Assert.Equal(5, newbie.dailyReward);
            Assert.Equal(4, newbie.content[KitContent.Vehicle]);
            // The page's name comes from the id: x.gold_kit loses what stands before the dot and
            // gains _details.
            Assert.Equal("gold_kit_details", newbie.Page);
        });

    [Fact]
    public void A_panel_of_lots_begins_with_the_free_vehicle_which_opens_its_page()
    {
        using var rig = new HangarRig();
        var isInOrder = rig.Client.Get(() =>
        {
            // The panel is put together by hand from the Bank's templates and the gold row's
            // scroll area, which exist once the hangar has loaded.
            var panel = new BankLotsPanel
            {
                freeVehicleLotsTemplate = Bank.Instance!.freeTankOfferTemplate,
                purchasebleLotsTemplate = Bank.Instance.bankLotTemplate,
                ScrollableItemsBehaviour = new HorizontalScrollableItemsBehaviour
                {
                    ScrollableArea = Bank.Instance.goldRow.Area,
                },
            };
            panel.CreateFreeVehicleLot();
            panel.CreatePurchasebleLot();
            // The press changes the client's page, which is read through rig.Page after this
            // block.
            panel.FreeVehicleLot!.btn.SimulateClick();
            return panel.ScrollableItems.SequenceEqual([panel.FreeVehicleLot, panel.PurchasebleLot]);
        });

        Assert.Equal((true, "FreeTankDetails"), (isInOrder, rig.Page));
    }
}
