namespace Jorvat.Engine.Interface;

/// <summary>A corner of a quad. Positions and the clip rectangle (min x, min y, max x, max y) are pixels, y up.</summary>
public readonly record struct UiVertex(Vector2 Position, Vector2 Uv, Vector4 Color, Vector4 Clip, float Source)
{
    public const float Picture = 0,
        Glyph = 1,
        Solid = 2;
}
