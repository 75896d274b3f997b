/*
 * Fills one dictionary of client keys from a player's state, the tuning and a given moment. Whole
 * lays down the stored ClientData, lets Changes write every part of the profile, adds or replaces
 * the keys that only a whole profile carries, and wraps the result with the player's id and save
 * time. Changes sends each named part through Write, then adds the revision and any flash sale.
 * The keys are shared by these methods and not emptied between calls, and a later write replaces
 * an earlier one under the same key.
 */
using Jorvat.Server.Clans;
using Jorvat.Server.Economy;
using Jorvat.Server.Tuning;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Players;

/// <summary>Writes a player in the form that the client reads: as a whole profile, or as changes to one.</summary>
sealed class ProfileWriter(PlayerState player, GameTuning tuning, Moment now, long revision)
{
    readonly Dictionary<string, object?> keys = [];
    readonly DailyOffers offers = new(player, tuning, now);

    public object Whole(ClanRecord? clan, string? clanAppliedTo, int unreadAnswers)
    {
        // ClientData goes in first so that the server's own values win: a stored "Gold" would be
        // replaced by player.Gold when the Money part is written. Copied last, it would override
        // them instead.
        foreach (var (key, value) in player.ClientData)
            keys[key] = value;

        // They come with the start's options too, but a running game needs each day's own.
        keys["DiscountOfferItems"] = offers.Announce();
        // The result can be ignored, since Changes returns this same dictionary. It has to run
        // before the wheel's key is set below, because the Wheel part writes that key without the
        // spin owed.
        Changes(ProfileParts.All);

        // A client that left before it collected its prize gets that spin back, and rolls the same sector.
        keys["WheelOfFortune"] = WheelState(spinsOwed: player.WheelPrizeWaits ? 1 : 0);
        // A player without a clan gets an empty object here, not null.
        keys["ClanInfo"] = clan ?? new object();
        keys["ClanAppliedTo"] = clanAppliedTo ?? "";
        keys["UnreadMessages"] = unreadAnswers;
        // The key is left out when there is nothing to tell. The groups are gathered at once, so
        // emptying UntoldPrizes later does not empty the answer, but the inner entries are only
        // made when the answer is read.
        if (player.UntoldPrizes.Count > 0)
            keys["weeklyAwards"] = player
                .UntoldPrizes.GroupBy(prize => prize.Area)
                .ToDictionary(
                    area => area.Key,
                    area =>
                        area.Select(prize => new
                        {
                            prize.Place,
                            prize.Name,
                            prize.Price,
                        })
                );
        keys["EULA"] = player.AcceptedAgreement;
        keys["IsSocialActivated"] = player.IsSocialActivated;
        keys["SocialActivity"] = player.SocialActivity;
        keys["DailyBonusIndex"] = player.DailyBonusIndex;
        keys["VipExpRate"] = tuning.Options.ProfileInfo.VipExpRate;
        keys["VipSilverRate"] = tuning.Options.ProfileInfo.VipSilverRate;
        keys["Kits"] = new KitShelf(player, tuning.Store, now).ToWire(tuning.Wording);
        // Timestamp is when the player was saved, not the moment that the writer was given.
        return new
        {
            Data = keys,
            Timestamp = player.SavedAt,
            PlayerId = player.Id,
        };
    }

    public Dictionary<string, object?> Changes(ProfileParts parts)
    {
        // Money | Fuel is 1 + 4 = 5, which contains the bits of just those two parts. None is
        // contained in any value and All only in All itself, but Write has no case for either, so
        // they add nothing.
        foreach (var part in Enum.GetValues<ProfileParts>())
            if (parts.HasFlag(part))
                Write(part);

        // Goes out even when no part is named.
        keys["Revision"] = revision;
        // Changes that leave the sale out end it on the client.
        if (offers.FlashSale is { } sale)
            keys["FlashSale"] = sale;
        return keys;
    }

    /// <summary>
    /// A part without a case is passed over without an error, so a new member of ProfileParts needs
    /// one here before its keys can reach the client.
    /// </summary>
    void Write(ProfileParts part)
    {
        switch (part)
        {
            case ProfileParts.Money:
                keys["Gold"] = player.Gold;
                keys["Silver"] = player.Silver;
                // The key is absent, not zero, when Left returns null.
                if (PlayMoney.Left(player, tuning.Store, now) is { } playMoney)
                    keys["PlayMoney"] = playMoney;
                break;
            case ProfileParts.Experience:
                keys["Experience"] = player.Experience;
                break;
            case ProfileParts.Fuel:
                keys["Fuel"] = player.Fuel;
                keys["MaxFuel"] = player.MaxFuel(now);
                // FuelledAt is the moment up to which Upkeep.CatchUp has credited fuel, so it
                // belongs with the Fuel value beside it.
                keys["LastVisit"] = player.FuelledAt;
                keys["IsFuelForInviteAvailable"] = !player.Today.InviteFuelTaken;
                break;
            case ProfileParts.Vehicles:
                keys["Veriz"] = player.Vehicles;
                keys["DoubleExpTanks"] = player.Today.DoubleExperience;
                break;
            case ProfileParts.CurrentVehicle:
                keys["CurrentTank"] = player.CurrentVehicle;
                break;
            case ProfileParts.Consumables:
                // The id is both key and field: three pieces of consumable 7 become 7: { Id = 7,
                // Count = 3 }.
                keys["Consumables"] = player.Consumables.ToDictionary(
                    stock => stock.Key,
                    stock => new { Id = stock.Key, Count = stock.Value }
                );
                break;
            case ProfileParts.Name:
                keys["NickName"] = player.NickName;
                keys["NickEntered"] = player.NickEntered;
                keys["NickRejected"] = player.NickRejected;
                break;
            case ProfileParts.Account:
                keys["Email"] = player.Email;
                keys["IsGameRated"] = player.IsGameRated;
                keys["RatedForBonus"] = player.RatedForBonus;
                break;
            case ProfileParts.GameOffers:
                keys["KorvixOffers"] = player.GameOffers.ToDictionary(
                    offer => offer.Key,
                    offer => new { Status = offer.Value }
                );
                break;
            case ProfileParts.Store:
                keys["VipExpiration"] = player.VipUntil;
                keys["IsGoldDiscountLimitReached"] = offers.IsUsedUp(ProductKind.Gold);
                keys["IsSilverDiscountLimitReached"] = offers.IsUsedUp(ProductKind.Silver);
                keys["IsVipDiscountLimitReached"] = offers.IsUsedUp(ProductKind.Vip);
                break;
            case ProfileParts.Day:
                // Upkeep.CatchUp must have run for this moment first. It replaces player.Today on
                // a new day, and without it the old day's quests would go out beside the new day's
                // end.
                keys["NextDayServerTime"] = now.NextDay;
                keys["DailyBonusIsObtained"] = player.Today.BonusTaken;
                keys["DaysInARow"] = player.DaysInARow;
                keys["Quests"] = player.Today.Quests;
                break;
            case ProfileParts.Awards:
                keys["LastLevelUpAward"] = player.LastLevelUpAward;
                // Both keys follow from one number: 50 gold waiting gives false and 50, none
                // waiting gives true and 0.
                keys["GoldKitAwardIsObtained"] = player.GoldKitWaiting == 0;
                keys["GoldKitAwardVal"] = player.GoldKitWaiting;
                break;
            case ProfileParts.Wheel:
                keys["WheelOfFortune"] = WheelState();
                break;
            case ProfileParts.Adverts:
                // Without a battle the pattern does not match, so Show is false for the screen
                // after it.
                keys["Ads"] = new
                {
                    AfterBattleScreen = new { Show = player.Battle is { CanBeDoubled: true } },
                    DeliveryScreen = new { Show = true, TimeToShow = tuning.Store.AdvertDeliverySeconds },
                };
                break;
            case ProfileParts.Notifications:
                keys["Notifications"] = tuning
                    .Notifications.Where(note => note.IsDueFor(player))
                    .Select(note => note.ToWire(player, tuning.Wording))
                    .ToList();
                break;
        }
    }

    /// <summary>
    /// With 3 attempts a day and 2 spins made, 1 is left, or 2 if a spin is owed. A wait that has
    /// run out is sent as the current whole second, so Timeout never lies further in the past than
    /// that.
    /// </summary>
    object WheelState(int spinsOwed = 0) =>
        new
        {
            Attempts = tuning.Options.WheelOfFortune.Attempts - player.Today.Spins + spinsOwed,
            Sector = player.WheelSector,
            Timeout = Math.Max(player.Today.NextSpin, (long)now.Stamp),
        };
}
