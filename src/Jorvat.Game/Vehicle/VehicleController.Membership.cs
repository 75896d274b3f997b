using Jorvat.Game.Battle;
using Jorvat.Game.Bots;
using Jorvat.Game.Data;
using Jorvat.Game.Signals;
using Jorvat.Game.Tools;

namespace Jorvat.Game.Vehicle;

public abstract partial class VehicleController
{
    /// <summary>"Player", "Friend" or "Enemy" as the local player sees it; every bot has a layer to itself.</summary>
    public int OwnLayer { get; private set; }
    public int EnemyLayerMask { get; set; }

    /// <summary>What its shots can hit.</summary>
    public int HitMask { get; private set; }
    public int OthersLayerMask { get; private set; }

    /// <summary>Runs again when the local player's vehicle comes later: only then are friend and foe known.</summary>
    void SetMembership()
    {
        if (!TakeLayer())
        {
            BotDispatcher.RemoveBot(this, false);
            return;
        }

        if (!IsMine && !existanceSynchronized)
            isAvailable = existanceSynchronized = PublishedExistence ?? false;
        SetAvailability(IsMine ? !m_isExploded : isAvailable);

        if (IsBot)
            Dispatcher.Send(EventId.NewLayerInTeamMask, new TeamLayer(data.teamId, OwnLayer));
        CritZones?.Tag = Tag.Items[Tag.Key.CritZone];
        if (GameData.IsMode(GameData.GameMode.Team))
            Dispatcher.Send(EventId.TeamChange, new EventInfo_SimpleEvent());
        if (!IsMain)
            SceneObject.Tag = Tag.Items[IsMainsFriend ? Tag.Key.Friend : Tag.Key.Enemy];
        StartRoutine(ResetMasksNextFrame());
    }

    /// <summary>False when no layer is left for a bot.</summary>
    bool TakeLayer()
    {
        if (IsMain)
            OwnLayer = Layer.NumberOf(Layer.Key.Player);
        else if (!IsBot)
            OwnLayer = Layer.NumberOf(IsMainsFriend ? Layer.Key.Friend : Layer.Key.Enemy);
        else if (OwnLayer == 0)
            OwnLayer = BotDispatcher.GetNewBotLayer();
        return OwnLayer != 0;
    }

    IEnumerator ResetMasksNextFrame()
    {
        yield return Wait.NextFrame;
        ResetMasks();
    }

    void ResetMasks()
    {
        var inTeams = GameData.IsMode(GameData.GameMode.Team);
        var ownBit = 1 << OwnLayer;
        var humans = MiscTools.GetLayerMask(Layer.Key.Player, Layer.Key.Friend, Layer.Key.Enemy);
        var hostileHumans =
            IsMain || inTeams && IsMainsFriend ? StaticContainer.EnemyLayerMask
            : inTeams ? humans & ~StaticContainer.EnemyLayerMask
            : humans;
        var hostileBots = inTeams
            ? BotDispatcher.GetBotsLayerMaskForTeam(1 - data.teamId)
            : BotDispatcher.BotsCommonMask & ~ownBit;

        EnemyLayerMask = hostileHumans | hostileBots;
        HitMask = IsMain || IsBot ? BattleController.HitMask & ~ownBit : BattleController.HitMask;
        OthersLayerMask = (humans | BotDispatcher.BotsCommonMask) & ~ownBit;
        aimingController.SetMask(HitMask);
    }

    void OnNewLayerInTeamMask(TeamLayer bot) => EnemyLayerMask |= HostileBit(bot);

    void OnOffLayerInTeamMask(TeamLayer bot) => EnemyLayerMask &= ~HostileBit(bot);

    /// <summary>The announced bot's layer as a mask if it fights for the other team, else nothing.</summary>
    int HostileBit(TeamLayer bot) =>
        bot.Team != data.teamId && !GameData.IsMode(GameData.GameMode.Deathmatch) ? 1 << bot.Layer : 0;
}
