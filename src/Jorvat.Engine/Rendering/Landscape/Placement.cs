namespace Jorvat.Engine.Rendering;

/// <summary>Where one piece of scenery stands in the world.</summary>
/// <param name="Tint">Multiplies its painted and its swaying vertices; may exceed 1.</param>
public readonly record struct Placement(Vector3 Position, Quaternion Rotation, Vector3 Scale, Vector3 Tint)
{
    public Placement(Vector3 position, Quaternion rotation, float scale = 1)
        : this(position, rotation, new Vector3(scale), Vector3.One) { }

    public Matrix4x4 ToMatrix() =>
        Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateFromQuaternion(Rotation) * Matrix4x4.CreateTranslation(Position);
}
