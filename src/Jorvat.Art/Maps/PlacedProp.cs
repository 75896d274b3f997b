using Jorvat.Art.Props;
using Jorvat.Engine.Navigation;
using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Maps;

/// <summary>A prop at its place on a map. The yaw is in degrees; the lift is how far it was meant to be off the ground.</summary>
public sealed record PlacedProp(Prop Prop, Placement Placement, float Yaw, float Lift)
{
    public Vector2 Point => new(Placement.Position.X, Placement.Position.Z);
    public float Radius => Prop.Radius * Placement.Scale.X;

    /// <summary>Its blocks in the world.</summary>
    public IEnumerable<Footprint> Footprints =>
        Prop.Blocks.Select(block => new Footprint(
            Vector3.Transform(block.Center, Placement.ToMatrix()),
            block.Size * Placement.Scale,
            block.Yaw + Yaw
        ));
}
