using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Vehicle;
using Jorvat.Relay.Rooms;

namespace Jorvat.Game.Bots;

// How many bots the master keeps in the room.
public sealed partial class BotDispatcher
{
    static readonly StatisticKey[] PublishedKeys =
    [
        StatisticKey.Health,
        StatisticKey.Deaths,
        StatisticKey.Kills,
        StatisticKey.Score,
        StatisticKey.Existance,
    ];

    bool waitingForBotsInProgress;

    /// <summary>A bot has given its place to a player whose vehicle has yet to appear.</summary>
    bool botGenerationDelayed;

    static bool MayAddBots =>
        GameData.isBotsEnabled && !ProfileInfo.IsBattleTutorial && Multiplayer.IsMaster && Multiplayer.InRoom;

    /// <summary>Places are kept for vehicles that have yet to appear: the master's, and those that have a team.</summary>
    static int FreePlaces =>
        GameData.maxPlayers
        - BattleController.allVehicles.Values.Count(IsStaying)
        - MatchMaker
            .PlayersCountByTeams.Values.SelectMany(team => team)
            .Append(Multiplayer.ActorNumber)
            .Except(BattleController.allVehicles.Keys)
            .Count()
        - (Multiplayer.Room?.Properties.Get<int>(RoomKeys.ReservedPlaces) ?? 0);

    public static void RemoveBot(VehicleController bot, bool withGenerationDelay)
    {
        if (!CheckMastery())
            return;
        if (!bot.IsBot)
        {
            DT.LogError("Trying to remove player as a bot! Cancelled.");
            return;
        }
        Instance?.botGenerationDelayed |= withGenerationDelay;
        var changes = new PropertyTable(PublishedKeys.ToDictionary(bot.GetStringKey, _ => (object?)null));
        ScoreCounter.LeaveBehindScoreOf(bot, changes);
        Multiplayer.Room?.SetProperties(changes);
        BotUnsubscribes(bot.BotAI);
        bot.View.Destroy();
    }

    public static void RemoveBot(int botPlayerId)
    {
        if (CheckMastery() && Instance?.allBots.GetValueOrDefault(botPlayerId) is { } bot)
            RemoveBot(bot, withGenerationDelay: false);
    }

    static bool CheckMastery()
    {
        if (!Multiplayer.IsMaster)
            DT.LogError("Only master can add/remove bots");
        return Multiplayer.IsMaster;
    }

    /// <summary>A removed vehicle stays in the lists until the end of the frame.</summary>
    static bool IsStaying(VehicleController vehicle) => !vehicle.SceneObject.IsDoomed;

    static int DrawEngageDelay() => Rng.Range(GameData.minBotEngageDelay, GameData.maxBotEngageDelay);

    void StartFillingTheRoom()
    {
        StartRoutine(CheckIfBotsRequired(waitBeforeBotCreating: false));
        StartRoutine(BotEnterRoutine());
    }

    /// <summary>Brings the room down to its capacity, or the bots up to their minimum.</summary>
    IEnumerator CheckIfBotsRequired(bool waitBeforeBotCreating)
    {
        if (waitingForBotsInProgress || !MayAddBots)
            yield break;
        if (FreePlaces < 0)
        {
            RemoveUnnecessaryBots(-FreePlaces);
            yield break;
        }

        waitingForBotsInProgress = true;
        try
        {
            yield return Wait.While(() => botGenerationDelayed && MayAddBots);
            var lacking = GameData.minBotCount - (Multiplayer.Room?.Properties.Get<int>(RoomKeys.BotCount) ?? 0);
            if (waitBeforeBotCreating)
                yield return Wait.NextFrame;
            for (; lacking > 0; lacking--)
            {
                yield return Wait.PhysicsStep;
                if (MayAddBots && FreePlaces > 0)
                    CreateBotForCurrentProject();
            }
            RefreshBotCounter();
        }
        finally
        {
            waitingForBotsInProgress = false;
        }
    }

    /// <summary>Lets more bots drop in, one now and then, up to their maximum.</summary>
    IEnumerator BotEnterRoutine()
    {
        yield return Wait.PhysicsStep;
        for (var nextEntry = Time.Now + DrawEngageDelay(); MayAddBots; )
        {
            while (waitingForBotsInProgress)
                yield return Wait.NextFrame;
            if (MayAddBots && Time.Now >= nextEntry && allBots.Count < GameData.maxBotCount && FreePlaces > 0)
            {
                CreateBotForCurrentProject();
                RefreshBotCounter();
                nextEntry = Time.Now + DrawEngageDelay();
            }
            yield return Wait.Seconds(1);
        }
    }

    /// <summary>Each time the bot with the lowest score goes, from the team that has more of them.</summary>
    void RemoveUnnecessaryBots(int count)
    {
        for (; count > 0; count--)
        {
            var larger = teamBots.Select(team => team.FindAll(IsStaying)).MaxBy(team => team.Count)!;
            if (larger.MinBy(bot => bot.statistics.score) is not { } weakest)
                return;
            weakest.Explode();
            RemoveBot(weakest, withGenerationDelay: false);
        }
        RefreshBotCounter();
    }

    void RefreshBotCounter()
    {
        if (Multiplayer.IsMaster && !BattleController.IsBattleFinished)
            Multiplayer.Room?.SetProperty(RoomKeys.BotCount, botDict.Count);
    }
}
