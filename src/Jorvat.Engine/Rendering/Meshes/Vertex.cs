using System.Runtime.InteropServices;
using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Rendering;

/// <summary>A corner of a mesh, packed into the 32 bytes that the graphics card reads.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    /// <summary>The longest <see cref="Travel"/> along each axis, in metres.</summary>
    public const float MaxTravel = 0.5f;

    const uint LowBytes = 0xFFFFFF;

    public Vector3 Position;
    uint normalAndFinish;
    uint colour;
    uint travelAndMotion;

    /// <summary>Where the main texture is read; (0, 0) is its lower left corner.</summary>
    public Vector2 Uv;

    public Vertex(Vector3 position, Vector3 normal, Color colour, Finish finish = Finish.Matte, Vector2 uv = default)
    {
        Position = position;
        Normal = normal;
        Color = colour;
        Finish = finish;
        Uv = uv;
    }

    public Vector3 Normal
    {
        readonly get => Packing.FromSigned(normalAndFinish).AsVector3();
        set => normalAndFinish = (normalAndFinish & ~LowBytes) | Packing.Signed(new Vector4(value, 0));
    }

    public Finish Finish
    {
        readonly get => (Finish)(normalAndFinish >> 24);
        set => normalAndFinish = (normalAndFinish & LowBytes) | (uint)value << 24;
    }

    /// <summary>As seen on screen. On a lit surface alpha is the share of sky light that arrives; else it is opacity.</summary>
    public Color Color
    {
        readonly get => Color.Unpack(colour);
        set => colour = value.Packed;
    }

    public Vector3 Travel
    {
        readonly get => Packing.FromSigned(travelAndMotion).AsVector3() * MaxTravel;
        set => travelAndMotion = (travelAndMotion & ~LowBytes) | Packing.Signed(new Vector4(value / MaxTravel, 0));
    }

    public VertexMotion Motion
    {
        readonly get => (VertexMotion)(travelAndMotion >> 24);
        set => travelAndMotion = (travelAndMotion & LowBytes) | (uint)value << 24;
    }
}
