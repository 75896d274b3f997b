/*
 * Splits a material in two: Of takes what a whole draw call must share, and InstanceOf what each
 * instance may have for itself. As a record struct, a look compares by value, so equal looks from
 * different materials count as the same. Options tells which features the shader needs, and Apply
 * sets the uniforms and textures for them. Most values are read through the renderer's SourceOf,
 * key by key, rather than straight from the material.
 */
using Jorvat.Desktop.Gpu;
using Jorvat.Engine.Rendering;

namespace Jorvat.Desktop.World;

/// <summary>The values of a material that all instances of one draw call must share. The default is plain and lit.</summary>
readonly record struct SurfaceLook
{
    const float DefaultTrackLinks = 9;
    /// <summary>
    /// A mask scale of 2 becomes 0.5 repeats a metre, or one every 2 metres.
    /// </summary>
    const float MaskTileMetres = 4;

    public Shading Shading { get; init; }
    public Texture? Main { get; init; }
    public Texture? Mask { get; init; }

    /// <summary>0 for no outline.</summary>
    public float OutlineWidth { get; init; }

    public Vector4 OutlineColour { get; init; }
    public float Polish { get; init; }
    public float Wear { get; init; }
    Vector4 MainPlacement { get; init; }
    Vector2 MaskScale { get; init; }
    Vector4 MaskRed { get; init; }
    Vector4 MaskGreen { get; init; }
    Vector4 MaskBlue { get; init; }

    /// <summary>
    /// Has to agree with Apply, which tests the same values. A new feature needs both its flag here
    /// and its uniforms there.
    /// </summary>
    public ShaderOptions Options =>
        Viewpoint.When(Main is not null, ShaderOptions.Textured)
        | Viewpoint.When(Mask is not null, ShaderOptions.Camouflaged)
        | Viewpoint.When(Polish > 0, ShaderOptions.Polished)
        | Viewpoint.When(Wear > 0, ShaderOptions.Worn)
        | Shading switch
        {
            Shading.Overlay => ShaderOptions.Overlay,
            Shading.Transparent => ShaderOptions.Unlit,
            Shading.Additive => ShaderOptions.Unlit | ShaderOptions.Additive,
            Shading.Barrier => ShaderOptions.Unlit | ShaderOptions.Barrier,
            _ => ShaderOptions.None,
        };

    /// <summary>No more than the polish and wear of a lit material.</summary>
    public static SurfaceLook CoatOf(Material material) =>
        new() { Polish = material.GetFloat(MaterialKeys.Polish), Wear = material.GetFloat(MaterialKeys.Wear) };

    public static SurfaceLook Of(Renderer renderer, Material material)
    {
        var look = new SurfaceLook { Shading = material.Shading };
        var main = renderer.SourceOf(MaterialKeys.MainTexture, material);
        // Falls back to the material's own texture, though scale and offset still come from the
        // source. Without a texture the offset is left out of the look, so renderers that differ
        // only in offset keep equal looks.
        if ((main.GetTexture(MaterialKeys.MainTexture) ?? material.MainTexture) is { } texture)
        {
            var offset = main.GetTextureOffset(MaterialKeys.MainTexture);
            look = look with
            {
                Main = texture,
                MainPlacement = new(main.GetTextureScale(MaterialKeys.MainTexture), offset.X, offset.Y),
            };
        }
        // Other shadings stop here, so a coat, mask or outline set on them neither shows nor makes
        // their looks differ.
        if (material.Shading != Shading.Lit)
            return look;

        var coat = CoatOf(material);
        look = look with { Polish = coat.Polish, Wear = coat.Wear };
        var camouflage = renderer.SourceOf(MaterialKeys.Mask, material);
        if (camouflage.GetTexture(MaterialKeys.Mask) is { } mask)
            look = look with
            {
                Mask = mask,
                MaskScale = camouflage.GetTextureScale(MaterialKeys.Mask) / MaskTileMetres,
                MaskRed = Colour(MaterialKeys.MaskRed),
                MaskGreen = Colour(MaterialKeys.MaskGreen),
                MaskBlue = Colour(MaterialKeys.MaskBlue),
            };
        // The outline value is both switch and fallback: 0.03 with no width set gives a width of
        // 0.03, while 0 or less gives no outline.
        if (Number(renderer, material, MaterialKeys.Outline, 0) is > 0 and var outline)
            look = look with
            {
                OutlineWidth = Number(renderer, material, MaterialKeys.OutlineWidth, outline),
                OutlineColour = Colour(MaterialKeys.OutlineColor),
            };
        return look;

        // Each colour asks for its own source, and is white when unset.
        Vector4 Colour(string key) => renderer.SourceOf(key, material).GetVector(key, Vector4.One);
    }

    /// <summary>The values of the material that may differ within a draw call.</summary>
    public static Instance InstanceOf(Renderer renderer, Material material, in Matrix4x4 pose, Lighting lighting)
    {
        var offset = renderer.SourceOf(MaterialKeys.MainTexture, material).GetTextureOffset(MaterialKeys.MainTexture);
        // Only the fraction of the link count is kept, since each link looks like the next. An
        // offset sum of 0.25 times 9 links is 2.25, so the phase is 0.25; a sum of -0.25 gives
        // -2.25 and, through Floor, 0.75 rather than a negative phase.
        var links = (offset.X + offset.Y) * Number(renderer, material, MaterialKeys.TrackLinks, DefaultTrackLinks);
        return new Instance(
            pose,
            renderer.SourceOf(MaterialKeys.Color, material).GetVector(MaterialKeys.Color, Vector4.One),
            trackPhase: links - MathF.Floor(links),
            snow: lighting.Snow * Number(renderer, material, MaterialKeys.Snow, 0),
            renderer.ReceivesShadows
        );
    }

    /// <summary>
    /// The program must be current and compiled with this look's options.
    /// </summary>
    public void Apply(ShaderProgram program)
    {
        // Set even without an outline, because a uniform keeps its value and the last look's
        // colour would remain.
        program.Set("uHighlight", OutlineColour);
        if (Polish > 0 || Wear > 0)
            program.Set("uCoat", new Vector4(Polish, Wear, 0, 0));
        if (Mask is not null)
        {
            Gl.Bind(TextureUnit.Mask, GpuTextures.IdOf(Mask));
            program.Set("uMaskScale", new Vector4(MaskScale, 0, 0));
            program.Set("uMaskRed", MaskRed);
            program.Set("uMaskGreen", MaskGreen);
            program.Set("uMaskBlue", MaskBlue);
        }
        if (Main is not null)
        {
            Gl.Bind(TextureUnit.Main, GpuTextures.IdOf(Main));
            program.Set("uMainPlacement", MainPlacement);
        }
    }

    /// <summary>
    /// The unset value is returned when the source has no number under the key.
    /// </summary>
    static float Number(Renderer renderer, Material material, string key, float unset) =>
        renderer.SourceOf(key, material).GetFloat(key, unset);
}
