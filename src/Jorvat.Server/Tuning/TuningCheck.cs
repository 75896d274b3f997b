/*
 * Checks the tuning against rules, each a pair of whether it holds and the text to report if it
 * does not. FindFault strings the four groups of rules together and takes the text of the first
 * that fails. The groups are iterators, so a rule is worked out only once all before it have held.
 * Later rules lean on this, for instance by indexing what an earlier one found to exist, so a new
 * rule belongs after those it depends on.
 */
using System.Globalization;
using Jorvat.Server.Battles;
using Jorvat.Server.Players;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Tuning;

/// <summary>Finds the mistakes in the tuning that would otherwise show only when a player meets them.</summary>
static class TuningCheck
{
    /// <summary>
    /// The text of the wheel's rule spells this number out, so change both together.
    /// </summary>
    const int WheelSectors = 6;

    /// <summary>
    /// Only their presence as objects is checked by this list. Later rules index MatchmakerSettings
    /// and BotSettings without a null check and would throw if these were not tested first.
    /// </summary>
    static readonly string[] ClientSections =
    [
        "SocialSettings",
        "Kits",
        "BotSettings",
        "MatchmakerSettings",
        "TournamentAwards",
        "Chat",
        "ClanSettings",
    ];

    /// <summary>What a host is most likely to change, and only the clients read.</summary>
    static readonly (string Section, string Name, int Least, int Most)[] ClientNumbers =
    [
        ("GameData", "battleDuration", 1, Moment.SecondsPerDay),
        ("GameData", "maxPlayers", 1, byte.MaxValue),
        ("BotSettings", "minBotCount", 0, byte.MaxValue),
        ("BotSettings", "maxBotCount", 0, byte.MaxValue),
    ];

    /// <summary>The first broken rule, or null.</summary>
    public static string? FindFault(GameTuning tuning, JsonObject options) =>
        OptionRules(tuning.Options, options)
            .Concat(CatalogueRules(tuning))
            .Concat(StoreRules(tuning))
            .Concat(BattleRules(tuning.Battles))
            .Where(rule => !rule.Holds)
            .Select(rule => rule.Text)
            .FirstOrDefault();

    /// <summary>
    /// Takes the JSON beside the typed options, because some of what is checked has no member in
    /// ServerOptions.
    /// </summary>
    static IEnumerable<(bool Holds, string Text)> OptionRules(ServerOptions options, JsonObject json)
    {
        // Options without that section pass, and so does a token that is null.
        yield return (
            (json["PushServiceSettings"] as JsonObject)?["authToken"] is null,
            "the options go to every player, so they must not hold the push service's authToken"
        );
        foreach (var section in ClientSections)
            yield return (json[section] is JsonObject, $"the options need the section {section}");
        yield return (json["MatchmakerSettings"]!["rules"] is JsonArray { Count: > 0 }, "the matchmaker needs a rule");
        // ToJsonString keeps the quotes of a JSON string, so 30 can pass where "30" fails. A
        // missing name fails too, while a fraction within the range passes.
        foreach (var (section, name, least, most) in ClientNumbers)
            yield return (
                json[section]![name] is JsonValue value
                    && double.TryParse(value.ToJsonString(), CultureInfo.InvariantCulture, out var number)
                    && number >= least
                    && number <= most,
                $"{name} must be a number from {least} to {most}"
            );
        yield return (options.ClanSettings.MaxMembers > 0, "maxMembers must be above 0");
        // IsSound accepts an area without any awards.
        yield return (
            options.TournamentAwards.IsSound,
            "an area's awards are for places 1 to 4 at most, in order and above 0"
        );
        yield return (options.HangarController.RefuellingTime > 0, "refuellingTime must be above 0");
        yield return (
            options.Platoons is null or { Lifetime: > 0, MaxPlayers: > 1, Price.Value: >= 0 },
            "squads need a lifetime, room for two players and a price of 0 or more"
        );
        yield return (options.Chat.HistoryLength > 0, "historyLength must be above 0");
        yield return (AreUnique(options.Maps.Select(map => map.MapId)), "map ids must be unique");
        yield return (options.Maps.Count(map => map.TutorMap) == 1, "exactly one map must be the tutorial's");
        // An entry with the id RandomMap does not count towards this, even if it is enabled at
        // level 1.
        yield return (
            options.Maps.Any(map => map is { IsEnabled: true, MapLevel: <= 1, MapId: not ServerOptions.RandomMap }),
            "a map must be open at level 1"
        );
        yield return (
            CountsFromOne(options.DailyBonus.Select(bonus => bonus.Day)),
            "daily bonus days must count from 1"
        );

        var sectors = options.WheelOfFortune.Sectors;
        // Position matters as well as number: sector 3 must be the third entry.
        yield return (
            sectors.Length == WheelSectors && CountsFromOne(sectors.Select(sector => sector.Sector)),
            "the wheel needs sectors 1 to 6"
        );
        yield return (sectors.All(sector => sector.Weight > 0), "every sector of the wheel needs a weight");
    }

    static IEnumerable<(bool Holds, string Text)> CatalogueRules(GameTuning tuning)
    {
        var catalogue = tuning.Catalogue;
        yield return (AreUnique(catalogue.Tanks.Select(vehicle => vehicle.Id)), "vehicle ids must be unique");
        yield return (AreUnique(catalogue.Patterns.Select(paint => paint.Id)), "camouflage ids must be unique");
        yield return (AreUnique(catalogue.Decals.Select(paint => paint.Id)), "decal ids must be unique");
        yield return (
            AreUnique(catalogue.Consumables.Select(consumable => consumable.Id)),
            "consumable ids must be unique"
        );
        // This also proves that there is at least one vehicle, without which Max below would
        // throw.
        yield return (
            catalogue.Tanks.Any(vehicle => vehicle.Id == Catalogue.StarterVehicle),
            "the starter vehicle must exist"
        );
        // ModuleTable reads the first element, so this rule must hold before the next line runs.
        yield return (catalogue.Modules.Length == 1, "modules must hold one element");

        var modules = catalogue.ModuleTable;
        var groups = catalogue.Tanks.Max(vehicle => vehicle.TankGroup);
        // An empty InventionTime passes here, but not the next rule, as no length is below 0.
        yield return (
            modules.InventionTime.All(minutes => minutes > 0)
                && modules.SpeedupPrices.Length >= modules.InventionTime.Length,
            "every delivery time must be above 0 and have a speed-up price"
        );
        // With 3 prices there must be at least 4 times. ArrivalAfter caps its index at the last
        // entry, so a list that is too short would raise no error there but repeat its last time.
        yield return (
            modules.All.All(module => module.Prices.Length < modules.InventionTime.Length),
            "inventionTime needs one entry more than a module has levels"
        );
        // The scale is read at the group minus 1, so group 0 would fall outside the array, and a
        // highest group of 8 needs 8 entries.
        yield return (
            catalogue.Tanks.All(vehicle => vehicle.TankGroup > 0) && tuning.Battles.Pay.GroupScale.Length >= groups,
            "groups count from 1 and each needs a groupScale"
        );
        foreach (var paint in catalogue.Patterns.Concat(catalogue.Decals))
            yield return (paint.PricesToGroups.Length >= groups, $"paint {paint.Id} needs a price for every group");

        var prices = catalogue
            .Tanks.Select(vehicle => vehicle.Price)
            .Concat(catalogue.Consumables.Select(consumable => consumable.Price))
            .Concat(catalogue.Patterns.Concat(catalogue.Decals).SelectMany(paint => paint.PricesToGroups));
        yield return (prices.All(price => price.Value >= 0), "no price may be negative");
    }

    static IEnumerable<(bool Holds, string Text)> StoreRules(GameTuning tuning)
    {
        var store = tuning.Store;
        var catalogue = tuning.Catalogue;
        yield return (AreUnique(store.Products.Select(product => product.Id)), "product ids must be unique");

        yield return (store.PlayMoneyPerDay is null or >= 0, "playMoneyPerDay may not be negative");
        yield return (store.FirstPlayMoney >= 0, "firstPlayMoney may not be negative");

        var kits = store.StarterKits.Keys.Concat(store.BaseKits.Select(kit => kit.ItemId));
        var kitProducts = store
            .Products.Where(product => product.Type == ProductKind.Kit)
            .Select(product => product.Id);
        // Both sides are sorted, so order is free but repeats count. Product ids are unique by
        // now, so an id that is both a starter kit and a base kit stands twice on the left, at
        // most once on the right, and fails.
        yield return (
            kits.Order().SequenceEqual(kitProducts.Order()),
            "every kit needs one product of type Kit, and the other way round"
        );
        // The last pattern means "null, or Gold is 100": a gold kit that is not among the starter
        // kits passes, while one that is must give exactly 100 gold.
        yield return (
            store.StarterKits.Values.All(kit => kit.VipDays is 0 or 30)
                && store.GoldKit.Days == 30
                && store.StarterKits.GetValueOrDefault(store.GoldKit.Id) is null or { Gold: 100 },
            "the game's texts promise that the VIP kit and the gold kit last 30 days, and 100 gold at once"
        );
        foreach (var pack in store.Products.Where(product => product.Type is ProductKind.Gold or ProductKind.Silver))
            yield return (
                pack is { Price: not null, BonusPrice: not null },
                $"{pack.Id} needs a price and a bonusPrice"
            );

        // OfType drops the products that have no gift.
        var allGoods = store
            .StarterKits.Values.Concat(store.BaseKits.Select(kit => kit.Goods))
            .Concat(store.Products.Select(product => product.Gift).OfType<Goods>());
        foreach (var goods in allGoods)
        {
            // Searches the array itself, since Catalogue.Vehicle would throw a Refusal for an
            // unknown id before the rule could report it.
            yield return (
                goods.Vehicle == 0 || catalogue.Tanks.Any(vehicle => vehicle.Id == goods.Vehicle),
                $"the store sells the unknown vehicle {goods.Vehicle}"
            );
            yield return (
                goods.Camouflage == 0 || catalogue.FindPaint(PaintKind.Camouflage, goods.Camouflage) != null,
                $"the store sells the unknown camouflage {goods.Camouflage}"
            );
            yield return (
                goods.Decal == 0 || catalogue.FindPaint(PaintKind.Decal, goods.Decal) != null,
                $"the store sells the unknown decal {goods.Decal}"
            );
        }
    }

    static IEnumerable<(bool Holds, string Text)> BattleRules(BattleRules battles)
    {
        // This is about the inner lists; having no lists at all passes.
        yield return (battles.Quests.All(choices => choices.Length > 0), "no list of quests may be empty");
        // Measures a blank battle as a trial, where it counts only that the answer is not null,
        // whatever its size. An amount of 0 or less fails before anything is measured.
        foreach (var goal in battles.Quests.SelectMany(choices => choices))
            yield return (
                goal.Amount > 0 && goal.Measure(new BattleRecord { Id = 0, Started = 0 }) != null,
                $"the quest {goal.Name} cannot be measured"
            );
    }

    /// <summary>
    /// One set serves the whole sequence, and its Add returns false for a repeat: 3, 5, 3 gives
    /// true, true, false. An empty sequence passes.
    /// </summary>
    static bool AreUnique<T>(IEnumerable<T> ids) => ids.All(new HashSet<T>().Add);

    /// <summary>
    /// Index counts from 0, so 1, 2, 3 holds, while 1, 3 fails at index 1, where 2 is due. The
    /// right numbers in another order fail too. Any is there because All alone would let an empty
    /// sequence through.
    /// </summary>
    static bool CountsFromOne(IEnumerable<int> numbers) =>
        numbers.Any() && numbers.Index().All(entry => entry.Item == entry.Index + 1);
}
