/*
 * Runs the tutorial battle from the first locked control to the return to the hangar. When the
 * battle GUI is ready, Init hides the controls and starts Teaching, which plays the touch or the
 * keyboard chain, then records the tutorial as done and ends the battle. Skip and the battle's end
 * both cut the chain short by stopping all routines. The lessons set CurrentBattleLesson, whose
 * event also tells the skip button when to appear.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Controls;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Hud;
using Jorvat.Game.Platform;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Onboarding;

/// <summary>A new player's first battle: it takes the controls away, and gives them back lesson by lesson.</summary>
/// <remarks>All lessons, the keyboard's too, run inside routines of this component, so that one stop ends them all.</remarks>
public abstract partial class BattleTutorial : Component
{
    const int AfterOthers = 4;

    /// <summary>
    /// Accomplish sends these to the metrics as numbers, greetings as 0 up to killEnemies as 8, so
    /// a change of order changes what is reported.
    /// </summary>
    public enum BattleLessons
    {
        greetings,
        move,
        turret,
        throttle,
        upDown,
        pickUpBonus,
        fire,
        useDefense,
        killEnemies,
    }

    public required BattleTutorial_PC_Part battleTutorial_PC_Part;
    public required UiItem skipTutorButton;
    public SkipLessonButton? skipLessonButton;
    public List<ScreenAnchor> anchors = [];
    public bool assignCameraToAnchors;

    static BattleLessons currentBattleLesson;

    bool hasBegun;
    bool isSkipping;

    public static BattleTutorial? Instance => Sole<BattleTutorial>.Instance;
    public static bool IsCompleted => ProfileInfo.IsBattleTutorialCompleted;

    /// <summary>Keeps the last lesson after the battle, for the reports on leaving it.</summary>
    public static BattleLessons CurrentBattleLesson
    {
        get => currentBattleLesson;
        set
        {
            // Stored before the event is sent, so that listeners who read the property see the new
            // lesson.
            currentBattleLesson = value;
            Dispatcher.Send(EventId.BattleLessonStarted, value);
        }
    }

    public GUIControlSpriteGroups SpriteGroups => field ??= SceneInstaller.Resolve<GUIControlSpriteGroups>()!;

    public void AssignCameraToAnchors()
    {
        // Fills in only anchors that have no camera yet, inactive ones included, while
        // SetCameraToAnchors overwrites the camera of each listed anchor.
        if (assignCameraToAnchors)
            foreach (var anchor in SceneObject.GetAllBelow<ScreenAnchor>(includeInactive: true))
                anchor.Camera ??= GameData.CurSceneGuiCamera;
    }

    public void SetCameraToAnchors() => anchors.ForEach(anchor => anchor.Camera = UiCamera.Current);

    /// <summary>The lessons go on while it is hidden.</summary>
    public void ShowHideTutorialsUI(bool isNeedToShow)
    {
        messagePanel.IsActive = isNeedToShow;
        skipLessonButton?.SceneObject.IsActive = isNeedToShow;
    }

    public virtual void SetActiveControls(bool active)
    {
        SpriteGroups.SetActiveSpriteGroups(SpriteGroups.upDownJoystickSprites, active);
        foreach (var joystick in SceneInstaller.Resolve<JoystickManager>()!.Items)
            joystick.IsOn = active;
        BattleController.MyVehicle?.PrimaryFireIsOn = active;
    }

    /// <summary>The chain for a touch screen.</summary>
    protected abstract IEnumerator Lessons();

    protected override void OnCreated()
    {
        Sole<BattleTutorial>.Instance = this;
        this.Listen(EventId.BattleGUIIntialized, Init, AfterOthers);
        this.Listen(EventId.BattleEnd, OnBattleEnd);
        this.Listen(EventId.SquadBattleEnd, OnBattleEnd);
        this.Listen(EventId.TankKilled, CountBotKills);
        // This also records a skipped tutorial, since Skipping itself does not call Complete.
        this.Listen(EventId.OnExitToHangar, Complete);
        this.Listen(EventId.OnStatTableChangeVisibility, visible => ShowHideTutorialsUI(!visible));
        skipTutorButton.Clicked += Skip;
    }

    protected virtual void Init()
    {
        // A repeated event must not lock the controls again or start a second chain beside the
        // first.
        if (hasBegun)
            return;
        hasBegun = true;
        // Everything goes dark before Teaching starts, since the lessons reveal their controls one
        // by one.
        SpriteGroups.SetActiveSpriteGroups(SpriteGroups.AllBlinkingSprites, false);
        SpriteGroups.SetActiveTextGroups(SpriteGroups.AllTextLines, false);
        SetActiveControls(false);
        ProfileInfo.accomplishedTutorials[Tutorials.battleTutorial] = false;
        StartRoutine(Teaching());
    }

    /// <summary>
    /// Can run twice, after the last lesson and on the exit to the hangar; the flag is then just
    /// set again. It is set before the save so that the save includes it.
    /// </summary>
    static void Complete()
    {
        BattleStatisticsManager.BattleStats["ProperEndBattle"] = 1;
        HangarController.HangarReenter();
        ProfileInfo.accomplishedTutorials[Tutorials.battleTutorial] = true;
        ProfileInfo.SaveToServer();
    }

    IEnumerator Teaching()
    {
        yield return GameData.IsTargetPlatformForShowingJoysticks ? Lessons() : battleTutorial_PC_Part.Lessons();
        Complete();
        BattleController.EndBattle(BattleController.EndBattleCause.FinishedTutorial);
    }

    void Skip()
    {
        // A second click would stop the running Skipping routine and start it anew.
        if (isSkipping)
            return;
        isSkipping = true;
        // Must come before Skipping is started, or it would stop that too.
        StopAllRoutines();
        StartRoutine(Skipping());
    }

    /// <summary>The tutorial is recorded as done on the way to the hangar.</summary>
    IEnumerator Skipping()
    {
        SignalManager.Bus.TryFire(new BattleTutorialSkippedSignal());
        Dispatcher.Send(EventId.BattleTutorialSkipping);
        arrow.IsActive = false;
        // The reversed clip starts from its end, with the panel in place, so playing it for a
        // hidden message would make the panel jump into view.
        if (TutorMessageVisible)
            yield return HideTutorMessage();
        BattleController.EndBattle(BattleController.EndBattleCause.FinishedTutorial);
    }

    void OnBattleEnd()
    {
        StopAllRoutines();
        // PointUntil hides the arrow only when it runs to its end, which a stopped routine does
        // not.
        arrow.IsActive = false;
        Multiplayer.IsOffline = false;
    }
}
