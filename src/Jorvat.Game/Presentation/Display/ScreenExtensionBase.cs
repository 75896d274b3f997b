/*
 * Waits some frames, resizes the screen and then sends WindowModeChanged. Derived components
 * choose when to call CorrectResolution, which works from the recorded initial resolution and not
 * from the current one, so repeated calls arrive at the same size.
 */
namespace Jorvat.Game.Presentation;

/// <summary>Narrows the screen to the proportions that the layouts are made for, if its scene asks for that.</summary>
public abstract class ScreenExtensionBase : Component
{
    public const float DefaultAspectRatio = 16f / 9;

    public Vector2 nativeResolution = new(1920, 1080);
    public bool isNeedToCorrectResolution;
    public int delayFrameCount = 1;
    /// <summary>
    /// Read when the component is constructed; if it is null then, correcting logs an error and
    /// leaves the screen alone.
    /// </summary>
    public ScreenExtensionData? m_screenExtensionData = ScreenExtensionData.Shared;

    public virtual float NativeAspectRatio
    {
        get
        {
            // A height of zero would break the division, so 16:9 stands in for it.
            if (nativeResolution.Y > 0)
                return nativeResolution.X / nativeResolution.Y;
            DT.LogError("NativeResolution.y:{0}!!!", nativeResolution.Y);
            return DefaultAspectRatio;
        }
    }

    public virtual async Task ScreenSetResolution_Task(
        int width,
        int height,
        bool isSetToFullScreen,
        CancellationToken cancel
    )
    {
        await Frames.Skip(delayFrameCount, cancel);
        // A cancel during the wait means neither a resize nor an event.
        if (cancel.IsCancellationRequested)
            return;
        Screen.Resize(width, height, isSetToFullScreen);
        Dispatcher.Send(EventId.WindowModeChanged);
    }

    public virtual async Task CorrectResolution_Task(CancellationToken cancel)
    {
        if (m_screenExtensionData is not { InitialResolution: var (width, height) } data)
            DT.LogError("m_screenExtensionData == null:{0}", true);
        else if (isNeedToCorrectResolution)
        {
            var native = NativeAspectRatio;
            // For 2560x1080 the ratio 2.37 exceeds 1.78, so the width becomes 1920. A display of
            // 1280x1024 keeps its width.
            var narrowed = data.InitialAspectRatio > native ? (int)(native * height) : width;
            await ScreenSetResolution_Task(narrowed, height, Screen.IsFullScreen, cancel);
        }
    }

    public virtual Task SetFullscreen_Task(
        (int Width, int Height) resolution,
        bool isSetToFullScreen,
        CancellationToken cancel
    ) => ScreenSetResolution_Task(resolution.Width, resolution.Height, isSetToFullScreen, cancel);

    public virtual Task CorrectResolution() => CorrectResolution_Task(Lifetime);
}
