/*
 * Shows the results table in one of several faces and switches between them during a battle. Show
 * decides whether a face may appear, ShowTable sets the state, activates the parts that belong to
 * it and starts or stops the countdowns, and Hide takes the table away. Init builds the rows once,
 * on joining the room or at the first showing, whichever comes first. A running exit countdown
 * holds back other faces and Hide through waitingForExit, until the end of the battle or
 * CallOffExit lifts it.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Controls;
using Jorvat.Game.Data;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Hud;

/// <summary>The table of all players' results, with its four faces: after a death, on demand, at the end, and on leaving.</summary>
public sealed partial class StatTable : Component
{
    public enum TableState
    {
        AfterDeath,
        Quit,
        BattleEnd,
        ExitWaiting,
        /// <summary>
        /// Returned by State when there is no table.
        /// </summary>
        None,
    }

    const int AfterTheVehicle = 4;

    /// <summary>Seconds. Somebody may press the Back key for the table just when the result appears.</summary>
    const double ShortestLook = 1;

    /// <summary>The table and the faces below it. After a death the list takes its place, through which the player sees his killer.</summary>
    public required SceneObject window;
    public required StandingsRows table;
    public required StandingsRows list;
    public required SceneObject afterDeathPart;
    public required SceneObject quitPart;
    public required SceneObject battleEndPart;
    public required SceneObject waitingExitPart;
    public required Counter counter;
    public required Counter exitCounter;
    public required Label lblHeader;
    public required Label lblMyTeamScore;
    public required Label lblEnemyTeamScore;
    public required SocialButton _shareButton;
    public SceneObject[] objectsActivatedIfNewbieSandBox = [];
    public SceneObject[] objectsActivatedIfVip = [];
    public SceneObject[] objectsDisactivatedIfVip = [];
    public SceneObject[] objectsActivatedIfDeathmatch = [];
    public SceneObject[] objectsActivatedIfTeamMode = [];

    readonly ScreenshotShare share = new();
    /// <summary>
    /// The last face set, AfterDeath before the first. Hide does not reset it, so it does not tell
    /// whether the table is visible.
    /// </summary>
    TableState state;
    bool initiated;
    bool onScreen;
    bool waitingForExit;
    /// <summary>
    /// Keeps the Back press that opened the table from closing it within the same frame.
    /// </summary>
    int shownInFrame;
    double shownAt;

    /// <summary>Shows the face of the last death, for a player who is dead when he calls off his exit.</summary>
    Action? scheduledShow;

    /// <summary>The respawn countdown has ended.</summary>
    public static event Action? OnStopTimer;

    public static StatTable? Instance => Sole<StatTable>.Instance;
    public static TableState State => Instance?.state ?? TableState.None;
    public static bool OnScreen => Instance is { onScreen: true };
    public static int MyVehicleRank { get; set; }
    public static bool IsEnoughPlayers { get; set; }

    public static void Show(IReadOnlyDictionary<int, PlayerStat>? statistics, int ownId, TableState state)
    {
        if (
            Instance is not { } table
            || (state == TableState.Quit && BattleInterfaceSetting.Instance is { IsOpen: true })
        )
            return;
        // Lifts waitingForExit first, or the result would be held back by the check below.
        if (state == TableState.BattleEnd)
            table.StopLeaving();
        // Stored even while an exit is counting down, so that QuitCancel can show it afterwards.
        if (state == TableState.AfterDeath)
            table.scheduledShow = () => table.ShowTable(statistics, ownId, state);
        if (!table.waitingForExit)
            table.ShowTable(statistics, ownId, state);
    }

    /// <summary>Puts the list away that a death has brought, or brings it back. The countdown goes on.</summary>
    public static void ToggleList()
    {
        if (Instance?.list.SceneObject is { } list)
            list.IsActive = !list.IsActive;
    }

    /// <summary>The exit countdown stays on screen: a respawn must not hide what is about to end the battle.</summary>
    public static void Hide()
    {
        if (Instance is not { waitingForExit: false } table)
            return;
        table.onScreen = false;
        table.counter.StopTimer();
        table.SceneObject.IsActive = false;
        Dispatcher.Send(EventId.OnStatTableChangeVisibility, false);
    }

    public static void Refresh(IReadOnlyDictionary<int, PlayerStat>? statistics, int ownId)
    {
        // Before Init there are no rows to fill.
        if (Instance is { initiated: true } table)
            table.FillRows(statistics, ownId);
    }

    public void OnBackToGameClick()
    {
        HudSounds.Click();
        Hide();
    }

    public void OnExitToHangarClick()
    {
        HudSounds.Click();
        Show(BattleController.GameStat, BattleController.MyPlayerId, TableState.ExitWaiting);
        // Takes the offer to prolong the battle off the top panel while the player is leaving.
        if (TopPanelValues.CriticalTime)
            TopPanelValues.ShowCriticalTime(false, 0);
    }

    public void QuitCancel()
    {
        // Read before CallOffExit stops the counter. A count from 10 that stands at 6 gives 4
        // seconds.
        var secondsWaited = Math.Max(exitCounter.CountAtStart - exitCounter.CurrentCount, 0);
        CallOffExit();
        // With no vehicle, or an available one, there is no death face to return to.
        if (BattleController.MyVehicle is not { IsAvailable: false })
            return;
        // StartRespawnCountdown uses this up, so it has to be set before the face is shown.
        respawnTimeCorrection = secondsWaited;
        scheduledShow?.Invoke();
    }

    public void OnEndClick()
    {
        HudSounds.Click();
        SceneObject.IsActive = false;
        BattleController.ExitToHangar(true, "no cause");
    }

    public void OnShareButtonPress()
    {
        if (share.IsPosting)
            return;
        HudSounds.Click();
        Log.Warning("Share button pressed");
        share.Post(_shareButton, Localizer.GetText("textBattleRatingPost"));
    }

    protected override void OnCreated()
    {
        Sole<StatTable>.Instance = this;
        counter.OnStop += () => OnStopTimer?.Invoke();
        // Letting the exit countdown run out is what ends the battle for this player.
        exitCounter.OnStop += Flee;
        this.Listen(EventId.RelayJoinedRoom, Init);
        this.Listen(EventId.MyTankRespawned, OfferBonuses);
        // Rows are greyed by the vehicle's armour, so the vehicle must take up its new life before
        // they are refilled.
        this.Listen(EventId.TankRespawned, RefreshIfShown, priority: AfterTheVehicle);
        this.Listen(EventId.TroubleDisconnect, CallOffExit);
        this.Listen(EventId.TeamScoreChanged, ShowTeamScores);
        SceneObject.IsActive = false;
    }

    /// <summary>The Back key leaves a result that has been seen, but closes the box over it first.</summary>
    protected override void OnFrame()
    {
        var mayLeave =
            state == TableState.BattleEnd
            && Time.RealPrecise > shownAt + ShortestLook
            && !MessageBox.IsShown
            && !PracticeDialog.IsOpen;
        if (mayLeave && Input.GetButtonDown(ActionNames.Back))
            OnEndClick();
    }

    // Late, so that the press that closes the table is not also taken by the battle to open it, or the other way round.
    protected override void OnLateFrame()
    {
        if (state == TableState.AfterDeath)
            ShowOffersThatPay();
        if (state == TableState.AfterDeath && btnHasten.Activated && Input.GetButtonDown(ActionNames.HastenRespawn))
            OnHasten();
        else if (state == TableState.Quit && shownInFrame != Time.FrameCount && Input.GetButtonDown(ActionNames.Back))
            Hide();
    }

    /// <summary>
    /// The event is static and would otherwise keep the subscribers of a finished battle.
    /// </summary>
    protected override void OnDestroyed() => OnStopTimer = null;

    static void Flee()
    {
        Dispatcher.Send(EventId.PlayerFled, new EventInfo_SimpleEvent());
        Manager.BattleServer.EndBattle(BattleConnectManager.NORMAL_DISCONNECT_CAUSE);
        BattleController.ExitToHangar(true, "no cause");
    }

    /// <summary>
    /// Reads the mode and the number of players, so GameData must hold them by now. The initiated
    /// flag keeps a second call from making the rows twice.
    /// </summary>
    void Init()
    {
        if (initiated)
            return;
        initiated = true;
        // Stands until a battle ends with the own player in a row.
        MyVehicleRank = 99;
        IsEnoughPlayers = false;
        MiscTools.SetObjectsActivity(objectsActivatedIfTeamMode, GameData.IsTeamMode);
        MiscTools.SetObjectsActivity(objectsActivatedIfDeathmatch, !GameData.IsTeamMode);
        lblHeader.Text = Localizer.GetText(GameData.GameModeLocalizationKey);
        MiscTools.CheckBtnVipState(objectsActivatedIfVip, objectsDisactivatedIfVip);
        // This shares objectsDisactivatedIfVip with the call above, so for a VIP it is skipped and
        // the state set there remains.
        if (!ProfileInfo.IsPlayerVip)
            MiscTools.CheckNewbieSandBoxState(objectsActivatedIfNewbieSandBox, objectsDisactivatedIfVip);
        table.Create();
        list.Create();
    }

    void ShowTable(IReadOnlyDictionary<int, PlayerStat>? statistics, int ownId, TableState face)
    {
        // Comes before FillRows, which picks the list or the table by it and whose rows offer
        // friendship only at BattleEnd.
        state = face;
        onScreen = true;
        shownInFrame = Time.FrameCount;
        shownAt = Time.RealPrecise;
        SceneObject.IsActive = true;
        Init();
        FillRows(statistics, ownId);
        ShowTeamScores();
        window.IsActive = face != TableState.AfterDeath;
        list.SceneObject.IsActive = face == TableState.AfterDeath;
        afterDeathPart.IsActive = face == TableState.AfterDeath;
        quitPart.IsActive = face == TableState.Quit;
        battleEndPart.IsActive = face == TableState.BattleEnd;
        // While waitingForExit is true, Hide does nothing and Show draws only the end of the
        // battle.
        waitingExitPart.IsActive = waitingForExit = face == TableState.ExitWaiting;
        switch (face)
        {
            case TableState.AfterDeath:
                StartRespawnCountdown();
                break;
            case TableState.BattleEnd:
                counter.StopTimer();
                // Null statistics or a single player leave the flag as it was, so a true value is
                // not taken back here.
                IsEnoughPlayers |= statistics?.Count > 1;
                break;
            case TableState.ExitWaiting:
                // Runs no longer than the battle: with 5 seconds left and a respawnTime of 10 it
                // counts 5.
                exitCounter.StartTimer(
                    Math.Min(BattleController.TimeRemaining, GameData.respawnTime),
                    showCounter: true
                );
                break;
        }
        Dispatcher.Send(EventId.OnStatTableChangeVisibility, true);
    }

    void FillRows(IReadOnlyDictionary<int, PlayerStat>? statistics, int ownId)
    {
        var ownRank = (state == TableState.AfterDeath ? list : table).Fill(statistics, ownId);
        // A null rank, when the own player has no seat, leaves the earlier one standing.
        if (state == TableState.BattleEnd)
            MyVehicleRank = ownRank ?? MyVehicleRank;
    }

    void RefreshIfShown()
    {
        // A respawn does not refill the final result.
        if (onScreen && state != TableState.BattleEnd)
            FillRows(BattleController.GameStat, BattleController.MyPlayerId);
    }

    /// <summary>Nobody leaves a battle that is over before he has seen its result.</summary>
    void StopLeaving()
    {
        exitCounter.StopTimer();
        waitingForExit = false;
    }

    void CallOffExit()
    {
        // Must come first, since Hide does nothing while waitingForExit holds.
        StopLeaving();
        state = TableState.Quit;
        Hide();
    }

    void ShowTeamScores() =>
        (lblMyTeamScore.Text, lblEnemyTeamScore.Text) = GameData.IsTeamMode
            ? ($"{ScoreCounter.FriendTeamScore}", $"{ScoreCounter.EnemyTeamScore}")
            : ("", "");
}
