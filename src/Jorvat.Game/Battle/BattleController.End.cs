/*
 * Ends a battle along two paths. EndBattle freezes the player's part, announces the end,
 * disconnects from the relay and then shows the result table, while ExitToHangar skips the table
 * and returns to the hangar once the connection is closed. A lost connection or a refused start
 * first shows a message, whose answer leads into the hangar path as a failure. The finished flag
 * lets EndBattle take effect only once per battle.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Game.Platform;
using Jorvat.Game.Squads;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Battle;

// The ways out of a battle: to the result table, or straight to the hangar.
public sealed partial class BattleController
{
    public enum EndBattleCause
    {
        Timeouted,
        Manually,
        Inactivity,
        ApplicationPaused,
        AlreadyInBattle,
        FinishedTutorial,
        BattleEnd,
    }

    bool isBattleFinished;

    /// <summary>
    /// Without an instance the battle counts as finished, so EndBattle does nothing then and may
    /// rely on Instance otherwise.
    /// </summary>
    public static bool IsBattleFinished => Instance?.isBattleFinished ?? true;

    /// <summary>The client leaves by its own decision, so the disconnect that follows is no failure.</summary>
    public bool NormalDisconnect { get; private set; }

    public static void EndBattle(EndBattleCause cause)
    {
        if (!IsBattleFinished)
            Instance!.Finish(cause);
    }

    public static void ExitToHangar(bool normalExit, string cause)
    {
        if (Instance is not { } battle)
            return;

        battle.timeInBattleRelay = 0;
        BattleStatisticsManager.SetOtherBattleStats();
        Dispatcher.Send(EventId.OnExitToHangar, new EventInfo_SimpleEvent());
        battle.NormalDisconnect = normalExit;
        // Written before the disconnect, since a room property can only be set while still in the
        // room.
        if (normalExit && Multiplayer.IsMaster)
            Multiplayer.Room?.SetProperty(RoomKeys.LeftMaster, MyPlayerId);
        // With no ready connection there is nothing to close, so the follow-up is called directly.
        if (Multiplayer.IsReady)
            BattleConnectManager.Instance!.ForcedDisconnect(cause, normalExit, ExitToHangarAfterDisconnect);
        else
            ExitToHangarAfterDisconnect();
    }

    public static void ExitToHangarAfterDisconnect()
    {
        // Judged by network time, so the clock zeroed in ExitToHangar doesn't matter: a vehicle
        // that appeared at 100 with a duration of 600 counts as accomplished from 699.9.
        Instance?.CheckIfBattleAccomplished();
        GameManager.ReturnToHangar();
    }

    /// <summary>Whoever had lost his connection before the pause is asked for an OK instead.</summary>
    protected override void OnPauseChanged(bool paused)
    {
        if (paused && !ProfileInfo.IsBattleTutorial && Multiplayer.InRoom)
            EndBattle(EndBattleCause.ApplicationPaused);
    }

    static void OnTroubleDisconnect()
    {
        // Also makes IsTimeUp false, so the clock cannot run out behind the open message box.
        PlayerInBattle = false;
        MessageBox.Show(MessageBox.Type.Info, TroubleText(), FailureQuit);
    }

    /// <summary>A battle that the backend does not open ends like one that loses its connection.</summary>
    static string TroubleText() =>
        Manager.BattleServer.StartRefusal switch
        {
            null => Localizer.GetText("RelayDisconnect"),
            Error.SHOP_NOT_ENOUGH_MONEY => Localizer.GetText("lblNoFuelForBattle"),
            { } refusal => Manager.LocalizeServerErrCode(refusal),
        };

    static void FailureQuit(MessageBox.Answer answer)
    {
        BattleStatisticsManager.SetOtherBattleStats();
        Manager.BattleServer.EndBattle(BattleConnectManager.FAILURE_DISCONNECT_CAUSE);
        ExitToHangar(false, BattleConnectManager.FAILURE_DISCONNECT_CAUSE);
    }

    /// <summary>
    /// Must run before the disconnect, because these events go to all players. Causes other than
    /// inactivity and a full battle announce nothing here.
    /// </summary>
    static void AnnounceEnd(EndBattleCause cause)
    {
        if (cause == EndBattleCause.Inactivity)
        {
            StatTable.MyVehicleRank = BattleStatisticsManager.PlaceWhenIdle;
            Dispatcher.Send(EventId.PlayerKickout, MyPlayerId, Dispatcher.EventTargetType.ToAll);
        }
        else if (cause == EndBattleCause.BattleEnd)
        {
            BattleAccomplished = true;
            Dispatcher.Send(EventId.TankOutOfTime, MyPlayerId, Dispatcher.EventTargetType.ToAll);
        }
    }

    void Finish(EndBattleCause cause)
    {
        if (MyVehicle is { } own)
            own.IsAvailable = false;
        PlayerInBattle = false;
        Enabled = false;
        NormalDisconnect = true;
        BattleStatisticsManager.BattleStats["RelayDisconnect"] = 0;
        HideOffer();
        AnnounceEnd(cause);
        // Set before the event below, so a listener that calls EndBattle in response is ignored.
        isBattleFinished = true;
        // Squad members get a different event in place of BattleEnd, so code that must react to
        // both kinds of battle has to listen for both.
        Dispatcher.Send(SquadFacade.InSquad ? EventId.SquadBattleEnd : EventId.BattleEnd, cause);
        BattleStatisticsManager.SetOtherBattleStats();
        SpendDoubleExperience();
        BattleConnectManager.Instance!.ForcedDisconnect(cause.ToFriendlyString(), true, DisconnectAndShow_Continue);
    }

    void DisconnectAndShow_Continue()
    {
        // Falls back to gameStat when there are no sorted statistics. Player ids must be unique,
        // as ToDictionary throws on a duplicate.
        var standings = BattleStatisticsManager.Instance?.AllVehiclesStatsSorted?.ToDictionary(row => row.playerId);
        StatTable.Show(standings ?? gameStat, MyPlayerId, StatTable.TableState.BattleEnd);
        Manager.BattleServer.EndBattle(BattleConnectManager.NORMAL_DISCONNECT_CAUSE);
    }
}
