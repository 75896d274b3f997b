using Jorvat.Game.Signals;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Onboarding;

/// <summary>Teaches the battle tutorial's lessons for keyboard and mouse, with pictures of both beside the message.</summary>
public abstract class BattleTutorial_PC_Part : Component
{
    /// <summary>The keys in the pictures that would show a player with another layout the wrong letters.</summary>
    static readonly Dictionary<string, Key[]> PicturedLetters = new()
    {
        ["wasdBtns"] = [Key.W, Key.A, Key.S, Key.D],
        ["qeBtns"] = [Key.Q, Key.E],
        ["zxBtns"] = [Key.Z, Key.X],
    };

    /// <summary>The frame behind the message.</summary>
    public StretchImageByText? imageStretcher;
    public float sprXPadding = 20;

    /// <summary>Set after the tutorial is made, since each needs the other.</summary>
    public BattleTutorial battleTutorial = null!;

    /// <summary>The keys to press. It is a child of the message, and is placed right of the text.</summary>
    public required Sprite spr;

    /// <summary>Holds the other ways of doing the same: <see cref="sprMouse"/> and <see cref="sprAlt"/>.</summary>
    public required SceneObject alternatives;
    public required Sprite sprAlt;
    public required Sprite sprMouse;

    /// <summary>The "or" between the keys beside the message and the mouse.</summary>
    public required SceneObject orMouse;

    /// <summary>The "or" before <see cref="sprAlt"/>.</summary>
    public required SceneObject orAlt;

    float defaultAddToTextLength;

    public virtual string KeyFire => "tutorialMessageKey_9";

    public abstract IEnumerator Lessons();

    protected override void OnStarted() => defaultAddToTextLength = imageStretcher?.addToTextLength ?? 0;

    protected virtual IEnumerator MoveLesson()
    {
        BattleTutorial.CurrentBattleLesson = BattleTutorial.BattleLessons.move;
        yield return battleTutorial.ShowTutorMessage(battleTutorial.KeyMove, VoiceEventKey.TankMoveLessonButtons);
        SetBtnsSprite("arrowBtns");
        BattleTutorial.SwitchOnMoveJoystick();
        yield return battleTutorial.CheckIfMoveLessonIsDone();
        yield return HideTutorMessage();
    }

    protected virtual IEnumerator HideTutorMessage()
    {
        yield return battleTutorial.HideTutorMessage();
        MiscTools.SetObjectsActivity([spr.SceneObject, sprAlt.SceneObject, sprMouse.SceneObject, alternatives], false);
        imageStretcher?.addToTextLength = defaultAddToTextLength;
    }

    protected void SetBtnsSprite(string spriteName) => SetBtnsSprite(spr, spriteName);

    protected void SetBtnsSprite(Sprite sprite, string spriteName)
    {
        if (PicturedLetters.GetValueOrDefault(spriteName) is { } letters && letters.Any(IsPrintedOtherwise))
            return;
        sprite.SceneObject.IsActive = true;
        sprite.SpriteName = spriteName;
        if (sprite == spr)
            Align(battleTutorial.lblTutorMessage);
        else
            alternatives.IsActive = true;
        var hasKeys = spr.SceneObject.IsActive;
        var hasMouse = sprMouse.SceneObject.IsActive;
        orMouse.IsActive = hasKeys && hasMouse;
        orAlt.IsActive = sprAlt.SceneObject.IsActive && (hasKeys || hasMouse);
    }

    static bool IsPrintedOtherwise(Key key) => Keyboard.PrintOn(key) is not null;

    void Align(Label message)
    {
        if (imageStretcher == null)
            return;
        spr.SceneObject.LocalPosition = new(message.Measure(message.Text).X + sprXPadding + spr.Width / 2, 0, 0);
        imageStretcher.addToTextLength = defaultAddToTextLength + sprXPadding + spr.Width;
        imageStretcher.StretchImage();
    }
}
