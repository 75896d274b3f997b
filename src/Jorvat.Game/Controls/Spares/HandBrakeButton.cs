namespace Jorvat.Game.Controls;

/// <summary>Tells whether the hand brake's button is held.</summary>
public sealed class HandBrakeButton : Component
{
    static HandBrakeButton? instance
    {
        get => field.IfAlive();
        set;
    }

    public required UiItem btnHandBrake;

    public static bool IsPressed => instance is { btnHandBrake.IsPressed: true };

    protected override void OnCreated() => instance = this;
}
