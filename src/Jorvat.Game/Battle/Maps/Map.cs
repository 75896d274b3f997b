// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Battle.Maps;

/// <summary>What the rest of a battle needs to know of its terrain.</summary>
public sealed class Map : Component
{
    public static Map? Instance { get; set; }
    public static SceneObject? CameraInitialPlace => Instance?.SceneObject;
    public float CameraClippingDistance { get; set; }
}
