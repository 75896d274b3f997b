namespace Jorvat.Spares.Controls;

/// <summary>Tells whether the hand brake's button is held.</summary>
public sealed class HandBrakeButton : Component
{
    static HandBrakeButton? instance
    {
        get => Sole<HandBrakeButton>.Instance;
        set => Sole<HandBrakeButton>.Instance = value;
    }

    public required UiItem btnHandBrake;

    public static bool IsPressed => instance is { btnHandBrake.IsPressed: true };

    protected override void OnCreated() => instance = this;
}
