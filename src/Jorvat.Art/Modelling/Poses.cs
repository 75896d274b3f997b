namespace Jorvat.Art.Modelling;

/// <summary>Short ways to say where a part goes. Angles are degrees.</summary>
public static class Poses
{
    public static Matrix4x4 At(Vector3 place, float yaw = 0, float pitch = 0, float roll = 0) =>
        Matrix4x4.CreateFromQuaternion(Turn(yaw, pitch, roll)) * Matrix4x4.CreateTranslation(place);

    public static Matrix4x4 Sized(Vector3 place, Vector3 scale, float yaw = 0) =>
        Matrix4x4.CreateScale(scale) * At(place, yaw);

    public static Quaternion Turn(float yaw, float pitch = 0, float roll = 0) =>
        Quaternion.CreateFromYawPitchRoll(
            float.DegreesToRadians(yaw),
            float.DegreesToRadians(pitch),
            float.DegreesToRadians(roll)
        );

    /// <summary>The upright rotation whose z looks the given way.</summary>
    public static Quaternion Facing(Vector3 way) =>
        Quaternion.CreateFromRotationMatrix(Matrix4x4.CreateWorld(default, -way, Vector3.UnitY));

    /// <summary>Stands a part on a surface: its y is the normal, its z as near to forward as can be.</summary>
    public static Matrix4x4 Standing(Vector3 place, Vector3 normal)
    {
        var hint = MathF.Abs(normal.Z) > 0.98f ? Vector3.UnitY : Vector3.UnitZ;
        var forward = Vector3.Normalize(hint - normal * Vector3.Dot(hint, normal));
        return Matrix4x4.CreateWorld(place, -forward, normal);
    }
}
