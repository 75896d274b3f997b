namespace Jorvat.Game.Controls;

/// <summary>Restores the player's keys when its scene starts.</summary>
public sealed class LoadBindingMaps : Component
{
    protected override void OnStarted() => StoredBindings.LoadOrStoreDefaults();
}
