// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Hud.Cameras;

/// <summary>The camera that follows the own vehicle.</summary>
public sealed class BattleCamera : Component
{
    public static BattleCamera? Instance { get; set; }
    public required Camera Cam { get; init; }
    public bool IsZoomed { get; set; }
    public bool IsMouseControlled { get; set; }
    public float TurretIndicationZoomSqrDist => 2000;
}
