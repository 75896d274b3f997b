/*
 * Writes numbered screenshots at start, on a key or when its timer is due, all through GetScreen.
 * An opaque picture is written at once, while one with transparency is left to a routine that
 * waits for the end of the frame.
 */
namespace Jorvat.Spares.Tools;

/// <summary>A plainer screenshot tool that can keep the picture's transparency.</summary>
public sealed class ScreenShoot2 : Component
{
    public string Name = "Screenshot";
    public int Quality = 1;
    public bool TransparencyCapture;
    public bool ScreenOnStart;
    public bool ScreenTime;
    public float TimeScreenShootBase = 1;
    public Key keyScreenShot = Key.Space;
    public Key keyScreenShotTimer = Key.F11;

    readonly ShotTimer timer = new();
    int index;

    public void GetScreen()
    {
        // Uses the index before it is raised below, so the first file is number 0.
        var fileName = $"{Name}_{index}.png";
        Log.Error(fileName);
        if (TransparencyCapture)
            StartRoutine(CaptureWithAlpha(fileName));
        else
            ScreenCapture.Write(fileName, Quality);
        Log.Info($"ScreenShoot_{++index}_Complete");
    }

    protected override void OnStarted()
    {
        if (ScreenOnStart)
            GetScreen();
    }

    protected override void OnFrame()
    {
        // The key and the timer are checked separately, so one frame can yield two files.
        if (Keyboard.WentUp(keyScreenShot))
            GetScreen();
        if (timer.IsDue(keyScreenShotTimer, ref ScreenTime, TimeScreenShootBase))
            GetScreen();
    }

    /// <summary>
    /// Takes the name as an argument because GetScreen has raised the index by the time this
    /// writes.
    /// </summary>
    IEnumerator CaptureWithAlpha(string fileName)
    {
        yield return Wait.EndOfFrame;
        ScreenCapture.Write(fileName, Quality, keepAlpha: true);
    }
}
