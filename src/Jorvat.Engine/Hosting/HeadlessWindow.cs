/*
 * Serves as the default window of HostServices, holding what is set on it in plain properties,
 * with no events to read and nothing to draw.
 */
namespace Jorvat.Engine.Hosting;

/// <summary>A window that has a size and shows nothing.</summary>
public class HeadlessWindow(int width = 1280, int height = 720) : IWindow
{
    public int Width { get; private set; } = width;
    public int Height { get; private set; } = height;
    /// <summary>
    /// Keeps the size given at construction, whatever Resize does later.
    /// </summary>
    public (int Width, int Height) DisplaySize { get; } = (width, height);
    public bool IsFullScreen { get; set; }
    public bool HasFocus { get; set; } = true;
    public bool IsCursorLocked { get; set; }
    public string Clipboard { get; set; } = "";

    public void Resize(int width, int height) => (Width, Height) = (width, height);

    public void ReadEvents() { }

    public void Draw() { }

    /// <summary>
    /// Four zero bytes a pixel at the present size: 1280 by 720 gives 3,686,400.
    /// </summary>
    public virtual byte[] Capture() => new byte[Width * Height * 4];
}
