namespace Jorvat.Engine.Hosting;

/// <summary>The window as the game sees it. Points are pixels from the lower left corner.</summary>
public static class Screen
{
    public static int Width => Math.Max(Window.Width, 1);
    public static int Height => Math.Max(Window.Height, 1);
    public static Vector2 Size => new(Width, Height);
    public static float Aspect => (float)Width / Height;
    public static (int Width, int Height) DisplaySize => Window.DisplaySize;

    public static bool IsFullScreen
    {
        get => Window.IsFullScreen;
        set => Window.IsFullScreen = value;
    }

    static IWindow Window => HostServices.Current.Window;

    public static void Resize(int width, int height, bool fullScreen)
    {
        IsFullScreen = fullScreen;
        Window.Resize(width, height);
    }
}
