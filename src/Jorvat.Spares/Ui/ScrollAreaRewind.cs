namespace Jorvat.Spares.Ui;

/// <summary>Shows a list's far end and scrolls back, as a hint that it scrolls.</summary>
public sealed class ScrollAreaRewind : Component
{
    public required ScrollArea area;

    /// <summary>Whole lists per second.</summary>
    public float speed = 1;
    public float delay;
    public bool repeatOnEnable;

    bool activateUpdate;
    bool started;

    protected override void OnStarted() => CallLater(delay, Activate);

    protected override void OnEnabled()
    {
        if (started && repeatOnEnable)
            CallLater(delay, Activate);
    }

    protected override void OnFrame()
    {
        if (!activateUpdate)
            return;
        area.Value -= Time.Delta * speed;
        activateUpdate = area.Value > 0;
    }

    void Activate()
    {
        area.Value = 1;
        activateUpdate = started = true;
    }
}
