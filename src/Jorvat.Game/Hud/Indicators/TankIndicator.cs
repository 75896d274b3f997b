// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Hud.Indicators;

/// <summary>The plate over another vehicle.</summary>
public sealed class TankIndicator : Component
{
    public void RedrawHealthBar(int armor) { }
}
