namespace Jorvat.Engine.Rendering;

/// <summary>Four numbers in four bytes, the first one lowest, as graphics cards read them.</summary>
public static class Packing
{
    /// <summary>For numbers from 0 to 1.</summary>
    public static uint Unsigned(Vector4 value) => Join(Vector4.Clamp(value, Vector4.Zero, Vector4.One) * 255);

    /// <summary>For numbers from -1 to 1.</summary>
    public static uint Signed(Vector4 value) => Join(Vector4.Clamp(value, -Vector4.One, Vector4.One) * 127);

    public static Vector4 FromUnsigned(uint packed) =>
        new Vector4((byte)packed, (byte)(packed >> 8), (byte)(packed >> 16), (byte)(packed >> 24)) / 255;

    public static Vector4 FromSigned(uint packed) =>
        new Vector4((sbyte)packed, (sbyte)(packed >> 8), (sbyte)(packed >> 16), (sbyte)(packed >> 24)) / 127;

    static uint Join(Vector4 value)
    {
        value = Vector4.Round(value);
        return (uint)(
            (byte)(int)value.X | (byte)(int)value.Y << 8 | (byte)(int)value.Z << 16 | (byte)(int)value.W << 24
        );
    }
}
