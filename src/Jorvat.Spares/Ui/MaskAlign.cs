namespace Jorvat.Spares.Ui;

/// <summary>Keeps two masks on the inner edges of a bar above and a bar below.</summary>
public sealed class MaskAlign : Component
{
    const float DelaySeconds = 0.1f;

    public required SceneObject topMask;
    public required SceneObject bottomMask;
    public required Widget topAnchor;
    public required Widget bottomAnchor;

    /// <summary>Aligns in a moment, when the bars have found their places.</summary>
    public void VerticalAlign(EventId id = default, EventInfo? info = null) => CallLater(DelaySeconds, Align);

    public void Align()
    {
        topMask.SetY(topAnchor.WorldRect.Bottom);
        bottomMask.SetY(bottomAnchor.WorldRect.Top);
    }

    protected override void OnEnabled()
    {
        Dispatcher.Subscribe(EventId.ResolutionChanged, VerticalAlign);
        Dispatcher.Subscribe(EventId.AdvancedSettingsPageSwitch, VerticalAlign);
        VerticalAlign();
    }

    protected override void OnDisabled()
    {
        Dispatcher.Unsubscribe(EventId.ResolutionChanged, VerticalAlign);
        Dispatcher.Unsubscribe(EventId.AdvancedSettingsPageSwitch, VerticalAlign);
    }
}
