namespace Jorvat.Spares.Controls;

/// <summary>A fire button on a plate, whose pressed colour tells whether the gun is loaded.</summary>
public class FireButtonCQ : TintedFireButton
{
    public required Sprite bg;
    public required Color normalPushedColor;

    protected override Color PushedColor => IsReloading ? reloadingPushedColor : normalPushedColor;

    public override Rect Coord() => bg.ScreenRect;
}
