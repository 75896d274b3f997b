namespace Jorvat.Game.Hangar;

/// <summary>A view of a module: the camera looks along the look point's forward, at the pivot, from the pivot's local depth.</summary>
public sealed record CamLookPoint(SceneObject LookPoint, SceneObject Pivot);
