namespace Jorvat.Art.Modelling;

/// <summary>One floor of a stacked solid: its height and how far it reaches sideways, forward and back.</summary>
public readonly record struct Tier(float Y, float HalfWidth, float Front, float Back)
{
    public Tier Shrunk(float by, float raisedBy) => new(Y + raisedBy, HalfWidth - by, Front - by, Back + by);

    /// <summary>Stretches a point of a plan that fills -1..1 both ways over this floor.</summary>
    public Vector3 Place(Vector2 point) => new(point.X * HalfWidth, Y, float.Lerp(Back, Front, (point.Y + 1) / 2));
}
