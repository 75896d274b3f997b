using Jorvat.Engine.Hosting;

namespace Jorvat.Engine.Input;

/// <summary>The mouse in this frame, in pixels from the lower left corner.</summary>
public static class Mouse
{
    internal static readonly ButtonStates States = new(Enum.GetValues<MouseButton>().Length);

    public static Vector2 Position { get; internal set; }

    /// <summary>How far it moved since the last frame, also while the cursor is locked.</summary>
    public static Vector2 Movement { get; internal set; }

    /// <summary>Notches turned in this frame; away from the player is positive.</summary>
    public static float Wheel { get; internal set; }

    public static bool IsLocked
    {
        get => HostServices.Current.Window.IsCursorLocked;
        set => HostServices.Current.Window.IsCursorLocked = value;
    }

    public static bool IsHeld(MouseButton button) => States.IsHeld((int)button);

    public static bool WentDown(MouseButton button) => States.WentDown((int)button);

    public static bool WentUp(MouseButton button) => States.WentUp((int)button);
}
