using Jorvat.Desktop.Gpu;
using Jorvat.Engine.Rendering;

namespace Jorvat.Desktop.World;

/// <summary>Draws that cover no pixel, but have the driver compile what would otherwise stall the first shot or target.</summary>
static class ShaderWarmUp
{
    /// <summary>The driver compiles anew for a mesh whose instances have moved in their buffer a few times.</summary>
    const int Rounds = 8;

    // It also compiles for each kind of texture. These are of the kinds of a camouflage's mask and of the decals' sheet.
    static readonly Texture Mask = new(4, 4) { Filter = TextureFilter.Mipmapped, Wrap = TextureWrap.Repeat };
    static readonly Texture Sheet = new(6, 6) { Filter = TextureFilter.Mipmapped, Wrap = TextureWrap.Clamp };

    public static Mesh Speck() => BasicMeshes.Quad(0, 0);

    public static void AddEveryLook(BatchList solid, BatchList seeThrough, BatchList fading)
    {
        Add(fading, [default]);
        Add(
            solid,
            from mask in (Texture?[])[null, Mask]
            from width in (float[])[0, 1]
            from coat in Coats()
            select coat with
            {
                Mask = mask,
                OutlineWidth = width,
            }
        );
        Add(
            seeThrough,
            from picture in (Texture?[])[null, Sheet]
            from shading in (Shading[])[Shading.Overlay, Shading.Transparent, Shading.Additive]
            select new SurfaceLook { Shading = shading, Main = picture }
        );
        Add(seeThrough, [new() { Shading = Shading.Barrier }]);
    }

    /// <summary>Only the levels above the default have polished and worn materials.</summary>
    static SurfaceLook[] Coats() =>
        GraphicsQuality.Level > GraphicsQuality.DefaultLevel
            ? [default, new() { Polish = 1 }, new() { Polish = 1, Wear = 1 }, new() { Wear = 1 }]
            : [default];

    static void Add(BatchList list, IEnumerable<SurfaceLook> looks)
    {
        var specks = looks.Select(look => (Speck(), look)).ToArray();
        for (var round = 0; round < Rounds; round++)
            foreach (var (speck, look) in specks)
            {
                list.Begin(speck, look);
                list.Add(Instance.Unmoved);
            }
    }
}
