namespace Jorvat.Game.Ui;

/// <summary>Tells its listeners, with itself as the sender, when it is switched on or off.</summary>
public class StateEventSender : Component
{
    public event Action<StateEventSender, bool>? StateChanged;

    protected override void OnEnabled() => StateChanged?.Invoke(this, true);

    protected override void OnDisabled() => StateChanged?.Invoke(this, false);
}
