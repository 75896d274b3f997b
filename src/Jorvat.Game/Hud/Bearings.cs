namespace Jorvat.Game.Hud;

/// <summary>Turns directions of the battlefield into directions on the screen, where ahead is up.</summary>
public static class Bearings
{
    /// <summary>Where a point lies for an observer: x to the right, y ahead. The observer's pitch plays no part.</summary>
    public static Vector2 From(SceneObject observer, Vector3 point)
    {
        var right = observer.Right.XZ().Normalized();
        var offset = (point - observer.Position).XZ();
        return new(Vector2.Dot(offset, right), Vector2.Dot(offset, new(-right.Y, right.X)));
    }

    /// <summary>The rotation of a picture that points up when unturned.</summary>
    public static Quaternion Towards(Vector2 direction) =>
        Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(-direction.X, direction.Y));
}
