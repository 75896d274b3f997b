namespace Jorvat.Game.Presentation.Decoration;

/// <summary>Marks an object as a vehicle's track.</summary>
public sealed class TracksObject : Component;
