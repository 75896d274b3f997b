// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Presentation.Effects;

/// <summary>The outline of the vehicle that is aimed at.</summary>
public sealed class VehicleMarker : Component
{
    public void SetMarkedStatus(bool marked) { }
}
