using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Rendering;

namespace Jorvat.Desktop.Windowing;

/// <summary>A golden tank on a dark plate with cut corners.</summary>
static class WindowIcon
{
    const int Side = 64;
    const int Oversampling = 2;

    static readonly Color Plate = Color.Hex(0x1B2533);
    static readonly Color Gold = Color.Hex(0xFFCD68);

    public static unsafe void Show()
    {
        var icon = Texture.Paint(
            Side * Oversampling,
            Side * Oversampling,
            (x, y) => ColourAt(new Vector2(x, y) / Oversampling)
        );
        icon.Resize(Side, Side);
        fixed (byte* pixels = icon.Pixels)
            Raylib_cs.Raylib.SetWindowIcon(
                new()
                {
                    Data = pixels,
                    Width = Side,
                    Height = Side,
                    Mipmaps = 1,
                    Format = Raylib_cs.PixelFormat.UncompressedR8G8B8A8,
                }
            );
    }

    static Color ColourAt(Vector2 point)
    {
        var outward = Vector2.Abs(point - new Vector2(Side / 2));
        if (outward.X + outward.Y > Side - 10)
            return Plate.WithAlpha(0);
        bool turret = IsInside(point, new(27, 22), new(11, 6), 4),
            gun = IsInside(point, new(46, 21), new(13, 2), 1);
        bool hull = IsInside(point, new(31, 33), new(23, 3.5f), 3),
            track = IsInside(point, new(31, 45), new(25, 7), 7);
        bool wheel = outward.X < 21 && IsInside(point with { X = (point.X - 11) % 10 }, new(5, 45), new(3.5f), 3.5f);
        return turret || gun || hull || (track && !wheel) ? Gold : Plate;
    }

    static bool IsInside(Vector2 point, Vector2 centre, Vector2 halfSize, float rounding) =>
        Vector2.Max(Vector2.Abs(point - centre) - halfSize + new Vector2(rounding), Vector2.Zero).Length() <= rounding;
}
