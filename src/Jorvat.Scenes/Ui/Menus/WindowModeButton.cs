using Jorvat.Game.Presentation;
using Jorvat.Game.Ui;

namespace Jorvat.Scenes.Ui;

/// <summary>The settings' button for the full screen. It is put away until this shows it, which it does on a desktop.</summary>
public sealed class WindowModeButton : Component
{
    public required Fullscreen button;

    public static SceneObject Build(float width)
    {
        var item = Kit.Button("btnWindowMode", Fullscreen.ChangeState, "lblFullscreen")
            .Sized(width, Theme.ControlHeight);
        var caption = item.SceneObject.GetBelow<LabelLocalizationAgent>(includeInactive: true);
        var button = item.SceneObject.Add(new Fullscreen { fullscreenLabelAgent = caption });
        return Kit.Box("WindowMode", width, Theme.ControlHeight, item)
            .Object()
            .With(new WindowModeButton { button = button });
    }

    protected override void OnStarted() => button.SceneObject.IsActive = App.Device.Kind == DeviceKind.Desktop;
}
