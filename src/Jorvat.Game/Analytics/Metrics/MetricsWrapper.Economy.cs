/*
 * Turns reward and purchase signals into metrics events. Each handler starts an event with a path
 * of levels, adds details such as price, unit or discount, and finishes with Send. Rewards go
 * under Reward_V02 and purchases under BuyInGame_V02; Bought, ReportService and ReportModule hold
 * the shapes that several purchases share.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Signals;
using Level1 = Jorvat.Game.Analytics.ParameterLevel1;

namespace Jorvat.Game.Analytics;

// The reports on rewards, and on what is bought for the game's own money.
public sealed partial class MetricsWrapper
{
    /// <summary>
    /// One bonus gives two events: the day as progress, such as "Day 3", and the price as a reward.
    /// </summary>
    static void OnDailyBonusTaken(DailyBonusTakenSignal signal)
    {
        Event(Events.Completion_V02, Level1.Calendar, $"Day {signal.Day}").AddLevel().Send();
        Event(Events.Reward_V02, Level1.DailyBonus).BeginRewardTypeValue(signal.Price).AddLevel().Send();
    }

    static void OnFortuneWheelRolled(FortuneWheelRolledSignal signal)
    {
        // Sectors count from 1 and the list from 0, so sector 1 is element 0. Sector 0 or one past
        // the end finds nothing and ends in the warning instead of an exception.
        if (GameData.roulettItems.ElementAtOrDefault(signal.SectorId - 1) is { } sector)
            Event(Events.Reward_V02, Level1.FortuneWheel).BeginRewardTypeValue(sector.entity).AddLevel().Send();
        else
            Log.Warning($"The wheel has no sector {signal.SectorId}, so its event is dropped.");
    }

    static void OnTournamentRewardTaken(TournamentRewardTakenSignal signal) =>
        Event(Events.Reward_V02, Level1.Tournament, signal.AreaName)
            .BeginRewardTypeValue(signal.Award)
            .AddLevel()
            .Send();

    static void OnConsumableBought(ConsumableBoughtSignal signal) =>
        Bought(Level1.Consumable, signal).WithLevel().Send();

    static void OnCamouflageBought(CamouflageBoughtSignal signal) =>
        Bought(Level1.Camouflage, signal).WithLevel().WithUnit().WithSale(signal.DiscountValue).Send();

    static void OnStickerBought(DecalBoughtSignal signal) =>
        Bought(Level1.Sticker, signal).WithLevel().WithUnit().WithSale(signal.DiscountValue).Send();

    /// <summary>
    /// Does not use Bought, because its text reads "Unit ID: 12" where Bought would write "Unit:
    /// 12".
    /// </summary>
    static void OnVehicleBought(VehicleBoughtSignal signal) =>
        Event(Events.BuyInGame_V02, Level1.Unit, $"Unit ID: {signal.ProductId}")
            .WithLevel()
            .WithSale(signal.DiscountValue)
            .Send();

    static void OnModuleBought(ModuleBoughtSignal signal) => ReportModule(Level1.Module, signal);

    static void OnModuleDeliveryBought(ModuleDeliveredSignal signal) => ReportModule(Level1.ModuleDelivery, signal);

    static void OnFuelBought() => ReportService(Level1.Fuel);

    static void OnGameProlongationBought() => ReportService(Level1.GameProlongation);

    static void OnNickNameChangingBought() => ReportService(Level1.NicknameChanging);

    static void OnRespawnBonusBought(RespawnBonusBoughtSignal signal) =>
        ReportService(Level1.RespawnBonus, signal.BonusType);

    static void OnRespawnHastenBought() => ReportService(Level1.RespawnHasten);

    /// <summary>
    /// The kind appears twice, as a level of the path and inside the text: Consumable with product
    /// 5 gives "Consumable: 5".
    /// </summary>
    static ReportEventData Bought(Level1 kind, ProductBoughtSignal signal) =>
        Event(Events.BuyInGame_V02, kind, $"{kind}: {signal.ProductId}");

    static void ReportService(params object?[] path) => Event(Events.BuyInGame_V02, path).AddLevel().Send();

    /// <summary>
    /// Serves purchases and deliveries, since a ModuleDeliveredSignal is accepted as a
    /// ModuleBoughtSignal. The text between Begin and End is the module's upgrade level; End comes
    /// before WithLevel, which keeps the two levels apart.
    /// </summary>
    static void ReportModule(Level1 kind, ModuleBoughtSignal signal) =>
        Event(Events.BuyInGame_V02, kind, signal.ModuleType)
            .WithUnit()
            .Begin(ParameterLevel3.Upgrade)
            .Add($"level: {signal.UpgradeLevel}")
            .End()
            .WithLevel()
            .Send();
}
