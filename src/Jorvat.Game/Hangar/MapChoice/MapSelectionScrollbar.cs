using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hangar;

/// <summary>The strip of maps: a click brings a frame to the middle, and a click on the frame in the middle takes it.</summary>
public sealed class MapSelectionScrollbar : Component
{
    /// <summary>How near to the middle a frame counts as centred.</summary>
    public float mapInCenterOffset = 20;
    public float scrollingSpeed = 2;

    Routine? movingSelectedMapToCenter;

    public static MapSelectionScrollbar? Instance => Sole<MapSelectionScrollbar>.Instance;

    public MapSelector? SelectedMap { get; private set; }
    public bool IsCentered { get; private set; }

    ScrollArea ScrollableArea => SceneObject.Require<ScrollArea>();
    static float HalfScreenWidth => UiCamera.NativeSize.X / 2;

    public void SelectedItemToCenter(MapSelector frame)
    {
        SelectedMap = frame;
        if (IsCentered && MathF.Abs(OffsetOf(frame)) < mapInCenterOffset)
            Confirm();
        else if (IsRunning)
            StartCentring(frame);
    }

    /// <summary>Takes the selected map and goes on to the supplies.</summary>
    public void Confirm()
    {
        if (SelectedMap is not { IsMapAvailableForPlay: true })
            return;
        ProfileInfo.lastMapId = (int)SelectedMap.MapId;
        GUIPager.SetActivePage(ConsumablesPage.PageName);
    }

    protected override void OnCreated() => Sole<MapSelectionScrollbar>.Instance = this;

    protected override void OnEnabled() => Dispatcher.Send(EventId.MapSelectionAppeared, true);

    protected override void OnStarted()
    {
        var frames = MapFramesCreator.MapSelectionFrames;
        if (frames.Count == 0)
            return;
        ScrollableArea.ContentLength = ScrollableArea.MeasureContentLength() + HalfScreenWidth;
        SelectedMap =
            frames.LastOrDefault(frame => (int)frame.MapId == ProfileInfo.lastMapId && frame.IsMapAvailableForPlay)
            ?? frames[0];
        StartCentring(SelectedMap);
    }

    protected override void OnDisabled()
    {
        IsCentered = false;
        Dispatcher.Send(EventId.MapSelectionAppeared, false);
    }

    float OffsetOf(MapSelector frame) => frame.SceneObject.Position.X - SceneObject.Position.X;

    void StartCentring(MapSelector frame)
    {
        movingSelectedMapToCenter?.Stop();
        movingSelectedMapToCenter = StartRoutine(MovingSelectedItemToCenter(frame));
    }

    IEnumerator MovingSelectedItemToCenter(MapSelector frame)
    {
        while (MathF.Abs(OffsetOf(frame)) >= mapInCenterOffset && !ScrollableArea.IsDragged)
        {
            // On a slow machine a whole step would swing past the middle for ever.
            var step = MathF.Min(
                scrollingSpeed * Time.SmoothDelta / HalfScreenWidth,
                1 / MathF.Max(ScrollableArea.Range, 1)
            );
            ScrollableArea.Value += step * OffsetOf(frame);
            yield return Wait.NextFrame;
        }

        MapFramesCreator.Instance!.SceneObject.Require<ToggleGroup>().Selected = frame.UiToggleButton;
        IsCentered = true;
    }
}
