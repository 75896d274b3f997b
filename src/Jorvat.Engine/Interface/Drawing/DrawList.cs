/*
 * Turns the widget tree into clipped, tinted quads, grouped into batches for the renderer. Build
 * runs Gather, which calls Begin for each visible widget and then lets it draw; the matrix, clip
 * and tint set there hold until the next Begin. Fill, Picture and Letter end in Quad, while Piece
 * adds its own corners, and both go through CountQuad so that batches and vertices stay in step.
 * The public spans look into the lists' own storage, so they must be read before the next Build.
 */
using System.Runtime.InteropServices;
using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Rendering;

namespace Jorvat.Engine.Interface;

/// <summary>One frame of the interface as quads. Text and plain fills join any batch; only another picture starts a new one.</summary>
public sealed class DrawList
{
    /// <summary>
    /// Type sizes in pixels. Up to ExactGlyphs a letter is rasterised at its rounded size, up to
    /// PhasedGlyphs it may also sit between whole pixels, and beyond LargestGlyph its picture is
    /// stretched.
    /// </summary>
    const int LargestGlyph = 160,
        ExactGlyphs = 64,
        PhasedGlyphs = 32;

    readonly List<UiVertex> vertices = [];
    readonly List<Batch> batches = [];
    Matrix3x2 toScreen;
    Vector4 clip,
        tint;

    public GlyphSheet Glyphs { get; } = new();

    /// <summary>Four for each quad, in the order of a fan.</summary>
    public ReadOnlySpan<UiVertex> Vertices => CollectionsMarshal.AsSpan(vertices);

    public ReadOnlySpan<Batch> Batches => CollectionsMarshal.AsSpan(batches);

    /// <summary>
    /// Also true for mirrored axes and for half a turn, so a caller that minds the direction must
    /// check the signs as well.
    /// </summary>
    bool IsUpright => MathF.Abs(toScreen.M12) + MathF.Abs(toScreen.M21) < 1e-5f;

    public void Build()
    {
        Gather();
        if (!Glyphs.IsFull)
            return;

        // Once cleared, the sheet holds this frame alone. If that crowds it, it would soon be full again.
        Glyphs.Clear();
        // Texture coordinates depend on a glyph's place and on the side of the sheet, so quads
        // from before a clear or a growth cannot be kept and everything is gathered again.
        do Gather();
        while (Glyphs.GrowIfCrowded());
    }

    internal void Begin(Matrix3x2 matrix, Rect clipRect, Vector4 colour)
    {
        toScreen = matrix;
        clip = new(clipRect.Min, clipRect.Max.X, clipRect.Max.Y);
        tint = colour;
    }

    internal void Fill(Vector2 min, Vector2 max, Vector4 colour) => Box(min, max, default, default, colour, null);

    internal void Picture(Texture texture, Vector2 min, Vector2 max, Vector2 uvMin, Vector2 uvMax) =>
        Box(min, max, uvMin, uvMax, Vector4.One, texture);

    /// <summary>A four-cornered piece of a picture; each corner is its position followed by its texture coordinates.</summary>
    internal void Piece(Texture texture, params ReadOnlySpan<Vector4> corners)
    {
        // Counts one quad whatever the length of the span, so callers must pass exactly four
        // corners.
        CountQuad(texture);
        foreach (var corner in corners)
            vertices.Add(
                new(
                    Vector2.Transform(corner.AsVector2(), toScreen),
                    new(corner.Z, corner.W),
                    tint,
                    clip,
                    UiVertex.Picture
                )
            );
    }

    internal void Letter(Font font, char character, Vector2 pen, float size, Vector4 colour)
    {
        Vector2 right = new Vector2(toScreen.M11, toScreen.M12) * size,
            up = new Vector2(toScreen.M21, toScreen.M22) * size;
        var origin = Vector2.Transform(pen, toScreen);
        var pixels = up.Length();
        // The negated comparison also drops a size that is not a number. The clip test allows one
        // and a half type sizes around the pen, and by returning here an unseen letter takes no
        // room in the sheet.
        if (
            character == ' '
            || !(pixels >= 2)
            || IsClippedAway(origin - new Vector2(pixels * 1.5f), origin + new Vector2(pixels * 1.5f))
        )
            return;

        // Large sizes come in steps, so that a growing text does not flood the sheet.
        var rasterised =
            pixels <= ExactGlyphs
                ? (int)MathF.Round(pixels)
                : Math.Min(LargestGlyph, (int)MathF.Ceiling(pixels / 8) * 8);
        var phase = 0;
        // A small, upright, evenly scaled letter is laid on the pixel grid, one sheet pixel to one
        // screen pixel. Any other is scaled from its rasterised size: 70 pixels are rasterised at
        // 72 and drawn at 70/72.
        if (IsUpright && pixels <= ExactGlyphs && MathF.Abs(right.X - up.Y) < 0.01f && up.Y > 0)
        {
            var isPhased = pixels <= PhasedGlyphs && !Scripts.IsWide(character);
            // Half a step added before the floor rounds to the nearest phase and carries into the
            // next pixel. If there were four phases, 10.9 would become 11.025, which is pixel 11
            // and phase 0. An unphased letter has a whole x and so phase 0.
            var x = isPhased ? origin.X + 0.5f / GlyphSheet.Phases : MathF.Round(origin.X);
            origin = new(MathF.Floor(x), MathF.Round(origin.Y));
            phase = (int)((x - origin.X) * GlyphSheet.Phases);
            (right, up) = (Vector2.UnitX, Vector2.UnitY);
        }
        else
            (right, up) = (right / rasterised, up / rasterised);

        var (place, extent, offset) = Glyphs.Find(font, character, rasterised, phase);
        // Rows of the sheet run downwards while the screen's y runs up, so the lower edge of the
        // quad takes the larger y.
        Quad(
            origin + right * offset.X + up * offset.Y,
            right * extent.X,
            up * extent.Y,
            new Vector2(place.X, place.Y + extent.Y) / Glyphs.Side,
            new Vector2(place.X + extent.X, place.Y) / Glyphs.Side,
            colour,
            UiVertex.Glyph,
            null
        );
    }

    void Gather()
    {
        vertices.Clear();
        batches.Clear();
        foreach (ref readonly var shown in UiTree.Collect())
        {
            if (shown.Widget is not Visual { Alpha: > 0 } visual || shown.Tint.W <= 0 || !shown.IsInView)
                continue;
            var colour = visual.Color;
            // The scale acts first, in local units, and the nudge last, in pixels. Of a label's
            // colour only the alpha enters the tint; its red, green and blue are left out.
            Begin(
                Matrix3x2.CreateScale(visual.Scale) * shown.ToScreen * Matrix3x2.CreateTranslation(shown.Nudge),
                shown.Clip,
                shown.Tint
                    * (visual is Label ? new Vector4(1, 1, 1, colour.A) : new(colour.R, colour.G, colour.B, colour.A))
            );
            visual.Draw(this);
        }
        DebugGui.Draw(this);
    }

    void Box(Vector2 min, Vector2 max, Vector2 uvMin, Vector2 uvMax, Vector4 colour, Texture? texture)
    {
        var source = texture is null ? UiVertex.Solid : UiVertex.Picture;
        Vector2 from = Vector2.Transform(min, toScreen),
            to = Vector2.Transform(max, toScreen);
        if (!IsUpright)
        {
            // A turned box is a parallelogram: what remains of its diagonal after the across edge
            // is its up edge.
            var across = Vector2.TransformNormal(new(max.X - min.X, 0), toScreen);
            Quad(from, across, to - from - across, uvMin, uvMax, colour, source, texture);
            return;
        }

        // Edges on whole pixels are sharp, and a hairline keeps at least one.
        var extent = Vector2.Round(to) - Vector2.Round(from);
        // From 10.1 to 10.4 the rounded extent is 0 and becomes 1; from 10.4 to 12.6 it is 3. The
        // sign comes from the unrounded edge, which keeps a mirrored picture mirrored.
        extent = Vector2.CopySign(Vector2.Max(Vector2.Abs(extent), Vector2.One), to - from);
        Quad(Vector2.Round(from), new(extent.X, 0), new(0, extent.Y), uvMin, uvMax, colour, source, texture);
    }

    void Quad(
        Vector2 corner,
        Vector2 across,
        Vector2 up,
        Vector2 uvMin,
        Vector2 uvMax,
        Vector4 colour,
        float source,
        Texture? texture
    )
    {
        CountQuad(texture);
        colour *= tint;
        vertices.Add(new(corner, uvMin, colour, clip, source));
        vertices.Add(new(corner + across, new(uvMax.X, uvMin.Y), colour, clip, source));
        vertices.Add(new(corner + across + up, uvMax, colour, clip, source));
        vertices.Add(new(corner + up, new(uvMin.X, uvMax.Y), colour, clip, source));
    }

    void CountQuad(Texture? texture)
    {
        // A batch of only fills and letters takes on the first picture that follows. Fill, picture
        // A, letter and picture A make one batch of four quads, and picture B then opens a second.
        if (batches is [.., var last] && (texture is null || last.Texture is null || last.Texture == texture))
            batches[^1] = new(texture ?? last.Texture, last.Quads + 1);
        else
            batches.Add(new(texture, 1));
    }

    bool IsClippedAway(Vector2 min, Vector2 max) =>
        max.X < clip.X || max.Y < clip.Y || min.X > clip.Z || min.Y > clip.W;

    /// <summary>Quads in a row that one draw call can show.</summary>
    public readonly record struct Batch(Texture? Texture, int Quads);
}
