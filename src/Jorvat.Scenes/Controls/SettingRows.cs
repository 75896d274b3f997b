using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Controls;

/// <summary>The rows of the pages that tune the controls.</summary>
public static class SettingRows
{
    public const float Width = 820;
    public const float ControlWidth = 390;

    /// <summary>A caption, which is a text key, with a slider to its right.</summary>
    public static StackLayout Slider(string name, string caption, string icon, out Slider slider) =>
        Line(caption, icon, slider = Kit.Slider(name, ControlWidth));

    public static StackLayout Line(string caption, string icon, SceneEntity control) =>
        Kit.Spread(
            Width,
            Kit.Row(Kit.Icon(icon, 30).Tinted(Theme.Soft), Kit.Label(caption).Aligned(Anchor.MiddleLeft).Sized(360, 0)),
            control
        );

    public static Toggle Checkbox(string name, string caption) => Kit.Checkbox(name, caption, width: Width);
}
