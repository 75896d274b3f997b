/*
 * Slides the box between two places and keeps the open state in the settings store, which
 * SlideAsStored reads back for both the arrows and the target. The box first moves when
 * ScoresBoxActivated arrives; after that each click flips the stored flag and slides again.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;

namespace Jorvat.Game.Ui;

/// <summary>The box of the leaderboards, which slides in and out and remembers which it was.</summary>
public sealed class AnimatedWindow : Component
{
    public const string REGKEY_SCORES_BOX_STATE = "ScoresBoxState";

    /// <summary>From the shown to the hidden place.</summary>
    public required Vector3 deltaPosition;
    public required SceneObject arrowIsOpened;
    public required SceneObject arrowIsClosed;
    public required UiItem button;
    public float timeToFinish = 0.3f;

    Vector3? showPosition;
    Tween? tween;

    public static bool IsStoredAsOpen => SettingsStore.GetBool(REGKEY_SCORES_BOX_STATE);

    public void OnClick()
    {
        Dispatcher.Send(EventId.HideContextMenu, new EventInfo_SimpleEvent());
        MenuController.CheckBoxSound();
        // Stored before the slide, since SlideAsStored takes its direction from the store.
        SettingsStore.SetBool(REGKEY_SCORES_BOX_STATE, !IsStoredAsOpen);
        SlideAsStored();
        Dispatcher.Send(EventId.TouchableAreaChanged);
    }

    protected override void OnCreated() => this.Listen(EventId.ScoresBoxActivated, OnScoresArrived);

    /// <summary>
    /// Finishes a running slide, so that the box is not left halfway when it is switched off.
    /// </summary>
    protected override void OnDisabled() => tween?.Complete();

    /// <summary>
    /// The first call captures the shown place, so it must come before anything moves the box. With
    /// a shown x of 10 and a delta of -300, the hidden x is -290.
    /// </summary>
    Vector3 PlaceFor(bool open) => (showPosition ??= SceneObject.LocalPosition) + (open ? default : deltaPosition);

    void OnScoresArrived()
    {
        // Only on the first arrival: the box jumps to its hidden place, so a stored open state
        // slides in from there.
        if (showPosition is null)
            SceneObject.LocalPosition = PlaceFor(open: false);
        // Once the player has toggled the box the key exists, and the button stays visible
        // whatever the level.
        var isTooEarly =
            HangarController.firstHangarEnter
            && ProfileInfo.Level <= GameData.hideScoresTillLevel
            && !SettingsStore.Has(REGKEY_SCORES_BOX_STATE);
        button.SceneObject.IsActive = !isTooEarly;
        SlideAsStored();
    }

    void SlideAsStored()
    {
        var open = IsStoredAsOpen;
        arrowIsOpened.IsActive = open;
        arrowIsClosed.IsActive = !open;
        tween?.Complete();
        tween = SceneObject.TweenMove(PlaceFor(open), timeToFinish);
    }
}
