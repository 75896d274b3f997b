namespace Jorvat.Scenes.Ui;

/// <summary>Keeps a picture large enough to cover a window of any shape, without distorting it.</summary>
public sealed class ScreenCover : Component
{
    public required Sprite Picture { get; init; }

    protected override void OnEnabled() => Fit();

    protected override void OnLateFrame() => Fit();

    void Fit()
    {
        var needed = Screen.Size / UiCamera.PixelsPerUnit / Picture.NaturalSize;
        Picture.Size = Picture.NaturalSize * MathF.Max(needed.X, needed.Y);
    }
}
