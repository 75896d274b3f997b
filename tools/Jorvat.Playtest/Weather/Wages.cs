/*
 * Checks the silver paid for a battle against a sum worked out anew from its reports. Enter takes
 * one call at a time and files its silver, and any reports, on a sheet per player and battle. Once
 * the battle on record has an outcome, WorthOf prices the sheet by the backend's tuning, and a
 * difference is logged. Calls are entered after the backend has acted, since the battle is read
 * from its record.
 */
using Jorvat.Server.Battles;
using Jorvat.Server.Players;
using Jorvat.Server.Wire;

namespace Jorvat.Playtest.Weather;

/// <summary>Works out from the reports that reached the server what silver a battle is worth, and compares what it paid.</summary>
sealed class Wages(Testbed bed, Logbook log)
{
    readonly Dictionary<(int Player, int Battle), Sheet> sheets = [];

    /// <param name="silver">What the call has paid, or null if that cannot be told from a prize. The start of the next battle, or of the game, pays for one that was left.</param>
    public void Enter(int player, string path, FormFields form, int? silver)
    {
        if (
            path is not ("/battle/events" or "/battle/start" or "/options/load")
            || bed.Backend.Read(player).Battle is not { } battle
        )
            return;
        // With battle 8 on record, a start pays into sheet 7 and a load into sheet 8.
        var id = path switch
        {
            "/battle/start" => battle.Id - 1,
            "/options/load" => battle.Id,
            _ => form.Id("battleId"),
        };
        var sheet = SheetOf(player, id);
        // Adding null leaves null for good, which takes this battle out of the comparison.
        sheet.Paid += silver;
        // Late events of an earlier battle still add their silver, but not their reports.
        if (path != "/battle/events" || id != battle.Id)
            return;
        // An EventId already on the sheet is skipped, so a batch sent twice counts once.
        foreach (var report in form.JsonList<BattleEvent>("events[]"))
            sheet.Reports.TryAdd(report.EventId, report);
        if (
            battle is { Outcome: not null, IsTutorial: false }
            && sheet.Paid is { } paid
            && WorthOf(battle, sheet.Reports.Values) is var worth
            && worth != paid
        )
            log.Find("wages", $"Player {player} has had {paid} silver for a battle that was worth {worth}");
    }

    Sheet SheetOf(int player, int battle) =>
        sheets.TryGetValue((player, battle), out var sheet) ? sheet : sheets[(player, battle)] = new();

    int WorthOf(BattleRecord battle, ICollection<BattleEvent> reports)
    {
        var tuning = bed.Backend.Tuning;
        var pay = tuning.Battles.Pay;
        var scale = pay.ScaleOf(battle);
        var end = reports.First(report => report.Path == BattleEvent.End);
        // Who has left may still hear of an assist, which is worth nothing to him.
        reports = [.. reports.Where(report => report.EventId <= end.EventId)];
        var isFinished = end.IsProperBattleEnd > 0;

        var found = reports.Where(report => report.Item == "Silver").Sum(report => report.Amount);
        // Each assist is cut to whole silver by itself, and earns at most one kill's pay.
        var assists = reports
            .Where(report => report.Path == "/battle/assistKill")
            .Sum(report =>
                (int)(
                    Math.Min(report.GivenAssistDamage / Math.Max(report.AllHealth, 1.0), 1) * pay.SilverPerKill * scale
                )
            );
        var kills = reports.Count(report => report.Path == "/battle/kill");
        // Kills are summed before the cut: at 5 silver and scale 1.5, three give 22, not three
        // times 7.
        var income =
            found + assists + (int)((kills * pay.SilverPerKill + (isFinished ? pay.SilverForFinishing : 0)) * scale);
        // A draw, or a place beyond the table, earns 0.
        var prize =
            !isFinished || !end.IsEnoughPlayers ? 0
            : battle.IsTeamBattle ? (end.MyTeamScore > end.EnemyTeamScore ? pay.SilverForTeamWin : 0)
            : end.Place > 0 ? pay.SilverByPlace.ElementAtOrDefault(end.Place - 1)
            : 0;
        // The VIP rate touches income alone, and the quest reward is not scaled.
        return (battle.IsVip ? (int)Math.Round(income * tuning.Options.ProfileInfo.VipSilverRate) : income)
            + (int)(prize * scale)
            + (
                battle.Quest is { IsComplete: true, Quest: var quest }
                    ? SilverIn(battle.IsVip ? quest.RewardVip : quest.Reward)
                    : 0
            );
    }

    static int SilverIn(Money money) => money.Currency == Currency.Silver ? money.Value : 0;

    sealed class Sheet
    {
        public Dictionary<int, BattleEvent> Reports { get; } = [];
        public int? Paid { get; set; } = 0;
    }
}
