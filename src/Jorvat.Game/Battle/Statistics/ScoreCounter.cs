using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Battle;

/// <summary>Publishes the kills, deaths and score of the vehicles this client owns, and sums the teams' scores.</summary>
public sealed partial class ScoreCounter : Component
{
    public static float FriendTeamScore { get; private set; }

    public static float EnemyTeamScore { get; private set; }

    /// <summary>A tie has no winner.</summary>
    public static bool HasOwnTeamWon => FriendTeamScore > EnemyTeamScore;

    public static void DeathInto(VehicleController vehicle, float amount)
    {
        if (IsCountedHere(vehicle))
            vehicle.SetCustomProperties(StatisticKey.Deaths, LastWritten(vehicle, StatisticKey.Deaths) + amount);
    }

    public static void KillInto(VehicleController vehicle, float amount)
    {
        if (IsCountedHere(vehicle))
            vehicle.SetCustomProperties(StatisticKey.Kills, LastWritten(vehicle, StatisticKey.Kills) + amount);
    }

    public static void ScoreInto(VehicleController attacker, float amount)
    {
        if (amount != 0 && BattleController.MyVehicle is not null && IsCountedHere(attacker))
            attacker.SetCustomProperties(
                StatisticKey.Score,
                LastWritten(attacker, StatisticKey.Score) + Maths.RoundToInt(amount)
            );
    }

    public static void RecalcTeamScore(int teamId, float scoreDelta)
    {
        if (!GameData.IsTeamMode || BattleController.MyVehicle is not { } own)
            return;

        if (teamId == own.data.teamId)
            FriendTeamScore += scoreDelta;
        else
            EnemyTeamScore += scoreDelta;
        Dispatcher.Send(EventId.TeamScoreChanged, new EventInfo_SimpleEvent());
    }

    /// <summary>A published count, which may travel as a whole or as a floating number.</summary>
    public static int? CountOf(object? published) =>
        published switch
        {
            int count and >= 0 => count,
            float count and >= 0 and < int.MaxValue => Maths.RoundToInt(count),
            _ => null,
        };

    protected override void OnCreated()
    {
        FriendTeamScore = EnemyTeamScore = 0;
        Array.Clear(scoresLeftBehind);
        Multiplayer.Listen(this);
        this.Listen(EventId.MainTankAppeared, ReadTeamScores);
        // Before the battle forgets the vehicle, whose points would be missing: the wrong side might win.
        this.Listen(EventId.TankLeftTheGame, OnVehicleLeft, priority: 1);
    }

    static bool IsCountedHere(VehicleController vehicle) =>
        vehicle.IsMine
        && BattleController.CheckPlayersCount()
        && GameData.Mode is GameData.GameMode.Team or GameData.GameMode.Deathmatch;

    /// <summary>A row changes only with the relay's echo, so two kills in one round trip would count as one by it.</summary>
    static int LastWritten(VehicleController vehicle, StatisticKey key)
    {
        var room = Multiplayer.Room;
        var properties = vehicle.IsBot ? room?.Properties : room?.Find(vehicle.data.playerId)?.Properties;
        return CountOf(properties?.GetValueOrDefault(vehicle.GetStringKey(key))) ?? 0;
    }
}
