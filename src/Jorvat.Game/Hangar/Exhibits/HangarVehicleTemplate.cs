namespace Jorvat.Game.Hangar;

/// <summary>Marks the root of a showroom model.</summary>
public sealed class HangarVehicleTemplate : Component
{
    /// <summary>The part that reaches farthest, which the camera must stay clear of.</summary>
    public MeshRenderer? LongestMesh { get; init; }
}
