/*
 * Keeps the player's money, fuel and VIP state, and tells the rest of the game of changes through
 * Dispatcher. Spending and earning meet in AddMoney, which sends the new balance. Setting
 * VipExpirationDate decides IsPlayerVip; a change of that sets MaxFuel, which in turn cuts the
 * fuel to the tank. The loading code of this class writes fuel and maxFuel directly, so the limits
 * and events of the properties do not apply there.
 */
using Jorvat.Game.Signals;

namespace Jorvat.Game.Data;

// Money, fuel and VIP.
public static partial class ProfileInfo
{
    const int GoldForFullFuelTankBase = 3;
    const int LargestFuelTank = 20;
    const double UnlimitedPlayMoney = -1;

    static double fuel;
    static int maxFuel;

    public static int Silver { get; private set; }
    public static int Gold { get; private set; }

    /// <summary>What may be spent at the cash desk; negative where the backend sets no limit.</summary>
    public static double PlayMoney { get; private set; } = UnlimitedPlayMoney;
    public static bool IsGoldDiscountLimitReached { get; private set; }
    public static bool IsSilverDiscountLimitReached { get; private set; }
    public static bool IsVipDiscountLimitReached { get; private set; }
    public static Price? SocialActivationReward => GameData.socialActivationReward;

    /// <summary>Fuel in tank units; fractional while the tank refills by time.</summary>
    public static double Fuel
    {
        get => fuel;
        set
        {
            // The tank size must be raised before fuel beyond it is added: 12 units put into a
            // tank of 10 leave 10.
            fuel = WithinTank(value);
            SendFuelUpdated();
        }
    }

    public static int MaxFuel
    {
        get => maxFuel;
        set
        {
            maxFuel = Math.Clamp(value, 1, LargestFuelTank);
            fuel = WithinTank(fuel);
            Dispatcher.Send(EventId.MaxFuelUpdated, maxFuel);
        }
    }

    /// <summary>What the chosen battle costs.</summary>
    public static int FuelRequired { get; set; }

    /// <summary>VIP players and owners of one particular vehicle have a larger tank.</summary>
    public static bool HasExtraCans => IsPlayerVip || vehicleUpgrades.ContainsKey(GameData.EXTRA_FUEL_VEHICLE_ID);
    public static bool IsFullTank => fuel >= maxFuel;
    public static int GoldForFullFuelTank => WithPriceMultiplier(GoldForFullFuelTankBase);

    public static float VipExpRate { get; private set; } = 1.5f;
    public static float VipSilverRate { get; private set; } = 1.2f;
    public static bool LastSessionVipStatus { get; set; }

    public static bool IsPlayerVip
    {
        get;
        set
        {
            if (field == value)
                return;
            // Set before the tank is sized, because HasExtraCans reads this property; a former VIP
            // who owns the extra-fuel vehicle keeps the larger tank.
            field = value;
            Dispatcher.Send(EventId.VipStatusUpdated, value);
            MaxFuel = HasExtraCans ? GameData.MAX_GAME_FUEL_AMOUNT : GameData.STANDART_FUEL_CAN_AMOUNT;
        }
    }

    /// <summary>Unix time at which VIP ends. Nobody is VIP until the server clock is set.</summary>
    public static int VipExpirationDate
    {
        get;
        set
        {
            field = value;
            var now = GameData.CorrectedCurrentTimeStamp;
            // Judged only at this moment: VIP running out later changes nothing until the date or
            // IsPlayerVip is set again.
            IsPlayerVip = now > GameData.GameEpochInUnixTime && now < value;
        }
    }

    public static bool CanBuy(Price price) =>
        price.currency switch
        {
            PriceCurrency.Gold => Gold >= price.value,
            PriceCurrency.Silver => Silver >= price.value,
            _ => false,
        };

    public static bool WriteoffBalance(Price price)
    {
        if (!CanBuy(price))
            return false;
        // Reached only with enough money, so the balance cannot fall below zero here: 100 gold
        // less a price of 30 leaves 70.
        AddMoney(price.currency, -price.value);
        return true;
    }

    public static void ReplenishBalance(Price sum) => AddMoney(sum.currency, sum.value);

    static void AddMoney(PriceCurrency currency, int amount)
    {
        if (currency == PriceCurrency.Gold)
            Gold += amount;
        else if (currency == PriceCurrency.Silver)
            Silver += amount;
        SendMoneyChange();
    }

    static float WithinTank(double amount) => Math.Max(0, Math.Min((float)amount, maxFuel));

    static void SendMoneyChange() => Dispatcher.Send(EventId.ProfileMoneyChange, new Balance(Gold, Silver));

    /// <summary>
    /// Listeners get whole units, cut toward zero: 7.9 is sent as 7.
    /// </summary>
    static void SendFuelUpdated() => Dispatcher.Send(EventId.FuelUpdated, (int)fuel);
}
