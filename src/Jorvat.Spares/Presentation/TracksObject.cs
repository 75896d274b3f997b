namespace Jorvat.Spares.Presentation;

/// <summary>Marks an object as a vehicle's track.</summary>
public sealed class TracksObject : Component;
