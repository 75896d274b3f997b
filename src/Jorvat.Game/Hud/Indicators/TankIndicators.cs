/*
 * Keeps one plate per player id in a dictionary that the static methods reach through the single
 * instance set in OnCreated; before that they do nothing or return null. AddIndicator leaves a new
 * plate hidden, and the ShowEnemy and HideEnemy events then switch it. The other listeners look a
 * plate up by player id and skip players who have none. The gold rush award and its leader's id
 * are stored here and not on a plate, and ShowAward writes the award to the leader's plate.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Signals;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Hud;

/// <summary>Makes and removes the plates over the other vehicles, and passes the battle's events on to them.</summary>
public sealed class TankIndicators : Component
{
    public required Template<TankIndicator> tankIndicatorTemplate;

    static TankIndicators? instance => Sole<TankIndicators>.Instance;
    readonly Dictionary<int, TankIndicator> indicators = new(10);
    readonly PlateSpacing spacing = new();
    int goldRushAward;
    int goldLeaderId;

    public static TankIndicator? GetIndicator(int playerId) => instance?.indicators.GetValueOrDefault(playerId);

    /// <summary>A plate that the player already has is replaced.</summary>
    public static TankIndicator? AddIndicator(VehicleController vehicle)
    {
        if (instance is null)
            return null;
        // Without this the dictionary would lose the older plate while its scene object stayed in
        // the HUD.
        RemoveIndicator(vehicle.data.playerId);
        var plate = instance.indicators[vehicle.data.playerId] = instance.tankIndicatorTemplate.Draft();
        plate.Vehicle = vehicle;
        plate.SceneObject.Name = vehicle.data.playerName;
        plate.SceneObject.Spawn(instance.SceneObject);
        plate.progressBar.Percentage = 1;
        plate.Hidden = true;
        return plate;
    }

    public static void RemoveIndicator(int playerId)
    {
        if (instance is not null && instance.indicators.Remove(playerId, out var plate))
            plate.SceneObject.Destroy();
    }

    public static void SetGoldRushAward(int award)
    {
        instance?.goldRushAward = award;
        instance?.ShowAward();
    }

    public static void SetGoldRushLeader(int newLeaderId)
    {
        if (instance is null)
            return;
        // The old leader's plate is cleared before the id changes, as ShowAward writes only to the
        // current leader. With an award of 50 and the lead going from player 3 to 7, plate 3 gets
        // 0 and plate 7 gets 50.
        GetIndicator(instance.goldLeaderId)?.Award = 0;
        instance.goldLeaderId = newLeaderId;
        instance.ShowAward();
    }

    protected override void OnCreated()
    {
        Sole<TankIndicators>.Instance = this;
        this.Listen(EventId.MainTankAppeared, ShowAward);
        this.Listen<DamageTaken>(EventId.TankTakesDamage, OnTankTakesDamage);
        this.Listen(
            EventId.TankHealthChanged,
            (ArmorLeft left) => GetIndicator(left.Player)?.RedrawHealthBar(left.Armor)
        );
        this.Listen(EventId.HideEnemy, (int player) => GetIndicator(player)?.Hidden = true);
        this.Listen(EventId.ShowEnemy, (int player) => GetIndicator(player)?.Hidden = false);
        this.OnChatCommand(command => ShownHuman(command.PlayerId)?.SetupChatMessage(command));
        this.Listen(
            EventId.ConsumableUsed,
            (SupplyUse use) => ShownHuman(use.Player)?.SetupUsedConsumable(new(use.Player, use.ConsumableId, Time.Real))
        );
    }

    protected override void OnLateFrame() => spacing.Arrange(indicators);

    /// <summary>
    /// Gives null for a hidden plate or a bot, so a chat message or a used consumable is then
    /// dropped and not kept until the plate shows.
    /// </summary>
    static TankIndicator? ShownHuman(int playerId) =>
        GetIndicator(playerId) is { Hidden: false, Vehicle.IsBot: false } plate ? plate : null;

    static void OnTankTakesDamage(DamageTaken hit)
    {
        if (hit.Attacker == BattleController.MyPlayerId)
            GetIndicator(hit.Victim)?.AnimateLblPopupDamage(hit.Damage, hit.Point);
    }

    void ShowAward() => GetIndicator(goldLeaderId)?.Award = goldRushAward;
}
