// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Hangar.Bodykits;

/// <summary>Paints a vehicle model.</summary>
public sealed class BodykitController : Component
{
    public Pattern? Camouflage { get; private set; }
    public Decal? Sticker { get; private set; }

    public void DrawCamouflage(Pattern? pattern, int vehicleId) => Camouflage = pattern;

    public void ResetCamouflageMaterial() => Camouflage = null;

    public void DrawDecal(Decal? decal) => Sticker = decal;

    public void SetShadowPlane() { }
}
