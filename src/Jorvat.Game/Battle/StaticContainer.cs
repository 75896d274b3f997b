/*
 * Answers whether two vehicles are on the same side, and credits a collected bonus. The friend
 * checks go by team or by clan, depending on the game mode. TakeBonus passes the bonus to the
 * vehicle through Grant; if a player and not a bot took it, it then reports the pickup to the
 * signal bus and the analytics and shows it on the screen.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Game.Signals;
using Jorvat.Game.Vehicle;
using static Jorvat.Game.Analytics.AnalyticsEnums;

namespace Jorvat.Game.Battle;

/// <summary>Who is on whose side, and what a bonus gives to its taker.</summary>
public static class StaticContainer
{
    public const ShellType DEFAULT_SHELL_TYPE = ShellType.Usual;

    public static ShellType DefaultShellType => DEFAULT_SHELL_TYPE;

    /// <summary>
    /// A mask with one bit set, not a layer number: layer 9 would give 512.
    /// </summary>
    public static int EnemyLayerMask => 1 << BattleController.EnemyLayer;

    public static int ParallelWorldLayer => BattleController.ParallelWorldLayer;

    /// <summary>Team mates or, in a deathmatch, clan mates. Nobody is his own friend.</summary>
    public static bool AreFriends(VehicleController? a, VehicleController? b) =>
        GameData.Mode switch
        {
            GameData.GameMode.Team => a != null && b != null && a != b && a.data.teamId == b.data.teamId,
            GameData.GameMode.Deathmatch => AreClanmates(a, b),
            _ => false,
        };

    /// <summary>
    /// Unlike AreFriends, this counts the own vehicle as a friend. While there is no own vehicle,
    /// the answer is false.
    /// </summary>
    public static bool IsFriendOfMain(VehicleController? vehicle) =>
        vehicle != null && (vehicle == BattleController.MyVehicle || AreFriends(BattleController.MyVehicle, vehicle));

    /// <summary>
    /// The check for an empty name keeps two players without a clan from passing as clan mates.
    /// </summary>
    public static bool AreClanmates(VehicleController? a, VehicleController? b) =>
        a != null
        && b != null
        && a != b
        && !string.IsNullOrEmpty(a.data.clanName)
        && a.data.clanName == b.data.clanName;

    /// <summary>Acts only on the client that owns the vehicle.</summary>
    public static void TakeBonus(VehicleController vehicle, BonusType bonusType, int amount)
    {
        if (!vehicle.IsMine)
            return;

        // Grant does not use the amount for this type, so the total stake only serves the notice
        // below.
        if (bonusType == BonusType.GoldRush)
            amount = GoldRush.TotalStake;
        Grant(vehicle, bonusType, amount);
        // Bots get the bonus itself, but their pickups must not appear in this player's analytics
        // or on his screen.
        if (vehicle.IsBot)
            return;

        ReportPickup(bonusType);
        Notifier.Instance?.ShowBonus(bonusType, amount);
    }

    static void Grant(VehicleController vehicle, BonusType bonusType, int amount)
    {
        // Only silver, gold and experience depend on the amount; fuel counts as one for each
        // pickup. A type without a case grants nothing, yet a player's pickup is still reported
        // and shown.
        switch (bonusType)
        {
            case BonusType.Silver:
                vehicle.TakeSilverBonus(amount);
                break;
            case BonusType.Gold:
                vehicle.TakeGoldBonus(amount);
                break;
            case BonusType.Experience:
                vehicle.TakeExperienceBonus(amount);
                break;
            // A can that the master's bot picks up is not the master's.
            case BonusType.Fuel when !vehicle.IsBot:
                Dispatcher.Send(EventId.FuelAcquired, 1);
                break;
            case BonusType.Health:
                vehicle.TakeHealthBonus();
                break;
            case BonusType.GoldRush:
                vehicle.TakeGoldRushBonus();
                break;
        }
    }

    static void ReportPickup(BonusType bonusType)
    {
        SignalManager.Bus.Fire(new BonusPickedUpSignal(bonusType.ToFriendlyString()));
        // Two events share the category, map and level; the first is labelled with the bonus type,
        // the second with the vehicle.
        var pickup = new AnalyticsEventParameters()
            .SetCategory(Category.PickedUpBonus)
            .SetAction(Subject.MapName, GameManager.CurrentMap)
            .SetValue(ProfileInfo.Level);
        EventAnalyticsWrapper.LogEvent(pickup.SetLabel(Subject.BonusType, bonusType));
        EventAnalyticsWrapper.LogEvent(pickup.SetLabel(Subject.VehicleID, ProfileInfo.CurrentVehicle));
    }
}
