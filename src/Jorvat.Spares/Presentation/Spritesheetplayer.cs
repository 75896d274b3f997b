/*
 * Derives the cell from the time since the scene loaded and moves the material's texture window
 * onto it; without a renderer the component disables itself at the start.
 */
namespace Jorvat.Spares.Presentation;

/// <summary>Shows the cells of its renderer's texture one after another, row by row from the top.</summary>
public sealed class Spritesheetplayer : Component
{
    public int _uvTieX = 1;
    public int _uvTieY = 1;
    public int _fps = 10;
    public bool Loop;

    Renderer? _myRenderer;
    /// <summary>
    /// No cell has index -1, so the first one shown is also written to the material.
    /// </summary>
    int _lastIndex = -1;

    protected override void OnStarted() => Enabled = SceneObject.TryGet(out _myRenderer);

    protected override void OnFrame()
    {
        var cells = _uvTieX * _uvTieY;
        var index = (int)(Time.SinceSceneLoaded * _fps) % cells;
        if (index == cells - 1 && !Loop)
            Enabled = false;
        else if (index != _lastIndex && _myRenderer?.Material is { } material)
        {
            var size = new Vector2(1f / _uvTieX, 1f / _uvTieY);
            // In a sheet 4 wide and 2 high, index 5 is row 1, column 1, with offset (0.25, 0).
            var (row, column) = Math.DivRem(index, _uvTieX);
            material.MainTextureOffset = new(size.X * column, 1 - size.Y * (row + 1));
            material.MainTextureScale = size;
            _lastIndex = index;
        }
    }
}
