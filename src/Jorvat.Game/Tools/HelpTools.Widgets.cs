/*
 * Helpers that change widgets one at a time or by the collection. The three collection setters
 * pass their value and a small static lambda to ForEachLiving, which alone walks the collection
 * and skips null entries. NativeWidth and NativeHeight are shared state that stays at zero until
 * SaveNativeResolution copies the camera's size into them.
 */
namespace Jorvat.Game.Tools;

public static partial class HelpTools
{
    /// <summary>The width of the interface in its own units; 0 until the loading scene has started.</summary>
    public static int NativeWidth { get; set; }
    public static int NativeHeight { get; set; }

    public static void SaveNativeResolution() =>
        (NativeWidth, NativeHeight) = ((int)UiCamera.NativeSize.X, (int)UiCamera.NativeSize.Y);

    /// <summary>Drops letters from the end until the text fits; no mark is added.</summary>
    public static void ClampLabelText(Label? label, float width)
    {
        if (label == null)
        {
            Log.Error("ClampLabelText. lbl is NULL!");
            return;
        }
        var text = label.Text;
        // Trims a local copy and writes the label once, after the loop. The length check ends the
        // loop at an empty text, even when the width is negative.
        while (text.Length > 0 && label.Measure(text).X > width)
            text = text[..^1];
        label.Text = text;
    }

    public static void SetTextToAllLabelsInCollection(IEnumerable<Label?>? labels, string? text)
    {
        // Null leaves the labels as they are, while an empty string is written and blanks them.
        if (text is not null)
            ForEachLiving(labels, text, static (label, text) => label.Text = text);
    }

    public static void SetSpriteToAllSpritesInCollection(IEnumerable<Sprite?>? sprites, string? spriteName)
    {
        if (spriteName is not null)
            ForEachLiving(sprites, spriteName, static (sprite, name) => sprite.SpriteName = name);
    }

    public static void SetColorToAllSpritesInCollection(IEnumerable<Sprite?>? sprites, Color color) =>
        ForEachLiving(sprites, color, static (sprite, color) => sprite.Color = color);

    /// <summary>
    /// A null collection counts as empty. The value travels as an argument, so the lambdas can be
    /// static and capture nothing.
    /// </summary>
    internal static void ForEachLiving<T, TValue>(IEnumerable<T?>? elements, TValue value, Action<T, TValue> apply)
        where T : Component
    {
        foreach (var element in elements ?? [])
            if (element != null)
                apply(element, value);
    }
}
