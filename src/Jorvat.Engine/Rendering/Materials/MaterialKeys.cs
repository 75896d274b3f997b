namespace Jorvat.Engine.Rendering;

/// <summary>The material values that the renderer reads. Values under other names are kept and ignored.</summary>
public static class MaterialKeys
{
    /// <summary>Colour: the paint of a lit surface; the tint and opacity of any other.</summary>
    public const string Color = "_Color";

    /// <summary>Texture, with scale and offset. The offset also drives track links.</summary>
    public const string MainTexture = "_MainTex";

    /// <summary>Texture, with scale: its red, green and blue lay three colours over the paint. Needs no unwrapping.</summary>
    public const string Mask = "_Mask";

    public const string MaskRed = "_ColorR";
    public const string MaskGreen = "_ColorG";
    public const string MaskBlue = "_ColorB";

    /// <summary>Number: an outline is drawn while it is above 0. Also its width, unless that is given.</summary>
    public const string Outline = "_Outline";

    public const string OutlineWidth = "_Outline1";
    public const string OutlineColor = "_OutlineColor";

    /// <summary>Number: how many track links pass while the main texture's offset grows by 1.</summary>
    public const string TrackLinks = "_TrackLinks";

    /// <summary>Number from 0 to 1: how much of the lighting's snow lies on what faces up.</summary>
    public const string Snow = "_Snow";

    /// <summary>Number from 0 to 1: how much a lit surface mirrors the sky or the hall's lamps.</summary>
    public const string Polish = "_Polish";

    /// <summary>Number from 0 to 1: how stained, dusty and uneven a lit surface is. Needs no unwrapping.</summary>
    public const string Wear = "_Wear";

    /// <summary>Number, in degrees: how far the sky's clouds are turned.</summary>
    public const string SkyRotation = "_Rotation";
}
