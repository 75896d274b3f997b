namespace Jorvat.Engine.Rendering;

/// <summary>Shows a map's ground and water where its heights say, whatever the pose of the object.</summary>
public sealed class GroundRenderer : Drawn<GroundRenderer>
{
    public required Ground Ground { get; init; }
}
