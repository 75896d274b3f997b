/*
 * Turns the options document from the server into the static settings that the game reads.
 * LoadServerOptions walks a table that pairs a section key with a reader and, for a required
 * section, the error text to log when it is missing. Readers run in table order and apply their
 * values at once. Many pass a field's present value as the fallback, so a second load starts from
 * what the first one left. OnOptionsLoad is raised after the last section, when the settings are
 * in place.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Platform;
using Jorvat.Relay.Client;

namespace Jorvat.Game.Data;

// Reads the server options, section by section.
public sealed partial class GameData
{
    /// <summary>Hands the whole options document to those who read their own sections of it.</summary>
    public static event Action<Dictionary<string, object?>>? OnOptionsLoad;

    /// <summary>False when a required section is missing; what was read before it stays applied.</summary>
    public static bool LoadServerOptions(JsonPrefs options)
    {
        (string Key, string? MissingText, Action<JsonPrefs> Read)[] sections =
        [
            ("GameData", "ProfileInfo.LoadServerOptions: 'GameData' key not found", ReadGameData),
            Optional("VIPRenewal", ReadVipRenewal),
            Optional("BonusesData", ReadBonuses),
            WhenPresent("HangarController", ReadHangar),
            ("SocialSettings", MissingSection("SocialSettings") + ".", ReadSocialSettings),
            Optional("DonateCatalog", _ => ReadProducts(options.ValueObjectList("DonateCatalog"))),
            WhenPresent("DiscountOfferItems", ReadOffers),
            Required("Kits", ReadKits),
            Required("BotSettings", ReadBots),
            WhenPresent("DailyBonus", _ => ReadDailyBonuses(options.ValueObjectList("DailyBonus"))),
            Required("TanksData", ReadVehicles),
            Required("MatchmakerSettings", _ => { }),
            (
                "MatchmakerSettings/rules",
                "There is no rules section in matchmaker settings",
                _ => ReadMatchmaker(options.Section("MatchmakerSettings"))
            ),
            Required("TournamentAwards", ReadTournament),
            Required("Chat", ReadChat),
            Required("ProfileInfo", ReadVipRates),
            Required("Maps", _ => mapsList = options.ValueObjectList("Maps")),
            Optional("AdsServices", ReadAds),
            Optional("OfferWallSettings", ReadOfferWall),
            WhenPresent("WheelOfFortune", ReadWheel),
            Optional("PushServiceSettings", ReadPushService),
            Required("ClanSettings", clans => maxClanMembers = clans.ValueInt("maxMembers", maxClanMembers)),
            Optional("KorvixOffer", ReadGameOffers),
            Optional("MoreGames", games => moreGamesStoreUrl = games.ValueString("storeUrl")),
            WhenPresent("RelaySettings", ReadRelaySettings),
            Optional("Platoons", ReadSquads),
            Optional("MailruGC", centre => GameCentre?.SetCyclicVariables(centre)),
        ];
        // The matchmaker section is checked before its rules, with a reader that does nothing, so
        // that a missing section and a section without rules give different messages.
        foreach (var (key, missingText, read) in sections)
        {
            if (missingText != null && !options.Contains(key))
            {
                Log.Error(missingText);
                return false;
            }
            // DonateCatalog, DailyBonus and Maps are lists, so their entries ignore the section
            // passed here and fetch the list from options by key. The rules entry ignores it
            // because its reader needs the parent section.
            read(options.Section(key));
        }
        OnOptionsLoad?.Invoke(options.ValueObjectDict("/"));
        return true;

        static string MissingSection(string key) => $"There is no '{key}' section in options from server";
        static (string, string?, Action<JsonPrefs>) Required(string key, Action<JsonPrefs> read) =>
            (key, MissingSection(key), read);
        // No text means no check in the loop, so the reader runs even when the key is absent.
        // WhenPresent swaps in an empty reader in that case, which leaves the earlier values
        // alone.
        static (string, string?, Action<JsonPrefs>) Optional(string key, Action<JsonPrefs> read) => (key, null, read);
        (string, string?, Action<JsonPrefs>) WhenPresent(string key, Action<JsonPrefs> read) =>
            (key, null, options.Contains(key) ? read : _ => { });
    }

    /// <summary>
    /// Needs vehiclesDataStorage to be filled. A missing entry and one that is not a list are
    /// logged without stopping the load, and consumableInfos then keeps its earlier content.
    /// </summary>
    public static void LoadConsumableInfos()
    {
        // Remove reads the entry and takes it out of the storage in one step, so a second call on
        // the same storage takes the error branch.
        if (!vehiclesDataStorage.Remove("consumables", out var consumables))
            Log.Error("No consumable info presented in data received from server!");
        else if (consumables is not List<object?> list)
            Log.Error("Invalid consumable info format in server data");
        else
        {
            consumableInfos = new(list.Count);
            ServerLists.ReadEach(
                list,
                "a consumable",
                node =>
                {
                    var consumable = new ConsumableInfo(node);
                    consumableInfos.Add(consumable.id, consumable);
                }
            );
        }
    }

    /// <summary>
    /// A null list changes neither the player's flag nor the matchmaker; an empty one clears the
    /// flag and passes on an empty set.
    /// </summary>
    public static void LoadSpecialCountries(List<object?>? list)
    {
        if (list == null)
        {
            Log.Error("Special countries list is null");
            return;
        }
        // Entries that are not strings, nulls included, are dropped, and case and repeats are
        // evened out: "DE", "de" and 5 leave only "de".
        var countries = list.OfType<string>().Select(code => code.ToLowerInvariant()).ToHashSet();
        // The set holds lower-case codes and compares exactly, so CountryCode has to be in lower
        // case to match. With no country code the flag is false.
        ProfileInfo.fromSpecialCountry = ProfileInfo.CountryCode is { } own && countries.Contains(own);
        MatchMaker.SetSpecialCountries(countries);
    }

    public static void PrepareNewYearResources()
    {
        // NY_bag stands for the whole set: the loop below stores an entry for each gear, so once
        // that key is there, later calls have nothing to load.
        if (!isNewYear || AdditinalGearItems.ContainsKey(AdditinalGear.NY_bag))
            return;
        foreach (var gear in Enum.GetValues<AdditinalGear>())
            AdditinalGearItems[gear] = Resources.Load<Template>($"Common/SpecialObjects/{gear}");
    }

    static void ReadGameData(JsonPrefs game)
    {
        ReadBattleRules(game);
        ReadConnectionRules(game);
        ReadPricesAndAwards(game);
        ReadGameModes(game.ValueObjectDict("gameModes"));
        if (game.Contains("PricesMultipliers"))
            ReadPriceMultipliers(game.Section("PricesMultipliers"));
    }

    /// <summary>
    /// Where a field is its own fallback, a missing key keeps the present value, even one from an
    /// earlier load; where a constant is the fallback, a missing key resets the field. If a second
    /// load lacks both keys, maxPlayers stays at an earlier 12, say, while playerSandboxLevel
    /// returns to 6.
    /// </summary>
    static void ReadBattleRules(JsonPrefs game)
    {
        isFreeSandboxRespawn = game.ValueBool("isFreeSandboxRespawn");
        playerSandboxLevel = game.ValueInt("playerSandboxLevel", 6);
        maxPlayers = game.ValueInt("maxPlayers", maxPlayers);
        respawnTime = game.ValueInt("respawnTime", respawnTime);
        minPlayersForBattleStart = game.ValueInt("minPlayersForBattleStart", minPlayersForBattleStart);
        maxInactivityTime = game.ValueFloat("maxInactivityTime", maxInactivityTime);
        BattleDuration = game.ValueFloat("battleDuration", BattleDuration);
        minPercentageDamageForAssist = game.ValueFloat("minPercentageDamageForAssist", minPercentageDamageForAssist);
        percentageExpForAssist = game.ValueFloat("percentageExpForAssist", percentageExpForAssist);
        BattleRoomLifetime = game.ValueFloat("battleRoomLifetime", BattleRoomLifetime);
        IsProlongTimeEnabled = game.ValueBool("isProlongTimeEnabled", IsProlongTimeEnabled);
        ProlongTimeAddition = game.ValueFloat("prolongTimeAddition", ProlongTimeAddition);
        ProlongTimeShow = game.ValueFloat("prolongTimeShow", ProlongTimeShow);
        IsGoldRushEnabled = game.ValueBool("isGoldRushEnabled", IsGoldRushEnabled);
        GoldRushMinTime = game.ValueFloat("goldRushMinTime", GoldRushMinTime);
        countryFlagsIsOn = game.ValueBool("countryFlagsIsOn", true);
        critDamageRatio = game.ValueFloat("critDamageRatio", GameManager.CRIT_DAMAGE_RATIO);
        normDamageRatio = game.ValueFloat("normDamageRatio", GameManager.NORM_DAMAGE_RATIO);
    }

    static void ReadConnectionRules(JsonPrefs game)
    {
        maxPing = game.ValueInt("maxPing", maxPing);
        maxMasterPing = game.ValueInt("maxMasterPing", maxMasterPing);
        pingDetectionPeriod = game.ValueFloat("pingDetectionPeriod", pingDetectionPeriod);
        pingDetectionInterval = game.ValueFloat("pingDetectionInterval", pingDetectionInterval);
        // The key must match the server's document, not the field: intervalCp fills intervalCP, so
        // renaming a field must leave its key alone.
        intervalCP = game.ValueFloat("intervalCp", intervalCP);
        intervalAP = game.ValueFloat("intervalAp", intervalAP);
        timeMP = game.ValueFloat("timeMp", timeMP);
        deltaAP = game.ValueInt("deltaAp", deltaAP);
        shellHitSyncInterval = game.ValueFloat("shellHitSyncInterval", shellHitSyncInterval);
        isReconnectEnabled = game.ValueBool("isReconnectEnabled", true);
        reconnectTimeout = game.ValueFloat("reconnectTimeout", 45);
    }

    static void ReadPricesAndAwards(JsonPrefs game)
    {
        accountManagementMinLevel = game.ValueInt("accountManagementMinLevel", accountManagementMinLevel);
        hastenPrice = game.ValueInt("hastenPrice", hastenPrice);
        fuelForInvite = game.ValueInt("fuelForInvite", fuelForInvite);
        // A slash in a key steps into a nested object: this is the value enabled inside rateGame.
        isAwardForRateGameEnabled = game.ValueBool("rateGame/enabled");
        awardForRateGame = game.ValuePrice("rateGame/price");
        isBonusForSocialActivityEnabled = game.ValueBool("bonusForSocialActivity/enabled");
        awardForSocialActivity = game.ValuePrice("bonusForSocialActivity/price");
        socialActivationReward = game.ValuePrice("socialActivationReward");
        changeNickPrice = game.ValuePrice("changeNickPrice");
        levelUpAwardCoefficientSilver = game.ValueInt("levelUpAwardCoeffSilver", 500);
        levelUpAwardCoefficientGold = game.ValueFloat("levelUpAwardCoeffGold", 1);
    }

    static void ReadGameModes(Dictionary<string, object?> switches)
    {
        // A name that does not parse, for instance through wrong letter case, becomes Unknown and
        // is filtered out. Deathmatch true and Team false give Deathmatch alone; Team false on its
        // own gives DefaultGameMode, so the result is never empty. Distinct matters because
        // TryParse also accepts numbers, so two keys can mean one mode.
        gameModes =
        [
            .. switches
                .Keys.Where(name => switches.ExtractOrDefault(name, false))
                .Select(name => Enum.TryParse(name, out GameMode mode) ? mode : GameMode.Unknown)
                .Where(mode => mode is GameMode.Deathmatch or GameMode.Team)
                .Distinct()
                .DefaultIfEmpty(DefaultGameMode),
        ];
    }

    /// <summary>
    /// The groups are read even when isEnabled is false, so a filled list does not tell whether the
    /// multipliers are switched on.
    /// </summary>
    static void ReadPriceMultipliers(JsonPrefs multipliers)
    {
        isPriceMultiplierEnabled = multipliers.ValueBool("isEnabled");
        priceMultipliers = [];
        ServerLists.ReadEach(
            multipliers.ValueObjectList("groups"),
            "a price group",
            group =>
                priceMultipliers.Add(
                    new PriceMultiplier(
                        group.ExtractOrDefault("multiplier", 0),
                        group.ExtractOrDefault("minExperience", 0),
                        group.ExtractOrDefault("maxExperience", 0)
                    )
                )
        );
    }

    static void ReadBonuses(JsonPrefs bonuses)
    {
        var chances = BonusChancesData;
        chances.minPlayersForSpawn = bonuses.ValueInt("minPlayersForBonusesSpawn", chances.minPlayersForSpawn);
        chances.goldChance = bonuses.ValueInt("goldChance", chances.goldChance);
        chances.goldChanceMin = bonuses.ValueInt("goldChanceMin", chances.goldChanceMin);
        chances.silverChance = bonuses.ValueInt("silverChance", chances.silverChance);
        chances.experienceChance = bonuses.ValueInt("experienceChance", chances.experienceChance);
        // Built anew with each load, so absent coefficients go back to 1 and 1 and do not keep
        // earlier values.
        BonusAmountsData = new BonusAmounts(bonuses.ValueObjectList("amountDividers"))
        {
            minRandomCoefficient = bonuses.ValueFloat("silverRandCoeffMin", 1),
            maxRandomCoefficient = bonuses.ValueFloat("silverRandCoeffMax", 1),
        };
    }

    /// <summary>
    /// The table calls this only when the section is present. That matters for refuellingTime,
    /// which does not pass its present value as a fallback.
    /// </summary>
    static void ReadHangar(JsonPrefs hangar)
    {
        hideScoresTillLevel = hangar.ValueInt("hideScoresTillLevel", hideScoresTillLevel);
        refuellingTime = hangar.ValueInt("refuellingTime");
    }

    static void ReadBots(JsonPrefs bots)
    {
        isBotsEnabled = bots.ValueBool("isBotsEnabled");
        botLifetime = bots.ValueInt("botLifetime", 300);
        minBotCount = bots.ValueInt("minBotCount");
        maxBotCount = bots.ValueInt("maxBotCount");
        minBotEngageDelay = bots.ValueInt("minBotEngageDelay");
        maxBotEngageDelay = bots.ValueInt("maxBotEngageDelay");
        targetHumanChance = bots.ValueInt("targetHumanChance");
    }

    /// <summary>
    /// The storage has to be set first, because LoadConsumableInfos takes the consumables out of
    /// it.
    /// </summary>
    static void ReadVehicles(JsonPrefs vehicles)
    {
        vehiclesDataStorage = vehicles.ValueObjectDict("/");
        LoadConsumableInfos();
    }

    /// <summary>
    /// Gets the whole MatchmakerSettings section, although the table checks for its rules, because
    /// specialCountries lies beside them. Without that key the countries of an earlier load stay.
    /// </summary>
    static void ReadMatchmaker(JsonPrefs matchmaker)
    {
        MatchMaker.SetMatchmakerRules(matchmaker.ValueObjectList("rules", null));
        if (matchmaker.Contains("specialCountries"))
            LoadSpecialCountries(matchmaker.ValueObjectList("specialCountries", null));
        else
            Log.Info("There is no special countries section in matchmaker settings");
    }

    static void ReadRelaySettings(JsonPrefs relay)
    {
        // An absent or unknown protocol name fails to parse and leaves the present protocol in
        // place.
        if (Enum.TryParse(relay.ValueString("protocol"), out RelayTransport protocol))
            Multiplayer.Settings.Protocol = protocol;
        // The region is assigned in every case, so a value that is not a string clears an earlier
        // region to null.
        Multiplayer.Settings.FixedRegion = relay.Value("region") as string;
    }
}
