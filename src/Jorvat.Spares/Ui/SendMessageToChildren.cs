namespace Jorvat.Spares.Ui;

/// <summary>Calls a method each time its object is shown.</summary>
public sealed class SendMessageToChildren : Component
{
    public Action? method;

    protected override void OnEnabled() => method?.Invoke();
}
