using Jorvat.Server.Battles;
using Jorvat.Server.Players;
using Jorvat.Server.Tuning;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Calls;

/// <summary>Opens a player's battle and takes the reports from it.</summary>
static class BattleCalls
{
    /// <summary>Cans by which the client's gauge may be ahead of the server's.</summary>
    const double FuelLeeway = 0.05;

    const ProfileParts Touched =
        ProfileParts.Money
        | ProfileParts.Experience
        | ProfileParts.Fuel
        | ProfileParts.Vehicles
        | ProfileParts.Consumables
        | ProfileParts.Day
        | ProfileParts.Adverts
        | ProfileParts.Notifications;

    /// <summary>A client that names its running battle has come back to it, and does not pay a second time.</summary>
    public static void Start(Call call)
    {
        var request = call.Form.Json<BattleRequest>("json");
        var battle =
            Array.Find(
                [call.Player.Battle, call.Player.OvertakenBattle],
                known => known is { Outcome: null } or { IsAbandoned: true } && call.Form["battleId"] == $"{known.Id}"
            ) ?? Open(call, request);
        if (battle.IsAbandoned)
            BattleSettlement.Reopen(call.Player, battle);

        call.Answer["battleId"] = battle.Id;
        call.Answer["options"] = call.Tuning.Battles.Options;
        call.Answer["bots"] = new { Names = call.Tuning.Battles.BotNames };
        if (battle.IsTutorial)
            return;
        var vehicle = call.Player.Vehicle(request.Tank.TankId);
        call.Answer["tank"] = new { Parameters = call.Tuning.Catalogue.ParametersOf(vehicle), Info = vehicle };
        if (battle.Quest != null)
            call.Answer["quest"] = battle.Quest;
    }

    public static void ReportEvents(Call call)
    {
        var id = call.Form.Id("battleId");
        var events = call.Form.JsonList<BattleEvent>("events[]");
        var last = call.Player.Battle;
        Refusal.Unless(last != null && id > 0 && id <= last.Id, ErrorCode.BattleNotFound);
        var battle = id == last.Id ? last : call.Player.OvertakenBattle;

        // The last batch comes again when its answer was lost, and must find the same result.
        var hasEnd = events.Exists(report => report.Path == BattleEvent.End);
        Refusal.Unless(
            id == battle?.Id && (battle.Outcome == null || battle.IsAbandoned || hasEnd),
            ErrorCode.BattleClosed
        );
        if (battle.IsAbandoned)
            BattleSettlement.Reopen(call.Player, battle);

        var referee = new Referee(call, battle);
        events.ForEach(referee.Apply);

        // The client keeps its own count of the money until the end, as its reports lag behind.
        if (hasEnd && battle.Outcome is { } outcome)
            AnswerResult(call, battle, outcome);
        else if (battle.Quest != null)
            call.Answer["quest"] = new { Current = battle.Quest };
    }

    static BattleRecord Open(Call call, BattleRequest request)
    {
        var player = call.Player;
        BattleSettlement.CloseAbandoned(call);
        if (player.Battle is { IsAbandoned: true } overtaken)
        {
            // The day's quest goes over to the new battle, unless this one has earned it.
            if (overtaken.Quest is { IsComplete: false })
                overtaken.Quest = null;
            player.OvertakenBattle = overtaken;
        }
        var battle = new BattleRecord
        {
            Id = (player.Battle?.Id ?? 0) + 1,
            Started = call.Now.Unix,
            IsTutorial = request.Fuel == 0 && !HasDoneTutorial(player),
            IsTeamBattle = request.Mode == BattleRequest.TeamMode,
            IsVip = call.IsVip,
            IsNewbie = request.Player?.IsNewbie ?? false,
            Undoubled = player.Battle?.Remainder(),
        };
        if (!battle.IsTutorial)
        {
            var map = call.Tuning.Options.Maps.FirstOrDefault(map => map.MapId == request.MapId);
            Refusal.Unless(map != null && MayEnter(call, map));
            battle.Price = BurnFuel(call, request, map);
            SendIn(call, battle, player.Vehicle(request.Tank.TankId));
        }
        // From now on no video is offered for the last battle's income.
        call.Report(ProfileParts.Adverts);
        return player.Battle = battle;
    }

    static bool HasDoneTutorial(PlayerState player) =>
        player.ClientData["CompletedTutorials"] is JsonObject steps
        && steps["battleTutorial"]?.GetValueKind() == JsonValueKind.True;

    /// <summary>A map that the host has just switched off is still let in: running games know nothing of that.</summary>
    static bool MayEnter(Call call, ServerOptions.Map map) => PlatoonCalls.LevelForMaps(call) >= map.MapLevel;

    static int BurnFuel(Call call, BattleRequest request, ServerOptions.Map map)
    {
        var maps = call.Tuning.Options.Maps;

        // A map drawn at random costs what the random choice costs, and only the client knows that it was drawn.
        var isDrawn = maps.Any(map => map.MapId == ServerOptions.RandomMap && map.FuelRequired == request.Fuel);
        var cans = isDrawn ? request.Fuel : map.FuelRequired;
        Refusal.Unless(call.Player.Fuel + FuelLeeway >= cans, ErrorCode.NotEnoughMoney);
        call.Player.AddFuel(-cans, call.Now);
        call.Report(ProfileParts.Fuel);
        return cans;
    }

    static void SendIn(Call call, BattleRecord battle, OwnedVehicle vehicle)
    {
        vehicle.BattlesCount++;
        battle.VehicleGroup = call.Tuning.Catalogue.Vehicle(vehicle.TankId).TankGroup;
        battle.VehicleId = vehicle.TankId;
        battle.IsDoubleExperience = call.Player.Today.DoubleExperience.Remove(vehicle.TankId);
        battle.Quest = call.Player.Today.Quests.Find(quest => !quest.IsComplete) is { } open
            ? new DailyQuest(open.Id, open.Quest)
            : null;
    }

    static void AnswerResult(Call call, BattleRecord battle, BattleOutcome outcome)
    {
        call.Answer["result"] = new
        {
            outcome.Place,
            outcome.IsProperBattleEnd,
            outcome.IsEnoughPlayers,
            outcome.Award,
        };
        call.Answer["stats"] = BattleSheet.Write(battle, outcome);

        // "isAllCompleted" tells that no quest was left for this battle; "all" is the award for finishing the last one.
        if (battle.Quest != null)
            call.Answer["quest"] = new
            {
                IsAllCompleted = false,
                Current = battle.Quest,
                All = battle.AllQuestsAward,
            };
        call.Report(Touched);
    }
}
