/*
 * Decides from static flags and the open windows whether the mouse is captured. UpdateCursorState
 * works this out anew on input updates, window changes, focus changes and the battle's end, so a
 * direct LockCursor or UnlockCursor holds only until the next of these. Steering begins when the
 * main tank appears, and the component destroys itself then if the camera is not mouse-controlled.
 */
using Jorvat.Game.Hud;

namespace Jorvat.Game.Controls;

/// <summary>Locks the cursor while the mouse steers the camera, and frees it whenever the player needs to point.</summary>
public sealed class CursorManager : Component
{
    static CoveringWindows? windows;
    static bool isSteering;
    static bool isBattleEnded;

    public static bool GuiOnScreen => windows is { Any: true };
    public static bool UnlockButtonIsDown => Input.GetButton(ActionNames.UnlockMouse);

    public static void LockCursor() => SetLocked(true);

    public static void UnlockCursor() => SetLocked(false);

    public static void UpdateCursorState() =>
        SetLocked(isSteering && !isBattleEnded && !UnlockButtonIsDown && !GuiOnScreen);

    protected override void OnCreated()
    {
        // Static fields outlive the component, so values left by the previous battle are cleared
        // here.
        isBattleEnded = isSteering = false;
        windows = new(this, UpdateCursorState);
        this.Listen(EventId.MainTankAppeared, OnMainTankAppeared);
        this.Listen(EventId.BattleEnd, OnBattleEnded);
        this.Listen(EventId.SquadBattleEnd, OnBattleEnded);
        InputMapping.SourcesUpdating += UpdateCursorState;
    }

    protected override void OnFocusChanged(bool focused) => UpdateCursorState();

    protected override void OnDestroyed()
    {
        InputMapping.SourcesUpdating -= UpdateCursorState;
        windows = null;
        // With steering off, a later UpdateCursorState also leaves the cursor free.
        isSteering = false;
        UnlockCursor();
    }

    static void SetLocked(bool locked)
    {
        if (Mouse.IsLocked != locked)
            Mouse.IsLocked = locked;
    }

    void OnMainTankAppeared(EventId id, EventInfo? info)
    {
        isSteering = BattleCamera.Instance is { IsMouseControlled: true };
        if (!isSteering)
            Destroy();
    }

    void OnBattleEnded(EventId id, EventInfo? info)
    {
        isBattleEnded = true;
        UpdateCursorState();
    }
}
