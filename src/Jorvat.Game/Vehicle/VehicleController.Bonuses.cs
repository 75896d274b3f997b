/*
 * Applies the bonuses a vehicle picks up and keeps its consumables. The owner changes score and
 * armour, while experience, gold and silver are announced for the main vehicle alone. The gold
 * rush bonus goes further: it can prolong the battle, writes the leader into the room's properties
 * and respawns the vehicle.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Game.Platform;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Vehicle;

public abstract partial class VehicleController
{
    /// <summary>
    /// Filled by InitConsumables when the vehicle becomes the main one; until then GetConsumable
    /// gives null.
    /// </summary>
    readonly Dictionary<int, BattleConsumable> consumables = [];

    public virtual void TakeExperienceBonus(int amount)
    {
        // IsMine also holds for a bot that this client owns, so it scores without an announcement.
        if (IsMine)
            ScoreCounter.ScoreInto(this, amount);
        if (IsMain)
            Dispatcher.Send(EventId.ExperienceAcquired, new ExperienceGain(amount));
    }

    public virtual void TakeGoldBonus(int amount)
    {
        if (IsMain)
            Dispatcher.Send(EventId.GoldAcquired, amount);
    }

    public virtual void TakeSilverBonus(int amount)
    {
        if (IsMain)
            Dispatcher.Send(EventId.SilverAcquired, amount);
    }

    public virtual void TakeHealthBonus()
    {
        if (!IsMine)
            return;
        Armor = MaxArmor;
        PublishHealth();
    }

    /// <summary>Makes its player the gold leader, gives him time to hold out and sends him off to hide.</summary>
    public void TakeGoldRushBonus()
    {
        if (!GameData.IsGoldRushEnabled)
            return;

        // The time left is truncated first: with a minimum of 60, 59.5 left counts as 59 and adds
        // 0.5, while 60.4 adds nothing.
        if (IsMain && GameData.GoldRushMinTime > (int)BattleController.TimeRemaining)
        {
            BattleController.Instance?.ProlongGameForFree(GameData.GoldRushMinTime - BattleController.TimeRemaining);
            TopPanelValues.ShowCriticalTime(false, 0);
        }
        GoldRush.AwardPermission = true;
        Multiplayer.Room?.SetProperty(RoomKeys.GoldLeader, data.playerId);
        // With restoreLife false the vehicle moves but keeps its present armour.
        MakeRespawn(forced: false, restoreLife: false, firstTime: false);
    }

    public BattleConsumable? GetConsumable(int consumableId) => consumables.GetValueOrDefault(consumableId);

    public bool UseConsumable(int consumableId) => Armor > 0 && GetConsumable(consumableId)?.Use() == true;

    void InitConsumables(Dictionary<int, int> inventory)
    {
        foreach (var consumableId in inventory.Keys)
        {
            // Ids without a definition are skipped, so a later lookup of them gives null and
            // UseConsumable returns false.
            if (GameData.consumableInfos.TryGetValue(consumableId, out var definition))
                consumables[consumableId] = new BattleConsumable(this, definition);
        }
    }
}
