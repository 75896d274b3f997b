using Jorvat.Game.Controls;
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Game.Signals;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Onboarding;

// What tells the player what to do: the tutor's message, the arrow and the blinking controls.
public abstract partial class BattleTutorial
{
    const float BLINKING_INTERVAL = 0.2f;
    const float FADING_INTERVAL = 0.7f;

    /// <summary>The share of the way to its target by which the arrow turns in a physics step.</summary>
    const float ArrowEasing = 0.1f;

    public enum AnimDirections
    {
        straight,
        reversed,
    }

    public enum BlinkingMode
    {
        hard,
        smooth,
    }

    public required SceneObject arrow;

    /// <summary>Its clip slides the message panel in.</summary>
    public required ClipPlayer emersion;
    public required SceneObject messagePanel;
    public required Label lblTutorMessage;

    /// <summary>Seconds before each message.</summary>
    public float delayBetweenLessons = 2;

    List<Routine> blinkingRoutines = [];

    public bool TutorMessageVisible { get; private set; }

    /// <summary>What the arrow shows the way to; none while it is hidden.</summary>
    public SceneObject? ArrowTarget
    {
        get => arrow.IsActive ? field : null;
        private set;
    }

    static Vector3 ArrowPosition => new(0, GameData.IsGame(Game.Jorvat) ? 3 : 3.5f, 9);

    float SlideTime => emersion.Clip!.Length;

    /// <summary>Calls the keys to press by what is printed on the player's keyboard.</summary>
    public static string MessageOf(string lblName) =>
        Localizer.GetText(lblName, KeyNames.Of(Key.W, Key.A, Key.S, Key.D), KeyNames.Of(Key.Q), KeyNames.Of(Key.E));

    public virtual IEnumerator ShowTutorMessage(string lblName, VoiceEventKey? voice)
    {
        yield return Wait.Seconds(delayBetweenLessons);
        SetTutorialMessage(lblName, voice);
    }

    public virtual IEnumerator HideTutorMessage()
    {
        TutorMessageVisible = false;
        Slide(AnimDirections.reversed);
        yield return Wait.Seconds(SlideTime);
    }

    public void InitBlinkingRoutines(IEnumerable<Sprite> sprites, BlinkingMode mode) =>
        blinkingRoutines = [
            .. sprites.Select(sprite =>
                StartRoutine(
                    mode == BlinkingMode.smooth
                        ? MiscTools.FadingRoutine(sprite, FADING_INTERVAL, 0)
                        : MiscTools.BlinkingRoutine(sprite, BLINKING_INTERVAL)
                )
            ),
        ];

    /// <summary>Leaves these sprites fully shown.</summary>
    public void StopBlinkingRoutines(IEnumerable<Sprite> sprites)
    {
        blinkingRoutines.ForEach(routine => routine.Stop());
        MiscTools.SetSpritesAlpha(sprites, 1);
    }

    protected virtual void SetTutorialMessage(string lblName, VoiceEventKey? voice)
    {
        TutorMessageVisible = true;
        lblTutorMessage.Text = MessageOf(lblName);
        Slide(AnimDirections.straight);
        Say(voice);
    }

    protected virtual void SetUpArrow()
    {
        arrow.SetParent(BattleCamera.Instance!.SceneObject);
        arrow.LocalPosition = ArrowPosition;
        arrow.LocalRotation = Quaternion.Identity;
    }

    static void Say(VoiceEventKey? voice) => Dispatcher.Send(EventId.VoiceRequired, (int?)voice ?? GUIPager.NoVoice);

    void Slide(AnimDirections direction)
    {
        SetAnimationDirection(direction);
        emersion.Play();
    }

    void SetAnimationDirection(AnimDirections direction)
    {
        var state = emersion.State!;
        (state.Speed, state.Time) = direction == AnimDirections.straight ? (1, 0) : (-1, state.Length);
    }

    /// <summary>The lesson ends as soon as it is done, also while there is nothing left to point at.</summary>
    IEnumerator PointUntil(Func<bool> isDone, Func<SceneObject?> target)
    {
        SetUpArrow();
        while (!isDone())
        {
            var goal = ArrowTarget = target();
            arrow.IsActive = goal != null;
            if (goal != null)
                TurnArrow(goal);
            yield return Wait.PhysicsStep;
        }
        arrow.IsActive = false;
    }

    void TurnArrow(SceneObject target) =>
        arrow.Rotation = Rotations.Lerp(arrow.Rotation, Rotations.Look(target.Position - arrow.Position), ArrowEasing);
}
