/*
 * Fades a light value in and out with the pointer in each frame, and Apply turns it and the item's
 * state into a tint and a shift.
 */
using Jorvat.Engine.Hosting;

namespace Jorvat.Engine.Interface;

/// <summary>Makes an object and its children light up under the pointer, sink when pressed and pale when disabled.</summary>
public sealed class PressLook : DrawGroup
{
    const float Hovered = 1.22f,
        Pressed = 0.84f,
        SecondsToLight = 0.08f,
        Sink = 2;

    float light;

    public required UiItem Item { get; init; }

    /// <summary>
    /// At 0.08 seconds for the full way, a frame of 0.02 moves the light by 0.25.
    /// </summary>
    protected override void OnFrame() =>
        light = Math.Clamp(light + (Item.IsHovered ? 1 : -1) * Time.UnscaledDelta / SecondsToLight, 0, 1);

    protected override void OnDisabled() => light = 0;

    internal override void Apply(ref ShownWidget inherited)
    {
        base.Apply(ref inherited);
        inherited.Tint *= Item.Enabled
            ? new Vector4(new Vector3(Item.IsPressed ? Pressed : float.Lerp(1, Hovered, light)), 1)
            : new(0.7f, 0.7f, 0.7f, 0.7f);
        // Rounded, so that the shift is a whole number of pixels.
        if (Item.IsPressed)
            inherited.Nudge -= new Vector2(0, MathF.Round(Sink * UiCamera.PixelsPerUnit));
    }
}
