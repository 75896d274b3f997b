using Jorvat.Art.Modelling;
using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Liveries;

/// <summary>Three colours, and a tiling pattern that says which of them lies at a point of the unit square.</summary>
public sealed record Camouflage(int Id, Func<Vector2, int> Pattern, params uint[] Colours)
{
    const int Side = 256;

    static readonly string[] ColourKeys = [MaterialKeys.MaskRed, MaterialKeys.MaskGreen, MaterialKeys.MaskBlue];

    public string Name => $"camo_{Id:00}";

    /// <summary>Red, green and blue are the shares of the three colours.</summary>
    public Texture Mask()
    {
        var mask = Picture(Side, 1, [Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ]);
        mask.Name = Name;
        mask.Wrap = TextureWrap.Repeat;
        mask.Filter = TextureFilter.Mipmapped;
        return mask;
    }

    /// <summary>Carries the colours to the game, under the keys that the renderer reads.</summary>
    public Material Dyes()
    {
        var material = new Material { Name = Name };
        foreach (var (key, colour) in ColourKeys.Zip(Colours))
            material.SetColor(key, Color.Hex(colour));
        return material;
    }

    public Texture Swatch(int side) => Picture(side, 0.7f, [.. Colours.Select(Pigments.Rgb)]);

    Texture Picture(int side, float tiles, Vector3[] inks) =>
        Texture.Paint(
            side,
            side,
            (x, y) =>
            {
                var sum = Vector3.Zero;
                foreach (var corner in Outlines.Square)
                    sum += inks[Pattern((new Vector2(x + 0.5f, y + 0.5f) + corner / 4) * tiles / side)];
                return Color.FromVector(new(sum / 4, 1));
            }
        );
}
