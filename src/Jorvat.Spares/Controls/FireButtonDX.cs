namespace Jorvat.Spares.Controls;

/// <summary>A fire button on a plate, with a centre piece that shares its colour.</summary>
public sealed class FireButtonDX : FireButtonCQ
{
    public required Sprite sprCenterFireButton;

    protected override void SetColor(Color color) => sprFireButton.Color = sprCenterFireButton.Color = color;
}
