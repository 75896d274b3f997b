namespace Jorvat.Engine.Hosting;

/// <summary>The window of a host. Sizes are in pixels.</summary>
public interface IWindow
{
    int Width { get; }
    int Height { get; }
    (int Width, int Height) DisplaySize { get; }
    bool IsFullScreen { get; set; }
    bool HasFocus { get; }

    /// <summary>A locked cursor is hidden and only reports how far it moves.</summary>
    bool IsCursorLocked { get; set; }
    string Clipboard { get; set; }

    void Resize(int width, int height);

    /// <summary>Feeds the <c>InputQueue</c>; a press on the close button calls <c>App.RequestQuit</c>.</summary>
    void ReadEvents();

    void Draw();

    /// <summary>The present frame as RGBA bytes, top row first.</summary>
    byte[] Capture();
}
