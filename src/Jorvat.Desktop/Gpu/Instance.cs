using System.Runtime.InteropServices;

namespace Jorvat.Desktop.Gpu;

/// <summary>What differs between the copies of a mesh that one draw call draws.</summary>
[StructLayout(LayoutKind.Sequential)]
readonly struct Instance
{
    public const int Attributes = 5;

    readonly Vector4 rowX,
        rowY,
        rowZ,
        paint,
        extras;

    public Instance(in Matrix4x4 pose, Vector4 paint, float trackPhase = 0, float snow = 0, bool receivesShadows = true)
    {
        var rows = Matrix4x4.Transpose(pose);
        (rowX, rowY, rowZ) = (rows.X, rows.Y, rows.Z);
        this.paint = paint;
        extras = new Vector4(trackPhase, snow, receivesShadows ? 0 : 1, 0);
    }

    Instance(in Instance other, float opacity)
    {
        this = other;
        extras.W = opacity;
    }

    /// <summary>The same for the shaders that draw things fading.</summary>
    public Instance Faded(float opacity) => new(this, opacity);

    public static Instance Unmoved { get; } = new(Matrix4x4.Identity, Vector4.One);

    public Matrix4x4 Pose => Matrix4x4.Transpose(Matrix4x4.Create(rowX, rowY, rowZ, Vector4.UnitW));
}
