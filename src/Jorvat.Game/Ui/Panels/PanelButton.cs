namespace Jorvat.Game.Ui;

/// <summary>A button of a <see cref="VerticalPanel"/>, which closes or opens its gap when it is switched.</summary>
public class PanelButton : StateEventSender
{
    public float height;

    /// <summary>Lower ones come first.</summary>
    public int priority;

    public void CalculateHeight() =>
        height = SceneObject.GetAllBelow<Visual>() is [_, ..] visuals
            ? visuals.Max(visual => visual.WorldRect.Top) - visuals.Min(visual => visual.WorldRect.Bottom)
            : 0;
}
