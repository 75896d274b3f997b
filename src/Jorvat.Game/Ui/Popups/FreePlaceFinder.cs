namespace Jorvat.Game.Ui;

/// <summary>Keeps a panel where it covers no button and no text. While no place is free it waits out of sight.</summary>
public sealed class FreePlaceFinder : Component
{
    /// <summary>Beyond the screen's edge, where the panel stays awake and can still close itself.</summary>
    static readonly Vector3 OutOfSight = new(0, 10_000, 0);

    /// <summary>Holds the panel alone, whose own switch says whether there is anything to show.</summary>
    public required SceneObject holder;

    /// <summary>As large as the panel, the best first. They stand beside the holder.</summary>
    public required Widget[] places;

    Widget? place;

    protected override void OnLateFrame()
    {
        if (!holder.Children[0].IsActive)
        {
            place = null;
            return;
        }
        if (place is null || !IsFree(place))
            place = FindFree();
        holder.LocalPosition = place?.SceneObject.LocalPosition ?? OutOfSight;
    }

    Widget? FindFree()
    {
        foreach (var candidate in places)
            if (IsFree(candidate))
                return candidate;
        return null;
    }

    bool IsFree(Widget candidate)
    {
        var area = candidate.ScreenRect;
        foreach (ref readonly var shown in UiTree.Collect())
            if (
                shown.Widget is UiItem { IsBackdrop: false } or Label { Text: not "" }
                && shown.Tint.W > 0
                && shown.VisibleRect.Overlaps(area)
                && !shown.Widget.SceneObject.IsWithin(holder)
            )
                return false;
        return true;
    }
}
