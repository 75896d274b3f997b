/*
 * Turns what the local player does in a battle into JSON events and holds them in order until they
 * are sent. Each public method builds the fields of its own event, and all of them end in Enqueue,
 * which adds the figures common to events, numbers the event and stores the queue. StoreQueue then
 * mirrors the queue to disk through UnsentEvents, or drops the record once the reported end leaves
 * nothing unsent. EndBattle comes through the same Enqueue, so the end is simply the last event.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Backend;

// What happens in a battle. Queueing never sends by itself.
public sealed partial class BattleServer
{
    /// <summary>One JSON text per event, oldest first.</summary>
    readonly List<string> events = [];
    /// <summary>
    /// Id for the next event. CloseBattle sets it back to 0. After events 0, 1 and 2 it is 3, which
    /// StoreQueue passes on as the id of the end kept for an abandoned battle.
    /// </summary>
    int eventsCounter;

    public void StartTimer(int secondsFromStart)
    {
        // StartBattle presets the flag from roomWasFulled, so a battle opened in a full room sends
        // no begin event; its start request already carries timeStarted 0.
        if (isBattleBegin)
            return;
        isBattleBegin = true;
        Enqueue("/battle/begin", new() { ["timeStarted"] = secondsFromStart });
    }

    public void Kill(int victimId, int experience)
    {
        if (!ProfileInfo.IsBattleTutorial)
            Enqueue("/battle/kill", new() { ["victimId"] = victimId, ["experience"] = experience });
    }

    public void AssistKill(int allHealth, int givenAssistDamage, int experience, int victimId)
    {
        if (!ProfileInfo.IsBattleTutorial)
            Enqueue(
                "/battle/assistKill",
                new()
                {
                    ["allHealth"] = allHealth,
                    ["givenAssistDamage"] = givenAssistDamage,
                    ["experience"] = experience,
                    ["victimId"] = victimId,
                }
            );
    }

    public void Death(int killerId) => Enqueue("/battle/death", new() { ["killerId"] = killerId });

    public void UseConsumable(int consumableId) =>
        Enqueue("/battle/useConsumable", new() { ["consumableId"] = consumableId });

    public void BuyRespawnBonus(BonusType type, int gold) =>
        Enqueue("/battle/buyBonus", new() { ["type"] = type, ["price"] = InGold(gold) });

    public void BuyGameProlongation(int gold) =>
        Enqueue(
            "/battle/buyProlongation",
            new() { ["duration"] = GameData.ProlongTimeAddition, ["price"] = InGold(gold) }
        );

    public void BuyHastenRespawn() => Enqueue("/battle/buyHastenRespawn", []);

    /// <summary>The pot may have grown since it was picked up, and the backend pays what it heard last.</summary>
    public void KeepPot(int gold) => TakeItem(BonusType.GoldRush, gold);

    static Dictionary<string, object?> InGold(int gold) =>
        new ProfileInfo.Price(gold, ProfileInfo.PriceCurrency.Gold).ToDictionary();

    void OnItemTaken(BonusTaken taken)
    {
        // The signal may concern another player's pickup, so the taker is compared. KeepPot skips
        // both checks by calling TakeItem directly.
        if (!ProfileInfo.IsBattleTutorial && taken.Taker == BattleController.MyPlayerId)
            TakeItem(taken.Type, taken.Amount);
    }

    void TakeItem(BonusType item, int amount) =>
        Enqueue("/battle/takeItem", new() { ["item"] = item, ["amount"] = amount });

    void Enqueue(string path, Dictionary<string, object?> fields)
    {
        // Writes into the caller's dictionary and replaces equal keys. The text is made at once,
        // so the event keeps the figures of this moment, however late it is sent.
        fields["stats"] = BattleSnapshot.Stats();
        fields["ping"] = Multiplayer.RoundTripMs;
        foreach (var (name, value) in BattleSnapshot.Times())
            fields[name] = value;
        fields["path"] = path;
        fields["eventId"] = eventsCounter++;
        events.Add(fields.ToJsonString());
        StoreQueue();
    }

    /// <summary>While a battle runs its figures grow, so there is always something to keep.</summary>
    void StoreQueue()
    {
        untilStored = StoreSeconds;
        // Until the start is answered a new battle has no id, and its events live in memory only;
        // OnOpened calls this method again once the id is known.
        if (battleId <= 0)
            return;
        if (events.Count > 0 || !IsWaitingForBattleEnd)
            UnsentEvents.Keep(battleId, events, IsWaitingForBattleEnd, eventsCounter);
        else
            UnsentEvents.Forget();
    }
}
