/*
 * Applies a partial update of the profile: a key that is present replaces its value, and an absent
 * one leaves it as it was. ApplyProfileChanges first passes the data through TakeNewest, then
 * hands the result to one Change method after another, which write the shared static state of
 * ProfileInfo. NotifyAboutChanges follows once, if an announced key is among the data.
 * Advertising, squads and the game mode are read after that announcement.
 */
namespace Jorvat.Game.Data;

// The "profileChanges" that any answer of the backend may carry.
public static partial class ProfileInfo
{
    static readonly string[] VehicleKeys = ["Veriz", "CurrentTank", "DoubleExpTanks"];

    // A change of any other key is applied quietly.
    static readonly string[] AnnouncedKeys =
    [
        .. VehicleKeys,
        "Gold",
        "Silver",
        "IsGoldDiscountLimitReached",
        "IsSilverDiscountLimitReached",
        "IsVipDiscountLimitReached",
        "NickName",
        "Email",
        "Experience",
        "DidOfferWallEngagementSend",
        "Fuel",
        "MaxFuel",
        "LastVisit",
        "CompletedTutorials",
        BankKitsJsonObjectName,
        "VipExpiration",
        "IsPlayerVip",
        "KorvixOffers",
        "DailyTasks",
        "Quests",
        "UnreadMessages",
        notificationsJsonObjectName,
    ];

    public static void ApplyProfileChanges(Dictionary<string, object?> data)
    {
        data = TakeNewest(data);
        var changes = new JsonPrefs(data);
        ChangeAccount(changes);
        ChangeFuel(changes);
        ChangeProgress(changes);
        ChangeServices(changes);
        ChangeAwards(changes);

        // Comes after the Change methods, so that listeners find money, vehicles and services
        // already renewed. Setters such as Experience and VipExpirationDate may have sent their
        // own events before this.
        if (AnnouncedKeys.Any(data.ContainsKey))
            NotifyAboutChanges(tanksChanged: VehicleKeys.Any(data.ContainsKey));

        LoadAdsAndFlashSale(changes);
        // A null second list tells the handler that the answer had no PlayerPlatoonData, as
        // distinct from an empty list.
        if (changes.Contains("Platoons"))
            SquadsTold?.Invoke(
                changes.ValueObjectList("Platoons"),
                changes.Contains("PlayerPlatoonData")
                    ? changes.ValueObjectList("PlayerPlatoonData/platoonsInfo")
                    : null,
                changes.ValueLong("PlatoonsRevision")
            );
        SetGameMode(changes);
    }

    static void ChangeAccount(JsonPrefs changes)
    {
        // Set without an event; announcing gold and silver together is left to NotifyAboutChanges.
        Gold = Changed(changes, "Gold", Gold);
        Silver = Changed(changes, "Silver", Silver);
        PlayMoney = changes.ValueDouble("PlayMoney", PlayMoney);
        IsGoldDiscountLimitReached = changes.ValueBool("IsGoldDiscountLimitReached", IsGoldDiscountLimitReached);
        IsSilverDiscountLimitReached = changes.ValueBool("IsSilverDiscountLimitReached", IsSilverDiscountLimitReached);
        IsVipDiscountLimitReached = changes.ValueBool("IsVipDiscountLimitReached", IsVipDiscountLimitReached);
        if (changes.Contains("NickName"))
            PlayerName = changes.ValueString("NickName", PlayerName);
        PlayerEmail = changes.ValueString("Email", PlayerEmail);
        // The setter recalculates the level and the price group, so it is run only when the answer
        // brings experience.
        if (changes.Contains("Experience"))
            Experience = changes.ValueInt("Experience", Experience);
        if (changes.Contains("DidOfferWallEngagementSend"))
        {
            didOfferWallEngagementSend = changes.ValueBool("DidOfferWallEngagementSend", didOfferWallEngagementSend);
            DT.Log("2 {0}", didOfferWallEngagementSend);
        }
    }

    static void ChangeFuel(JsonPrefs changes)
    {
        if (changes.Contains("Fuel"))
        {
            // Written past the Fuel property, which would cut it to the old tank, as MaxFuel is
            // read only below: with a tank of 10, an answer of Fuel 15 and MaxFuel 20 would end at
            // 10.
            fuel = changes.ValueDouble("Fuel", fuel);
            SendFuelUpdated();
        }
        maxFuel = changes.ValueInt("MaxFuel", maxFuel);
        if (changes.Contains("LastVisit"))
        {
            lastVisit = changes.ValueDouble("LastVisit", lastVisit);
            // Raised once fuel, tank size and visit time have all been renewed.
            FuelDated?.Invoke();
        }
        if (changes.Contains("IsFuelForInviteAvailable"))
            ChangeFuelForInvite(changes.ValueBool("IsFuelForInviteAvailable", true));
    }

    static void ChangeFuelForInvite(bool isAvailable)
    {
        if (isAvailable == isFuelForInviteAvailable)
            return;
        isFuelForInviteAvailable = isAvailable;
        // With nobody subscribed, the method ends here and FriendInviteSuccess is not sent either.
        if (FuelForInviteChanged is not { } handlers)
            return;
        handlers();
        if (!isAvailable)
            Dispatcher.Send(EventId.FriendInviteSuccess);
    }

    static void ChangeProgress(JsonPrefs changes)
    {
        CurrentVehicle = changes.ValueInt("CurrentTank", CurrentVehicle);
        if (changes.Contains("DoubleExpTanks"))
            GetDoubleExpVehiclesList(changes.ValueObjectList("DoubleExpTanks"));
        if (changes.Contains("CompletedTutorials"))
            GetAccomplishedTutorials(changes.ValueObjectDict("CompletedTutorials"));
        LoadInitialAcceleration(changes);
        if (changes.Contains("Veriz"))
            GetVehiclesFromDict(changes.ValueObjectDict("Veriz"));
    }

    static void ChangeServices(JsonPrefs changes)
    {
        if (changes.Contains("VipExpiration"))
            VipExpirationDate = changes.ValueInt("VipExpiration");
        // Comes after the date, which sets IsPlayerVip by the clock, so an explicit flag has the
        // last word. Without the key the property is set to itself and its setter does nothing.
        IsPlayerVip = Changed(changes, "IsPlayerVip", IsPlayerVip);
        if (changes.Contains("KorvixOffers"))
            LoadKorvixOffers(changes);
        LoadInventoryAndWheel(changes);
        if (changes.Contains("DailyTasks") || changes.Contains("Quests"))
            QuestsTold?.Invoke(changes.ValueObjectList("Quests"));
        unreadMessages = Changed(changes, "UnreadMessages", unreadMessages);
        if (changes.Contains(notificationsJsonObjectName))
            notificationsList = changes.ValueObjectList(notificationsJsonObjectName);
        if (changes.Contains("NickEntered"))
        {
            nickEntered = changes.ValueBool("NickEntered");
            NickEnteredChanged?.Invoke();
        }
        nickRejected = Changed(changes, "NickRejected", nickRejected);
    }

    static void ChangeAwards(JsonPrefs changes)
    {
        daysInARow = Changed(changes, "DaysInARow", daysInARow);
        ratedForBonus = Changed(changes, "RatedForBonus", ratedForBonus);
        isGameRated = Changed(changes, "IsGameRated", isGameRated);
        if (changes.Contains("NextDayServerTime"))
            ChangeDay(changes.ValueDouble("NextDayServerTime"));
        dailyBonusIsObtained = Changed(changes, "DailyBonusIsObtained", dailyBonusIsObtained);
        goldKitAwardIsObtained = Changed(changes, "GoldKitAwardIsObtained", goldKitAwardIsObtained);
        goldKitAwardVal = Changed(changes, "GoldKitAwardVal", goldKitAwardVal);
        // Falls back on 1, as LoadAwards does, where the other numbers fall back on 0.
        lastLevelUpAward = Changed(changes, "LastLevelUpAward", lastLevelUpAward, unreadable: 1);
    }

    /// <summary>A day may begin on the backend before it does here. Only a whole profile brings all that is new in it.</summary>
    static void ChangeDay(double nextDay)
    {
        // Compared before the new time is stored. Once true the flag stays true here: from 1000,
        // an answer of 2000 raises it, and a second 2000 does not lower it.
        IsOutOfStep |= nextDay > nextDayServerTime;
        nextDayServerTime = nextDay;
    }

    /// <summary>
    /// An absent key keeps the current value, but one present with an unreadable value gives the
    /// fallback: with 50 gold, no Gold key leaves 50 and an unreadable one gives 0.
    /// </summary>
    static int Changed(JsonPrefs changes, string key, int current, int unreadable = 0) =>
        changes.Contains(key) ? changes.ValueInt(key, unreadable) : current;

    static bool Changed(JsonPrefs changes, string key, bool current) =>
        changes.Contains(key) ? changes.ValueBool(key, false) : current;
}
