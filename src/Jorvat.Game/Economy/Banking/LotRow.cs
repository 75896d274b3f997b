using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>Cards side by side in a scroll area. Hidden ones take no room, and a few stand in the middle.</summary>
public sealed class LotRow(ScrollArea area, float framesPosY, float framesOffset)
{
    public ScrollArea Area => area;

    /// <summary>In the order in which they stand.</summary>
    public List<SceneObject> Frames { get; } = [];

    public bool HasActiveFrames => Frames.Exists(frame => frame.IsActive);

    /// <summary>The card comes to life first, so that it works while its page is hidden.</summary>
    public T Add<T>(Template<T> template, string? name = null)
        where T : Component
    {
        var card = template.Instantiate();
        card.SceneObject.Name = name ?? card.SceneObject.Name.Replace("(Clone)", "");
        card.SceneObject.SetParent(area.Content);
        Frames.Add(card.SceneObject);
        return card;
    }

    public void MoveToFront(SceneObject frame)
    {
        Frames.Remove(frame);
        Frames.Insert(0, frame);
    }

    public void Discard(SceneObject frame)
    {
        // The waiting indicator is only lent to the card's button.
        if (KorvixSplashScreen.Instance?.waitingIndicator?.wrapper.IsWithin(frame) == true)
            KorvixSplashScreen.SetActiveWaitingIndicator(false);
        Frames.Remove(frame);
        frame.Destroy();
        FramesReposition();
    }

    public void SetActiveBankLot(SceneObject? frame, bool activate)
    {
        if (frame == null || frame.IsActive == activate)
            return;
        frame.IsActive = activate;
        FramesReposition();
    }

    public void FramesReposition()
    {
        var shown = Frames.FindAll(frame => frame.IsActive);
        area.ContentLength = framesOffset + shown.Sum(frame => WidthOf(frame) + framesOffset);
        var x = framesOffset + MathF.Max(area.VisibleLength - area.ContentLength, 0) / 2;
        foreach (var frame in shown)
        {
            frame.LocalPosition = new(x + WidthOf(frame) / 2, framesPosY, 0);
            x += WidthOf(frame) + framesOffset;
        }
    }

    /// <summary>Brings the card of that name as near to the middle as the row allows.</summary>
    public void ScrollTo(string name)
    {
        if (Frames.Find(frame => frame.Name == name) is { } frame)
            area.Value = (frame.LocalPosition.X - area.VisibleLength / 2) / area.Range;
    }

    static float WidthOf(SceneObject frame) => frame.Room().Width;
}
