namespace Jorvat.Scenes.Hud;

/// <summary>Keeps a widget as large as the whole window, the margins of a wide one included.</summary>
public sealed class WindowCover : Component
{
    public required Widget cover;

    protected override void OnLateFrame() => cover.Size = Screen.Size / UiCamera.PixelsPerUnit;
}
