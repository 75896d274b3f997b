/*
 * Moves a sprite's alpha by shares of the range between its remembered value and 1, or 0 when
 * Direction is negative.
 */
namespace Jorvat.Spares.Ui;

/// <summary>Brings a sprite to full opacity and back or, reversed, to none.</summary>
public sealed class Blink : SwingAnimation
{
    Sprite? sprite;
    float startAlpha;

    public override void Reset() => sprite?.Alpha = startAlpha;

    protected override void Remember()
    {
        if (Target.TryGet(out sprite))
            startAlpha = sprite.Alpha;
        else
            Log.Error($"'{Target.Path}' cannot blink: it has no sprite.");
    }

    protected override void Advance(float share)
    {
        // From a start of 0.4 the range is 0.6 wide, so a share of 0.1 adds 0.06.
        var (lowest, highest) = Direction < 0 ? (0, startAlpha) : (startAlpha, 1f);
        sprite?.Alpha = Maths.Clamp(sprite.Alpha + share * (highest - lowest), lowest, highest);
    }
}
