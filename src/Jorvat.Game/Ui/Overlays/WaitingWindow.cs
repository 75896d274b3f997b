namespace Jorvat.Game.Ui;

/// <summary>A window that asks the player to wait. The Back key rests while it is open.</summary>
public sealed class WaitingWindow : Component
{
    public SceneObject? wrapper;

    public static WaitingWindow? Instance => Sole<WaitingWindow>.Instance;
    public bool IsWindowOpen => wrapper is { IsActive: true };
    public Action? OnCanceled { get; private set; }

    public void WindowWaiting(bool state, Action? cancelCallback = null)
    {
        if (wrapper is not null)
        {
            wrapper.IsActive = state;
            OnCanceled = cancelCallback;
        }
    }

    protected override void OnCreated()
    {
        if (Instance != null)
            Destroy();
        else
            Sole<WaitingWindow>.Instance = this;
    }
}
