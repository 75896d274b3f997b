using Jorvat.Engine.Input;
using Raylib = Raylib_cs.Raylib;

namespace Jorvat.Desktop.Windowing;

/// <summary>Reports the real mouse to the <see cref="InputQueue"/>, in pixels from the lower left.</summary>
sealed class MouseReader
{
    static readonly Vector2 Upwards = new(1, -1);

    readonly bool hearsEachButton = HeardInput.TryListen();
    Vector2? reported;
    int settlingFrames;

    public bool IsLocked
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;

            // Locking moves the cursor, which must not count as a movement of the hand.
            settlingFrames = 2;
            if (value)
                Raylib.DisableCursor();
            else
                Raylib.EnableCursor();
        }
    }

    static Vector2 PixelSize => new(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());

    public void Read()
    {
        if (hearsEachButton)
            ReportHeardButtons();
        ReportPointer();
        if (hearsEachButton)
            ReportHeardWheel();
        else
            ReportButtonStates();
    }

    void ReportPointer()
    {
        var movement = settlingFrames > 0 ? Vector2.Zero : Raylib.GetMouseDelta() * Upwards;
        settlingFrames = Math.Max(settlingFrames - 1, 0);
        MoveTo(Raylib.GetMousePosition(), movement);
    }

    void MoveTo(Vector2 fromUpperLeft, Vector2 movement)
    {
        var windowSize = Vector2.Max(new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight()), Vector2.One);
        var place = IsLocked ? PixelSize / 2 : (fromUpperLeft / windowSize * Upwards + Vector2.UnitY) * PixelSize;
        if (place != reported || movement != Vector2.Zero)
            InputQueue.MoveMouse(place, movement);
        reported = place;
    }

    void ReportHeardButtons()
    {
        while (HeardInput.Buttons.TryDequeue(out var heard))
        {
            MoveTo(heard.Place, Vector2.Zero);
            InputQueue.SetButton(heard.Button, heard.Down);
        }
    }

    static void ReportHeardWheel()
    {
        if (HeardInput.Notches != 0)
            InputQueue.TurnWheel(HeardInput.Notches);
        HeardInput.Notches = 0;
    }

    static void ReportButtonStates()
    {
        for (var button = MouseButton.Left; button <= MouseButton.Middle; button++)
        {
            var native = (Raylib_cs.MouseButton)button;
            if (Raylib.IsMouseButtonPressed(native) || Raylib.IsMouseButtonReleased(native))
                InputQueue.SetButton(button, Raylib.IsMouseButtonDown(native));
        }
        if (Raylib.GetMouseWheelMoveV().Y is var notches and not 0)
            InputQueue.TurnWheel(notches);
    }
}
