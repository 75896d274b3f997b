/*
 * Fills the static state of ProfileInfo as a whole, either with the fixed values of a fresh
 * profile or from a stored document. LoadProfile unpacks the envelope and passes its contents to
 * ApplyLoadedData, which checks the needed keys before writing anything. It then runs the Load
 * methods in a fixed order, since VIP, vehicles and fuel affect one another, and announces the
 * result at the end. NotifyAboutChanges also serves the partial updates, which bring only some
 * keys.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Signals;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Data;

// The fresh profile, and the stored document that replaces it.
public static partial class ProfileInfo
{
    const int START_MAX_FUEL = 10;
    const int START_FUEL = 10;
    const int START_SILVER = 5000;
    const int START_GOLD = 0;

    /// <summary>Takes the device id stored for the chosen region and starts from a fresh profile.</summary>
    public static IEnumerator Load()
    {
        // Nothing runs until the caller steps through the iterator, and the defaults are set only
        // on the step after this one.
        yield return null;
        if (SettingsStore.Has(DeviceGuidKey))
            appGUID = SettingsStore.GetText(DeviceGuidKey);
        LoadDefaults();
    }

    public static void LoadDefaults()
    {
        Log.Info("Load defaults");
        ratedForBonus = false;
        Gold = START_GOLD;
        Silver = START_SILVER;
        fuel = START_FUEL;
        maxFuel = START_MAX_FUEL;
        // The field is set instead of the property, so no level event is sent. CalcLevel turns 0
        // experience into (log2(0.5) + 1) times 2, which is 0, raised to level 1, with level 2 at
        // 500.
        experience = 0;
        CalcLevel();
        vehicleUpgrades = [];
        CurrentVehicle = GameManager.NEWBIE_VEHICLE_ID;
        doubleExpVehicles = [CurrentVehicle];
        dailyBonusIndex = 0;
        launchesCount = 0;
        nickEntered = false;
        daysInARow = 0;
        lastProfileSaveTimestamp = 0;
        revisions.Clear();
        wholeRevision = 0;
        // Goes through the setter: where this ends VIP, the tank is sized anew, and
        // vehicleUpgrades is already empty, so no owned vehicle keeps it large.
        VipExpirationDate = (int)MiscTools.unixOrigin;
        AvatarOption = 0;
        ControlOption = 0;
        isHideMyFlag = false;
        camToTankDistanceCheckbox = true;
        isSliderControl = true;
        isVoiceDisabled = false;
        GetAccomplishedTutorials([]);
        LoadRoulettParamsFromDict([]);
    }

    /// <summary>Replaces the working copy by a stored profile: {"data", "timestamp", "playerId"}.</summary>
    public static bool LoadProfile(object? profileData)
    {
        if (profileData is not Dictionary<string, object?> profile)
            return Refuse("Can't get profile data for loading!");
        var stored = new JsonPrefs(profile);
        // Only the presence of the three keys is checked here; ApplyLoadedData judges what data
        // holds.
        if (!stored.Contains("data") || !stored.Contains("timestamp") || !stored.Contains("playerId"))
            return Refuse("Can't get 'data', 'timestamp' or 'playerId' from profile data for loading!");
        return ApplyLoadedData(
            stored.ValueObjectDict("data"),
            stored.ValueLong("timestamp"),
            stored.ValueInt("playerId")
        );
    }

    /// <summary>Applies a document whole and announces it, or refuses it and changes nothing.</summary>
    public static bool ApplyLoadedData(Dictionary<string, object?> data, long timestamp, int? playerId = null)
    {
        var document = new JsonPrefs(data);
        // Has to stay ahead of the first write, or a refused document would leave a mixture of two
        // profiles.
        if (FirstUnreadableKey(document) is { } key)
            return Refuse($"Can't read {key} value");

        profileId = playerId ?? profileId;
        NoteWhole(document);
        LoadAccount(document);
        LoadVip(document);
        LoadFuel(document);
        LoadProgress(document);
        LoadOptions(document);
        LoadAwards(document);
        LoadOptionalSections(document);
        // LoadVip has run with the former vehicles still in place; the tank size it may have
        // chosen from them was replaced by LoadFuel.
        GetVehiclesFromDict(document.ValueObjectDict("Veriz"));
        lastProfileSaveTimestamp = timestamp;
        Log.Info($"Profile data loaded, lastProfileSaveTimestamp={timestamp}");
        // Read before NotifyAboutChanges, which asks for the debug panel according to this switch.
        LoadLogSwitch(document, "useDebugPanelForLogging", ref useDebugPanelForLogging);
        LoadLogSwitch(document, "isServerLogsEnabled", ref isServerLogsEnabled);
        LoadAdsAndFlashSale(document);
        GetAccomplishedTutorials(document.ValueObjectDict("CompletedTutorials"));

        NotifyAboutChanges(tanksChanged: true);
        Dispatcher.Send(EventId.ApplyLoadedData, new LoadedProfile(document));
        return true;
    }

    public static void NotifyAboutChanges(bool tanksChanged)
    {
        // Done before the hangar is asked, so the level and its bounds are up to date even when
        // the rest is skipped.
        CalcLevel();
        // Only an answer of false stops the method here; without a handler the result is null and
        // it goes on.
        if (TellHangar?.Invoke() == false)
            return;
        SendMoneyChange();
        if (tanksChanged)
            Dispatcher.Send(EventId.ShopInfoLoadedFromServer, new EventInfo_SimpleEvent());
        if (useDebugPanelForLogging)
        {
            DT.useDebugPanelForLogging = true;
            DebugPanelWanted?.Invoke();
        }
    }

    static bool Refuse(string reason)
    {
        Log.Error(reason);
        return false;
    }

    static string? FirstUnreadableKey(JsonPrefs document)
    {
        string[] needed =
        [
            "Gold",
            "Silver",
            "NickName",
            "Experience",
            "Fuel",
            "MaxFuel",
            "LastVisit",
            "CurrentTank",
            "Veriz",
        ];
        // Gives the first key that fails, or null when all pass. The fallbacks of -1 and the empty
        // name are themselves unacceptable, so a missing key fails like a bad one, while 0 passes.
        // Veriz needs at least one whole number among its keys: 7 beside abc is enough.
        return needed.FirstOrDefault(key =>
            key switch
            {
                "NickName" => document.ValueString(key, "").Length == 0,
                "Fuel" or "LastVisit" => document.ValueDouble(key, -1) < 0,
                "Veriz" => !document.ValueObjectDict(key).Keys.Any(id => int.TryParse(id, out _)),
                _ => document.ValueInt(key, -1) < 0,
            }
        );
    }

    static void LoadAccount(JsonPrefs document)
    {
        // FirstUnreadableKey has already checked this and the other needed keys, so they are read
        // without a fallback.
        Gold = document.ValueInt("Gold");
        Silver = document.ValueInt("Silver");
        // An absent limit means no limit here, whereas ChangeAccount keeps the one in force.
        PlayMoney = document.ValueDouble("PlayMoney", UnlimitedPlayMoney);
        PlayerName = document.ValueString("NickName");
        PlayerEmail = document.ValueString("Email");
        Experience = document.ValueInt("Experience");
        didOfferWallEngagementSend = document.ValueBool("DidOfferWallEngagementSend", didOfferWallEngagementSend);
        CurrentVehicle = document.ValueInt("CurrentTank");
        IsGoldDiscountLimitReached = document.ValueBool("IsGoldDiscountLimitReached");
        IsSilverDiscountLimitReached = document.ValueBool("IsSilverDiscountLimitReached");
        IsVipDiscountLimitReached = document.ValueBool("IsVipDiscountLimitReached");
        EULA = document.ValueBool("EULA");
        isSocialActivated = document.ValueBool("IsSocialActivated");
        nickEntered = document.ValueBool("NickEntered", true);
        nickRejected = document.ValueBool("NickRejected", true);
        unreadMessages = document.ValueInt("UnreadMessages");
    }

    static void LoadVip(JsonPrefs document)
    {
        VipExpirationDate = document.ValueInt("VipExpiration", (int)MiscTools.unixOrigin);
        LastSessionVipStatus = document.ValueBool("LastSessionVipStatus");
        VipSilverRate = document.ValueFloat("VipSilverRate", VipSilverRate);
        VipExpRate = document.ValueFloat("VipExpRate", VipExpRate);
    }

    /// <summary>Comes after VIP, whose end would cut this tank to the size that the former one had.</summary>
    static void LoadFuel(JsonPrefs document)
    {
        // Written to the fields, so that nothing is clamped or announced: a stored 12 in a tank of
        // 10 stays 12 until Fuel or MaxFuel is set.
        fuel = document.ValueDouble("Fuel");
        maxFuel = document.ValueInt("MaxFuel");
        lastVisit = document.ValueDouble("LastVisit");
        isFuelForInviteAvailable = document.ValueBool("IsFuelForInviteAvailable", true);
    }

    static void LoadProgress(JsonPrefs document)
    {
        GetDoubleExpVehiclesList(document.ValueObjectList("DoubleExpTanks"));
        GetSocialActivity(document.ValueObjectList("SocialActivity"));
        savedAchievements = document.ValueObjectDict("Achievements");
        QuestsTold?.Invoke(document.ValueObjectList("Quests"));
        SetGameMode(document);
        BattleStatisticsManager.SetOverallBattleStatsDictionary(document.ValueString("OverallBattleStatisticsJson"));
        launchesCount = document.ValueInt("LaunchesCount", 1);
    }

    static void LoadOptions(JsonPrefs document)
    {
        LoadInitialAcceleration(document);
        isInvert = document.ValueBool("Invert");
        // True here and for the camera distance, as in LoadDefaults, so a document without the key
        // behaves like a fresh profile.
        isSliderControl = document.ValueBool("SliderControl", true);
        isFireOnDoubleTap = document.ValueBool("FireOnDoubleTap");
        isHideMyFlag = document.ValueBool("HideMyFlag");
        isPushForDailyBonus = document.ValueBool("PushForDailyBonus", true);
        isPushForUpgrade = document.ValueBool("PushForUpgrade", true);
        isPushForFuel = document.ValueBool("PushForFuel", true);
        camToTankDistanceCheckbox = document.ValueBool("CamToTankDistanceCheckbox", true);
        isVoiceDisabled = document.ValueBool("VoiceDisabled");
        AvatarOption = document.ValueInt("AvatarOption");
        ControlOption = document.ValueInt("ControlOption");
        lastMapId = document.ValueInt("LastMapId");
        languageIndex = document.ValueInt("LanguageIndex");
        // Undefined means that no language was chosen, so the default one takes its place.
        if (languageIndex == (int)Localizer.LocalizationLanguage.Undefined)
            languageIndex = (int)Localizer.GetDefaultLanguage();
    }

    static void LoadAwards(JsonPrefs document)
    {
        lastLevelUpAward = document.ValueInt("LastLevelUpAward", 1);
        // Stored without ChangeDay, because a whole profile is what that method waits for;
        // IsOutOfStep is not raised here.
        nextDayServerTime = document.ValueDouble("NextDayServerTime");
        dailyBonusIsObtained = document.ValueBool("DailyBonusIsObtained");
        dailyBonusIndex = document.ValueInt("DailyBonusIndex");
        // A document that does not mention the award counts as having received it.
        goldKitAwardIsObtained = document.ValueBool("GoldKitAwardIsObtained", true);
        goldKitAwardVal = document.ValueInt("GoldKitAwardVal");
        daysInARow = document.ValueInt("DaysInARow");
        ratedForBonus = document.ValueBool("RatedForBonus");
        isGameRated = document.ValueBool("IsGameRated");
        LoadKorvixOffers(document);
    }

    static void LoadOptionalSections(JsonPrefs document)
    {
        LoadInventoryAndWheel(document);
        // An absent section keeps what is in memory, even from a profile loaded before, while
        // ClanAppliedTo below is replaced every time.
        if (document.Contains("weeklyAwards"))
            weeklyAwardsDict = document.ValueObjectDict("weeklyAwards");
        if (document.Contains("ClanInfo"))
            clanInfoDict = document.ValueObjectDict("ClanInfo");
        if (document.Contains("DiscountOfferItems"))
            GameData.ReadOffers(document.Section("DiscountOfferItems"));
        ClanAppliedTo = document.ValueString("ClanAppliedTo");
        if (document.Contains(notificationsJsonObjectName))
            notificationsList = document.ValueObjectList(notificationsJsonObjectName);
    }

    static void LoadLogSwitch(JsonPrefs document, string key, ref bool isOn)
    {
        // An absent key leaves the switch alone and logs nothing; a present but unreadable one
        // turns it off.
        if (!document.Contains(key))
            return;
        isOn = document.ValueBool(key, false);
        Log.Info($"{key} set to {isOn}");
    }
}
