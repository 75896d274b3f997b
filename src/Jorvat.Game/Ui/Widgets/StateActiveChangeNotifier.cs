namespace Jorvat.Game.Ui;

/// <summary>Tells its listeners when its object is shown or hidden.</summary>
public sealed class StateActiveChangeNotifier : Component
{
    public event Action<bool>? OnActiveStateChanged;

    protected override void OnEnabled() => OnActiveStateChanged?.Invoke(true);

    protected override void OnDisabled() => OnActiveStateChanged?.Invoke(false);
}
