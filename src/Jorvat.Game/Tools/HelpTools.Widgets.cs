using Jorvat.Game.Ui;

namespace Jorvat.Game.Tools;

public static partial class HelpTools
{
    /// <summary>The width of the interface in its own units; 0 until the loading scene has started.</summary>
    public static int NativeWidth { get; set; }
    public static int NativeHeight { get; set; }

    public static void SaveNativeResolution() =>
        (NativeWidth, NativeHeight) = ((int)UiCamera.NativeSize.X, (int)UiCamera.NativeSize.Y);

    /// <summary>Turns a move in pixels into one in interface units.</summary>
    public static Vector2 GetScreenRelPos(Vector2 delta) =>
        delta * new Vector2(NativeWidth, NativeHeight) / Screen.Size;

    /// <summary>Drops letters from the end until the text fits; no mark is added.</summary>
    public static void ClampLabelText(Label? label, float width)
    {
        if (label == null)
        {
            Log.Error("ClampLabelText. lbl is NULL!");
            return;
        }
        var text = label.Text;
        while (text.Length > 0 && label.Measure(text).X > width)
            text = text[..^1];
        label.Text = text;
    }

    public static void SetTextToAllLabelsInCollection(IEnumerable<Label?>? labels, string? text)
    {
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

    public static void SetScaleToAllSpritesInCollection(IEnumerable<Sprite?>? sprites, Vector3 scale) =>
        SetScaleToAllSpritesInCollection(sprites, scale.X, scale.Y);

    public static void SetScaleToAllSpritesInCollection(IEnumerable<Sprite?>? sprites, float x, float y) =>
        ForEachLiving(sprites, new Vector2(x, y), static (sprite, scale) => sprite.Scale = scale);

    public static void SetColorToAllInterfaceElementsInCollection(
        IEnumerable<InterfaceElementBase?>? elements,
        Color color
    ) => ForEachLiving(elements, color, static (element, color) => element.SetColor(color));

    public static void SetAlphaToAllInterfaceElementsInCollection(
        IEnumerable<InterfaceElementBase?>? elements,
        float alpha
    ) =>
        ForEachLiving(
            elements,
            alpha,
            static (element, alpha) => element.SetColor(element.GetColor().WithAlpha(alpha))
        );

    static void ForEachLiving<T, TValue>(IEnumerable<T?>? elements, TValue value, Action<T, TValue> apply)
        where T : Component
    {
        foreach (var element in elements ?? [])
            if (element != null)
                apply(element, value);
    }
}
