/*
 * Reads the option sections about the shop, adverts, push messages, social features, chat and
 * squads into shared static state. LoadServerOptions calls the readers with their section, or with
 * the list itself for products and daily bonuses. The catalogue and the other filled collections
 * are emptied or replaced first, while many single values fall back to their present ones. Steps
 * that need the finished data, such as BankData.Init, follow the reading.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Economy;
using Jorvat.Game.Squads;

namespace Jorvat.Game.Data;

// The sections of the server options that belong to the store, the adverts and the community.
public sealed partial class GameData
{
    const string OldVideoAdsKey = "EngineAds";

    static readonly string[] VipProductIds = ["korvix.1_vip", "korvix.3_vip", "korvix.7_vip", "korvix.30_vip"];
    static readonly string[] AdsServiceKeys = [OldVideoAdsKey, VideoAdsService.Key, "Mediation"];

    static void ReadVipRenewal(JsonPrefs renewal)
    {
        vipRenewalOffer.Clear();
        // Each of the four ids gets an entry, 0 when the server names none, so a missing id cannot
        // keep an earlier value.
        foreach (var id in VipProductIds)
            vipRenewalOffer[id] = renewal.ValueInt($"items/{id}", 0);
    }

    static void ReadVipRates(JsonPrefs rates)
    {
        VipExpRate = rates.ValueFloat("vipExpRate", VipExpRate);
        VipSilverRate = rates.ValueFloat("vipSilverRate", VipSilverRate);
    }

    static void ReadProducts(List<object?> products)
    {
        productCatalog.Clear();
        DonateCatalogStorage = products;
        ServerLists.ReadEach(
            products,
            "a product",
            node =>
            {
                var product = new KorvixProduct(new JsonPrefs(node));
                // Checked before the Add, so that a product without an id never enters the
                // catalogue under an empty key.
                ArgumentException.ThrowIfNullOrEmpty(product.ID, "id");
                productCatalog.Add(product.ID, product);
            }
        );
        BankData.Init();
    }

    /// <summary>
    /// The lists fall back to null and not to their present values, so offers of an earlier load do
    /// not linger. isNewYear must be set before PrepareNewYearResources, which returns at once when
    /// it is false.
    /// </summary>
    public static void ReadOffers(JsonPrefs offers)
    {
        bankOffersList = offers.ValueObjectList("BankOffers", null);
        vehicleOffersList = offers.ValueObjectList("TankOffers", null);
        decalOffersList = offers.ValueObjectList("DecalOffers", null);
        patternOffersList = offers.ValueObjectList("PatternOffers", null);
        vipsOffersList = offers.ValueObjectList("VIPOffers", null);
        isBlackFriday = offers.ValueBool("isBlackFriday");
        isNewYear = offers.ValueBool("isNewYear");
        PrepareNewYearResources();
    }

    static void ReadKits(JsonPrefs kits) =>
        newbieKitsAfterBattleShowingRate = kits.ValueInt("kitsAfterBattleShowingRate");

    static void ReadDailyBonuses(List<object?> days)
    {
        DailyBonus.dailyBonusesDict = [];
        ServerLists.ReadEach(
            days,
            "a daily bonus",
            node =>
            {
                var day = new JsonPrefs(node);
                DailyBonus.dailyBonusesDict.Add(
                    day.ValueInt("day"),
                    ProfileInfo.Price.FromDictionary(day.ValueObjectDict("price"))
                );
            }
        );
        // Counts the days that were stored, not the length of the list received, so it has to
        // follow the loop.
        ProfileInfo.dailyBonusDaysCount = DailyBonus.dailyBonusesDict.Count;
    }

    static void ReadWheel(JsonPrefs wheel)
    {
        roulettItems = [];
        ServerLists.ReadEach(
            wheel.ValueObjectList("sectors"),
            "a wheel sector",
            sector => roulettItems.Add(new RoulettItemInfo(sector))
        );
        roulettAttemptsCount = wheel.ValueInt("attempts", roulettAttemptsCount);
    }

    static void ReadGameOffers(JsonPrefs offers)
    {
        gamesOffers.Clear();
        // Games come as a dictionary by id and not as a list, so each is wrapped in TryRead here.
        // An offer that is not an object is passed on as null.
        foreach (var (id, offer) in offers.ValueObjectDict("games"))
            ServerLists.TryRead(
                "a game offer",
                () => gamesOffers.Add(GameOffer.fromDictionary(id, offer as Dictionary<string, object?>))
            );
    }

    static void ReadAds(JsonPrefs ads)
    {
        // Settings under the old key go to the service that VideoAdsService.Key names. If both
        // keys are present it is set up twice, the second time from the new key, because the old
        // one stands first in AdsServiceKeys.
        foreach (var key in AdsServiceKeys.Where(ads.Contains))
            ThirdPartyAdsManager.SetupService(
                key == OldVideoAdsKey ? VideoAdsService.Key : key,
                ads.ValueObjectDict(key)
            );
        // True when none of the three keys is present. The AdsServices section is optional and its
        // reader still runs without it, so that case counts too.
        adsFree = !AdsServiceKeys.Any(ads.Contains);
    }

    /// <summary>
    /// The record is replaced as a whole. Its strings are passed by position, so two swapped lines
    /// would still compile; iOS comes before Android for the engagement id.
    /// </summary>
    static void ReadOfferWall(JsonPrefs wall) =>
        offerWall = new OfferWallSettings(
            ExpectedText(wall, "androidSdkKey", offerWall.AndroidSdkKey),
            ExpectedText(wall, "androidGcmSenderId", offerWall.AndroidGcmSenderId),
            ExpectedText(wall, "iosSdkKey", offerWall.IosSdkKey),
            ExpectedText(wall, "iosEngagementId", offerWall.IosEngagementId),
            ExpectedText(wall, "androidEngagementId", offerWall.AndroidEngagementId),
            wall.ValueInt("engagementLevel", offerWall.EngagementLevel)
        );

    static void ReadPushService(JsonPrefs push)
    {
        pushServiceAppCode = ExpectedText(push, "appCode", pushServiceAppCode);
        pushServiceFCMSenderId = ExpectedText(push, "gcmId", pushServiceFCMSenderId);
        pushServiceApiToken = ExpectedText(push, "authToken", pushServiceApiToken);
    }

    /// <summary>
    /// A missing key is logged as information only, and the present value stays.
    /// </summary>
    static string ExpectedText(JsonPrefs section, string key, string current)
    {
        if (!section.Contains(key))
            Log.Info($"There is no '{key}' in options from server");
        return section.ValueString(key, current);
    }

    static void ReadSocialSettings(JsonPrefs social)
    {
        socialPrices = social.ValueObjectDict("prices");
        socialGroups = social.ValueObjectDict("groups");
        vkImagesAchievements = social.ValueObjectDict("vkImages/achievements");
        vkImagesLevels = social.ValueObjectList("vkImages/levels");
    }

    static void ReadTournament(JsonPrefs awards)
    {
        tournamentAwardsJSONPrefs = awards;
        weeklyTournamentEndTime = awards.ValueLong("endTime");
    }

    static void ReadChat(JsonPrefs chat)
    {
        chatMinAccessLevel = chat.ValueInt("minAccessLevel", chatMinAccessLevel);
        chatMinComplainLevel = chat.ValueInt("minComplainLevel", chatMinComplainLevel);
        chatIsComplaintsEnabled = chat.ValueBool("isComplaintsEnabled", chatIsComplaintsEnabled);
        chatModeratorAvailableBanTime = chat.ValueInt("moderatorAvailableBanTime", chatModeratorAvailableBanTime);
    }

    static void ReadSquads(JsonPrefs squads)
    {
        // Without isOnlyFriends the section is passed over and the earlier squad settings stay;
        // with it, they are replaced as a whole.
        if (squads.Contains("isOnlyFriends"))
            SquadSettings = new SquadFacade.SquadParameters(squads.ValueObjectDict("/"));
    }
}
