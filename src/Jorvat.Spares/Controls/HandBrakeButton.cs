namespace Jorvat.Spares.Controls;

/// <summary>Tells whether the hand brake's button is held.</summary>
public sealed class HandBrakeButton : Component
{
    static HandBrakeButton? instance => Sole<HandBrakeButton>.Instance;

    public required UiItem btnHandBrake;

    public static bool IsPressed => instance is { btnHandBrake.IsPressed: true };

    protected override void OnCreated() => Sole<HandBrakeButton>.Instance = this;
}
