namespace Jorvat.Game.Tools;

public static partial class MiscTools
{
    /// <summary>Whether a device that turns may turn the picture to either landscape side. A desktop never does.</summary>
    public static bool ScreenAutoOrientation { get; private set; }

    public static void SetScreenAutoOrientation(bool allowed) => ScreenAutoOrientation = allowed;

    public static Texture GetScreenshot() => new(Screen.Width, Screen.Height, App.Host.Window.Capture());

    /// <summary>True for the blank that stands in for a picture that could not be downloaded.</summary>
    public static bool isErrorImage(Texture? texture) =>
        texture
            is {
                Name: "",
                Width: 8,
                Height: 8,
                Filter: TextureFilter.Linear,
                Anisotropy: 1,
                Wrap: TextureWrap.Repeat,
                MipBias: 0
            };

    public static void SetSpritesAlpha(IEnumerable<Visual> sprites, float alpha)
    {
        foreach (var sprite in sprites)
            sprite.Alpha = alpha;
    }

    /// <summary>Lets a label or sprite pulse between the least alpha and 1, without end.</summary>
    public static IEnumerator FadingRoutine(Visual element, float interval, float minValue)
    {
        var initialTime = Time.Now;
        var color = element.Color;
        while (true)
        {
            element.Color = color.WithAlpha(GetFadingAlpha(interval, minValue, initialTime));
            yield return null;
        }
    }

    public static float GetFadingAlpha(float interval, float minValue, float initialTime)
    {
        var swing = (1 - minValue) / 2;
        return 1 - swing + swing * MathF.Cos(2 * (Time.Now / interval - initialTime) + 1);
    }

    public static IEnumerator BlinkingRoutine(Visual element, float interval)
    {
        var color = element.Color;
        return Blink(shown => element.Color = color.WithAlpha(shown ? 1 : 0), interval);
    }

    public static IEnumerator BlinkingRoutine(SceneObject node, float interval) =>
        Blink(shown => node.IsActive = shown, interval);

    static IEnumerator Blink(Action<bool> show, float interval)
    {
        for (var shown = false; ; shown = !shown)
        {
            show(shown);
            yield return Wait.Seconds(interval);
        }
    }
}
