using Jorvat.Server.Calls;
using Jorvat.Server.Players;
using Jorvat.Server.Tuning;

namespace Jorvat.Server.Battles;

/// <summary>
/// Applies a battle's reports, each once. The fight runs on the clients, so the server has to believe them, but only
/// as far as the player's <see cref="Allowance"/> goes.
/// </summary>
sealed class Referee(Call call, BattleRecord battle)
{
    const int MaxEvents = 2000;

    /// <summary>More than any one report can be worth, and little enough that no sum overflows.</summary>
    const int MaxAmount = 100_000;

    // In gold, as in the client. A price doubles with each purchase in the battle.
    const int MaxPot = 90;
    const int FirstProlongationPrice = 4;
    const int FirstBonusPrice = 1;

    static readonly string[] CountedPickups = ["Boost", "Reload", "Attack", "Health", "Landmine", "MissileShell"];

    PlayerState Player => call.Player;
    ServerOptions.GameRules Rules => call.Tuning.Options.GameData;

    public void Apply(BattleEvent report)
    {
        var hasRoom = battle.AppliedEvents.Count < MaxEvents || report.Path == BattleEvent.End;
        if (battle.Outcome != null || !hasRoom || !battle.AppliedEvents.Add(report.EventId))
            return;

        if (report.Stats is { Odometer: >= 0 and < int.MaxValue })
            battle.Counters = report.Stats;
        Count(report);
        AdvanceQuest();
        if (report.Path == BattleEvent.End)
            BattleSettlement.Close(call, battle, report);
    }

    void Count(BattleEvent report)
    {
        switch (report.Path)
        {
            case "/battle/kill":
                CountKill(report);
                break;
            case "/battle/assistKill":
                battle.Assists++;
                battle.Silver += Plausible(PayForAssist(report));
                GainExperience((int)MathF.Round(report.Experience * Rules.PercentageExpForAssist));
                break;
            case "/battle/death":
                battle.Deaths++;
                battle.KillsInARow = 0;
                battle.CarriedPot = 0;
                battle.LastKiller = report.KillerId;
                break;
            case "/battle/takeItem":
                TakeItem(report);
                break;
            case BattleEvent.End when report.IsProperBattleEnd > 0:
                GainGold(battle.CarriedPot);
                break;
            case "/battle/useConsumable" when !battle.IsTutorial && Player.Consumables.ContainsKey(report.ConsumableId):
                Player.AddConsumable(report.ConsumableId, -1);
                break;
            case "/battle/buyBonus":
                Charge(Doubled(FirstBonusPrice, battle.BonusesBought++));
                break;
            case "/battle/buyProlongation":
                Charge(Doubled(FirstProlongationPrice, battle.Prolongations++));
                break;
            case "/battle/buyHastenRespawn"
                when !battle.IsVip && !(Rules.IsFreeSandboxRespawn && Player.Level <= Rules.PlayerSandboxLevel):
                Charge(Rules.HastenPrice);
                break;
        }
    }

    /// <summary>A kill's pay, by the share of the victim's armour. The killer has his in full all the same.</summary>
    int PayForAssist(BattleEvent report)
    {
        var pay = call.Tuning.Battles.Pay;
        var share = Math.Clamp(report.GivenAssistDamage / Math.Max(report.AllHealth, 1.0), 0, 1);
        return (int)(share * pay.SilverPerKill * pay.ScaleOf(battle));
    }

    void CountKill(BattleEvent report)
    {
        battle.Frags += Allowed(Ration.Kills, 1);
        battle.MaxKillsInARow = Math.Max(battle.MaxKillsInARow, ++battle.KillsInARow);
        battle.TookRevenge |= report.VictimId == battle.LastKiller;
        GainExperience(report.Experience);
    }

    /// <summary>Gold and fuel arrive at once, as gold can be spent in the same battle; the rest is paid at the end.</summary>
    void TakeItem(BattleEvent report)
    {
        switch (report.Item)
        {
            case "Silver":
                battle.Silver += Plausible(report.Amount);
                break;
            case "Experience":
                GainExperience(report.Amount);
                break;
            case "Gold":
                GainGold(report.Amount);
                break;
            case "GoldRush":
                battle.CarriedPot = Math.Min(report.Amount, MaxPot);
                break;
            case "Fuel":
                var cans = Allowed(Ration.Fuel, 1);
                battle.Fuel += cans;
                Player.AddFuel(cans, call.Now);
                break;
            case var item when CountedPickups.Contains(item):
                battle.Pickups[item] = battle.Pickups.GetValueOrDefault(item) + 1;
                break;
        }
    }

    void GainGold(int claimed)
    {
        var gold = Allowed(Ration.Gold, claimed);
        battle.Gold += gold;
        Player.Earn(Money.Gold(gold));
    }

    void GainExperience(int points) => battle.Experience += Plausible(points);

    /// <summary>The tutorial costs no fuel, so nothing found in it may be kept.</summary>
    int Plausible(int claimed) => battle.IsTutorial ? 0 : Math.Clamp(claimed, 0, MaxAmount);

    int Allowed(Ration ration, int claimed) => BattleSettlement.Allow(call, battle, ration, Plausible(claimed));

    static int Doubled(int price, int times) => price << Math.Min(times, 28);

    /// <summary>What was bought has already been used, so a purse that is too thin is emptied and the batch goes on.</summary>
    void Charge(int gold) => Player.Earn(Money.Gold(-gold));

    void AdvanceQuest()
    {
        if (battle.Quest is not { IsComplete: false, Quest: var goal } quest)
            return;
        quest.Progress = Math.Clamp(goal.Measure(battle) ?? 0, 0, goal.Amount);
        if (quest.Progress < goal.Amount)
            return;

        quest.IsComplete = true;
        Player.Earn(battle.IsVip ? goal.RewardVip : goal.Reward);

        // After midnight the quest is still paid, but is no longer in the day's list.
        if (Player.Today.Quests.Find(listed => listed.Id == quest.Id) is not { } listed)
            return;
        listed.Progress = quest.Progress;
        listed.IsComplete = true;
        if (Player.Today.Quests.TrueForAll(other => other.IsComplete))
            Player.Earn(battle.AllQuestsAward = Money.Gold(battle.IsVip ? 10 : 3));
    }
}
