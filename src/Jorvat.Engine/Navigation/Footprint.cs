namespace Jorvat.Engine.Navigation;

/// <summary>An upright box that is in the way of vehicles.</summary>
/// <param name="Yaw">Degrees about the up axis.</param>
public readonly record struct Footprint(Vector3 Center, Vector3 Size, float Yaw = 0)
{
    readonly (float Sin, float Cos) turn = MathF.SinCos(float.DegreesToRadians(Yaw));

    public Vector3 Center { get; } = Center;
    public float Yaw { get; } = Yaw;
    public float Top => Center.Y + Size.Y / 2;
    public float Bottom => Center.Y - Size.Y / 2;

    /// <summary>How far the corners are from the centre, seen from above.</summary>
    public float Reach => new Vector2(Size.X, Size.Z).Length() / 2;

    /// <summary>The distance seen from above; 0 inside.</summary>
    public float DistanceTo(Vector2 point)
    {
        var (x, z) = (point.X - Center.X, point.Y - Center.Z);
        var local = new Vector2(x * turn.Cos - z * turn.Sin, x * turn.Sin + z * turn.Cos);
        return Vector2.Max(Vector2.Abs(local) - new Vector2(Size.X, Size.Z) / 2, Vector2.Zero).Length();
    }
}
