/*
 * Holds the steps of the battle tutorial that both chains call. A lesson usually names itself the
 * current one, shows its message, waits in a check routine until the player has done the task,
 * reports it through Accomplish and hides the message. The checks and BeginFireLesson are public
 * so that the keyboard lessons can put their own messages and pictures around them. While the
 * arrow points, a side routine refreshes closestBonus or closestEnemy, and PointUntil reads that
 * field at each physics step.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Bots;
using Jorvat.Game.Controls;
using Jorvat.Game.Data;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Onboarding;

// The lessons that the touch screen and the keyboard share.
public abstract partial class BattleTutorial
{
    /// <summary>Seconds between two searches for the arrow's target.</summary>
    const float DIRECTION_CHECK_TIME = 1;

    /// <summary>Seconds for which a message that asks for nothing stays.</summary>
    const float ReadingTime = 2;

    /// <summary>Metres over the ground.</summary>
    public required float goalDistanceMoveLesson;
    public required int goalShoots;
    public int goalBotKills = 3;

    /// <summary>
    /// Counted from the creation of the tutorial on, not from the start of the lesson.
    /// </summary>
    int botKills;
    bool bonusLessonIsDone;
    SceneObject? closestBonus;
    SceneObject? closestEnemy;

    public virtual string KeyGreetings => "tutorialMessage_5";
    public virtual string KeyMove => "tutorialMessage_86";
    public virtual string KeyTurret => "tutorialMessage_87";
    public virtual string KeyUpDown => "tutorialMessage_7";
    public virtual string KeyPickUpBonus => "tutorialMessage_8";
    public virtual string KeyFire => "tutorialMessage_9";
    public virtual string KeyKillEnemies => "tutorialMessage_11";
    public virtual string KeyReminder => "tutorialMessage_82";
    public virtual VoiceEventKey KeyVoiceReminder => VoiceEventKey.TanksAndFlightHealthbarLesson;

    /// <summary>
    /// In Game.Jorvat the goal is 2, whatever goalBotKills holds. The same number sets how many
    /// bots are made and how many kills end the lesson.
    /// </summary>
    int GoalBotKills => GameData.IsGame(Game.Jorvat) ? 2 : goalBotKills;
    bool AllBotsDead => botKills >= GoalBotKills;

    /// <summary>Tells the game that a lesson is done; the signal, which goes to the metrics, is not sent for all.</summary>
    public static void Accomplish(BattleLessons lesson, bool withSignal = true)
    {
        if (withSignal)
            SignalManager.Bus.TryFire(new BattleTutorialStepCompletedSignal((int)lesson));
        Dispatcher.Send(EventId.BattleLessonAccomplished, lesson);
    }

    public IEnumerator GreetingsCommander()
    {
        yield return ShowTutorMessage(KeyGreetings, voice: null);
        Say(VoiceEventKey.GreetingsComander);
        yield return Wait.Seconds(ReadingTime);
        Accomplish(BattleLessons.greetings);
        // Not waited for, so the panel slides out while the next lesson's delay before its message
        // already runs.
        StartRoutine(HideTutorMessage());
    }

    public virtual IEnumerator MoveLesson()
    {
        CurrentBattleLesson = BattleLessons.move;
        yield return ShowTutorMessage(KeyMove, VoiceEventKey.TankMoveLessonJoystick);
        Reveal(SpriteGroups.moveJoystickSprites);
        SwitchOnMoveJoystick();
        yield return CheckIfMoveLessonIsDone();
        yield return HideTutorMessage();
    }

    public static void SwitchOnMoveJoystick()
    {
        // Takes the first joystick in the list as the one for moving, so the order of Items
        // matters. An absent manager or an empty list leaves all as it is.
        if (JoystickManager.Instance?.Items is [var first, ..])
            first.IsOn = true;
    }

    public virtual IEnumerator CheckIfMoveLessonIsDone()
    {
        // Without a vehicle the check ends here and reports nothing, and the chain goes on.
        if (BattleController.MyVehicle?.SceneObject is not { } own)
            yield break;

        var previous = own.Position;
        // Adds up the path, not the distance from the start: 3 m forward and 3 m back make 6. The
        // loop header moves previous on only after the body has measured the frame's step.
        for (float odometer = 0; odometer < goalDistanceMoveLesson; previous = own.Position)
        {
            yield return null;
            odometer += Vector2.Distance(own.Position.XZ(), previous.XZ());
        }
        StopBlinkingRoutines(SpriteGroups.moveJoystickSprites);
        Accomplish(BattleLessons.move);
    }

    public IEnumerator PickUpBonusLesson()
    {
        CurrentBattleLesson = BattleLessons.pickUpBonus;
        yield return ShowTutorMessage(KeyPickUpBonus, VoiceEventKey.BonusPickUpLesson);
        yield return CheckIfPickUpBonusLessonIsDone();
        yield return HideTutorMessage();
    }

    public virtual IEnumerator FireLesson()
    {
        yield return BeginFireLesson(KeyFire, VoiceEventKey.FireLessonJoystick);
        Reveal(SpriteGroups.primaryFireBtnSprites);
        yield return CheckIfFireLessonIsDone();
        // Reported here and not in CheckIfFireLessonIsDone, because the keyboard lesson shares
        // that check but reports without the signal.
        Accomplish(BattleLessons.fire);
        yield return HideTutorMessage();
    }

    /// <summary>The doubled attack lasts for the rest of the battle.</summary>
    public IEnumerator BeginFireLesson(string message, VoiceEventKey voice)
    {
        // This is no iterator: the lesson is set and the attack doubled as soon as it is called,
        // and only the returned message routine takes time.
        CurrentBattleLesson = BattleLessons.fire;
        BattleController.MyVehicle?.data.attack *= 2;
        return ShowTutorMessage(message, voice);
    }

    /// <summary>Frees the gun, and waits for the shots.</summary>
    public IEnumerator CheckIfFireLessonIsDone()
    {
        // The gun has been off since Init called SetActiveControls(false), so the goal can't be
        // met without this.
        BattleController.MyVehicle?.PrimaryFireIsOn = true;
        SpriteGroups.SetActiveSpriteGroups(SpriteGroups.gunSightCircleSprites, true);
        JoystickManager.Instance?.ReplaceButtons();
        // Compares the total of the battle's statistics, not the shots since the lesson began.
        yield return Wait.Until(() => BattleStatisticsManager.BattleStats["Shoots"] >= goalShoots);
        StopBlinkingRoutines(SpriteGroups.primaryFireBtnSprites);
    }

    public virtual IEnumerator KillEnemiesLesson()
    {
        for (var i = 0; i < GoalBotKills; i++)
            BotDispatcher.Instance!.CreateBotForCurrentProject();
        // Started before the message, whose delay gives the search time to find a target before
        // the arrow needs one.
        var enemyFindingRoutine = StartRoutine(GetClosestEnemy());
        CurrentBattleLesson = BattleLessons.killEnemies;
        yield return ShowTutorMessage(KeyKillEnemies, VoiceEventKey.KillEnemiesLesson);
        yield return PointUntil(() => AllBotsDead, () => closestEnemy);
        // The search loops without end, so the lesson has to stop it.
        enemyFindingRoutine.Stop();
        Accomplish(BattleLessons.killEnemies);
        yield return HideTutorMessage();
    }

    public IEnumerator ShowReminder()
    {
        yield return ShowTutorMessage(KeyReminder, KeyVoiceReminder);
        yield return Wait.Seconds(ReadingTime);
        yield return HideTutorMessage();
        // HideTutorMessage has already waited for the slide; this adds a pause of the same length
        // before the chain ends.
        yield return Wait.Seconds(SlideTime);
    }

    /// <summary>
    /// Gives null without an own vehicle or without candidates, and PointUntil then hides the
    /// arrow. Squared distances keep the same order as real ones and save the root.
    /// </summary>
    static SceneObject? Closest(IEnumerable<Component> candidates) =>
        BattleController.MyVehicle?.SceneObject.Position is { } own
            ? candidates
                .Where(candidate => candidate != null)
                .MinBy(candidate => Vector3.DistanceSquared(candidate.SceneObject.Position, own))
                ?.SceneObject
            : null;

    /// <summary>
    /// Stop one group before revealing the next: InitBlinkingRoutines replaces the list by which
    /// StopBlinkingRoutines finds the running routines.
    /// </summary>
    void Reveal(List<Sprite> control)
    {
        SpriteGroups.SetActiveSpriteGroups(control, true);
        InitBlinkingRoutines(control, BlinkingMode.hard);
    }

    IEnumerator CheckIfPickUpBonusLessonIsDone()
    {
        var bonusFindingRoutine = StartRoutine(GetClosestBonus());
        // Listens only from here on, so a bonus taken while the message was still to come does not
        // count.
        this.Listen<BonusTaken>(EventId.ItemTaken, OnPickUpBonus);
        yield return PointUntil(() => bonusLessonIsDone, () => closestBonus);
        bonusFindingRoutine.Stop();
        Accomplish(BattleLessons.pickUpBonus);
    }

    /// <summary>
    /// The |= keeps a success: a bonus that another player takes afterwards can't set it back to
    /// false.
    /// </summary>
    void OnPickUpBonus(BonusTaken taken) => bonusLessonIsDone |= taken.Taker == BattleController.MyPlayerId;

    /// <summary>The player's own destruction counts too.</summary>
    void CountBotKills() => botKills++;

    IEnumerator GetClosestBonus()
    {
        while (true)
        {
            closestBonus = Closest(BonusDispatcher.Instance!.BonusItems);
            yield return Wait.Seconds(DIRECTION_CHECK_TIME);
        }
    }

    IEnumerator GetClosestEnemy()
    {
        while (true)
        {
            // Leaves out the player's own vehicle and those not available, so the arrow turns to
            // another enemy at the next search.
            closestEnemy = Closest(
                BattleController.allVehicles.Values.Where(other => other is { IsAvailable: true, IsMain: false })
            );
            yield return Wait.Seconds(DIRECTION_CHECK_TIME);
        }
    }
}
