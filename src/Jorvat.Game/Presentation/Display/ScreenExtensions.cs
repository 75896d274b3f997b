/*
 * Polls the screen in OnFrame and compares it with the last size and mode seen. A new size starts
 * OnResolutionChange, which narrows the screen if needed and then sends ResolutionChanged; a new
 * mode is announced at once. Two flags pause the polling while either routine runs, and changes
 * made meanwhile are found by the first comparison afterwards.
 */
namespace Jorvat.Game.Presentation;

/// <summary>Watches the screen: cuts one wider than 16:9 down to that, and announces new sizes and window modes.</summary>
public sealed class ScreenExtensions : Component
{
    public enum State
    {
        Fullscreen,
        Window,
    }

    /// <summary>Off where the player sizes the window by hand: a wide one gets margins instead.</summary>
    public bool narrowsWideScreens = true;

    Vector2 seenSize;
    State state = State.Window;
    bool isExecutingNarrowScreenFix;
    bool isChangingResolution;

    /// <summary>
    /// True for a screen wider than 16:9, such as 2560x1080; exactly 16:9 does not count.
    /// </summary>
    public static bool IsNarrowScreen => Screen.Aspect > ScreenExtensionBase.DefaultAspectRatio;

    static State ScreenState => Screen.IsFullScreen ? State.Fullscreen : State.Window;
    static string ScreenFacts =>
        $"full screen {Screen.IsFullScreen}, {Screen.Width}x{Screen.Height} of {Screen.DisplaySize}";

    protected override void OnCreated()
    {
        seenSize = Screen.Size;
        state = ScreenState;
        this.Listen(EventId.WindowModeChanged, OnWindowModeChanged);
        Trace($"ScreenExtensions: {ScreenFacts}");
        if (narrowsWideScreens && IsNarrowScreen)
            StartRoutine(FixForNarrowScreen());
    }

    protected override void OnFrame()
    {
        if (isExecutingNarrowScreenFix || isChangingResolution)
            return;
        if (seenSize != Screen.Size)
        {
            // Stored before the routine narrows anything, so the narrowed size counts as a further
            // change and is announced in its turn.
            seenSize = Screen.Size;
            StartRoutine(OnResolutionChange());
        }
        if (state != ScreenState)
            AnnounceWindowMode();
    }

    static void OnWindowModeChanged() => Trace($"ScreenExtensions.OnWindowModeChanged: {ScreenFacts}");

    static void Trace(string line)
    {
        if (App.IsDevelopmentBuild)
            Log.Info(line);
    }

    void AnnounceWindowMode()
    {
        // Stored first, so that one switch is announced once.
        state = ScreenState;
        if (state == State.Fullscreen)
            Fullscreen.GoFullscreen();
        Trace(
            state == State.Fullscreen
                ? "ScreenExtensions: Window mode changed to fullscreen"
                : "ScreenExtensions: Window mode changed to window"
        );
        Dispatcher.Send(EventId.WindowModeChanged);
    }

    IEnumerator FixForNarrowScreen()
    {
        Trace("ScreenExtensions.FixForNarrowScreen");
        isExecutingNarrowScreenFix = true;
        // The cast rounds down, so the result does not exceed 16:9: a height of 768 gives 1365.
        Screen.Resize(
            (int)(Screen.Height * ScreenExtensionBase.DefaultAspectRatio),
            Screen.Height,
            Screen.IsFullScreen
        );
        // The flag stays up for two more frames, to give the resize time to show before OnFrame
        // compares sizes again.
        yield return null;
        yield return null;
        isExecutingNarrowScreenFix = false;
    }

    IEnumerator OnResolutionChange()
    {
        isChangingResolution = true;
        yield return null;
        yield return null;
        if (narrowsWideScreens && IsNarrowScreen)
            yield return FixForNarrowScreen();
        Trace($"ScreenExtensions.OnResolutionChange: {ScreenFacts}");
        isChangingResolution = false;
        // Sent after any narrowing has finished, so listeners do not lay out for the width that
        // was about to be cut.
        Dispatcher.Send(EventId.ResolutionChanged);
    }
}
