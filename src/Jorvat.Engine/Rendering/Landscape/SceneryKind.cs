namespace Jorvat.Engine.Rendering;

/// <summary>One mesh and all the places where it stands.</summary>
/// <param name="IsDetail">Grass and the like: casts no shadow, and thins out on low quality levels.</param>
public sealed record SceneryKind(Mesh Mesh, Placement[] Placements, bool IsDetail = false);
