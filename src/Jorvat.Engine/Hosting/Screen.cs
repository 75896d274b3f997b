namespace Jorvat.Engine.Hosting;

/// <summary>The window as the game sees it. Points are pixels from the lower left corner.</summary>
public static class Screen
{
    static Vector2 announced;

    /// <summary>Raised at the start of the first frame with a new size.</summary>
    public static event Action? Resized;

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

    internal static void AnnounceResize()
    {
        var before = announced;
        announced = Size;
        if (before == default || before == announced)
            return;
        foreach (var handler in Delegate.EnumerateInvocationList(Resized))
            Log.Guard(handler);
    }
}
