/*
 * ResizeScreen runs on enabling and at each change of resolution. ReshapeThis notes the window's
 * old lower edge in oldMinLayoutY and stretches the window between the bars; AfterReshape then
 * uses the difference to fit the content length, and also sets the scrollbar and moves the master
 * with its followers. The two must run in that order. Disabling puts the fixed lengths back.
 */
using Jorvat.Game.Data;

namespace Jorvat.Spares.Ui;

/// <summary>Fits a scroll window between the bars at the top and the bottom of the screen.</summary>
public sealed class ScrollResizer : Component
{
    public required UiLayout mainLayout;
    public required ScrollArea ScrollableArea;
    public required Widget scrollbar;

    /// <summary>Stays at a fixed distance under the window's top; the aligned objects move with it.</summary>
    public required SceneObject master;
    public SceneObject[] alignedObjects = [];
    public Widget? down;
    public Widget[] up = [];

    public float MinLayoutYFullHd = -552;
    public float DistanceBetweenMasterAndObject = 75;
    public float ScrollAreaContentLenghtFullHd = 600;
    public float ScrollbarLenghtFullHd = 342;
    public float ScrollableVisibleAreaFullHd = 230;

    float oldMinLayoutY;

    public void ResizeScreen(EventId id, EventInfo? info)
    {
        ReshapeThis();
        AfterReshape();
    }

    public void ReshapeThis()
    {
        // Noted before the early return, so that without a camera AfterReshape finds a difference
        // of zero.
        oldMinLayoutY = mainLayout.LocalRect.Bottom;
        if (GameData.CurSceneGuiCamera?.ScreenExtents is not { } screen)
            return;
        var bottom = screen.Bottom + (down?.WorldRect.Height ?? 0);
        var top = screen.Top - up.Sum(bar => bar.WorldRect.Height);
        // The first offset moves the bottom edge and the second the top: a bottom at -500 that
        // belongs at -600 gets -100.
        mainLayout.Reshape(new(0, bottom - mainLayout.WorldRect.Bottom), new(0, top - mainLayout.WorldRect.Top));
    }

    public void AfterReshape()
    {
        var lowerBound = mainLayout.LocalRect.Bottom;
        // With the default values, a lower edge at -652 lies 100 below the design and gives a bar
        // of 442.
        scrollbar.Height = ScrollbarLenghtFullHd + MathF.Abs(lowerBound - MinLayoutYFullHd);
        ScrollableArea.Value = 0;
        var shift = Vectors.Up * (mainLayout.WorldRect.Top - DistanceBetweenMasterAndObject - master.Position.Y);
        // The master is taken out by name and appended once, so listing it among the followers
        // does not move it twice.
        foreach (var moved in alignedObjects.Where(follower => follower.Name != master.Name).Append(master))
            moved.Position += shift;
        // A lower edge that drops from -552 to -652 shortens the content by 100.
        var length = ScrollableArea.ContentLength - (oldMinLayoutY - lowerBound);
        // Keeps the content one unit longer than the visible part, as far as the cap below allows.
        if (length < ScrollableArea.VisibleLength)
            length = ScrollableArea.VisibleLength + 1;
        ScrollableArea.ContentLength = MathF.Min(length, ScrollAreaContentLenghtFullHd);
    }

    protected override void OnEnabled()
    {
        Dispatcher.Subscribe(EventId.ResolutionChanged, ResizeScreen);
        ResizeScreen(EventId.ResolutionChanged, null);
    }

    protected override void OnDisabled()
    {
        Dispatcher.Unsubscribe(EventId.ResolutionChanged, ResizeScreen);
        scrollbar.Height = ScrollbarLenghtFullHd;
        ScrollableArea.ContentLength = ScrollAreaContentLenghtFullHd;
        ScrollableArea.VisibleLength = ScrollableVisibleAreaFullHd;
    }
}
