using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Sprites;

/// <summary>The picture of one sprite while it is painted. Measures are interface units from the upper left corner.</summary>
public sealed class Canvas(float width, float height, float density)
{
    public int PixelWidth { get; } = (int)MathF.Round(width * density);
    public int PixelHeight { get; } = (int)MathF.Round(height * density);

    /// <summary>Colours multiplied by their alpha, top row first.</summary>
    public Vector4[] Pixels => field ??= new Vector4[PixelWidth * PixelHeight];

    public Shape Whole => Shape.Box(0, 0, width, height);

    /// <summary>Paints a shape over what is there; <paramref name="blur"/> softens its edge into a glow or shadow.</summary>
    public Canvas Fill(Shape shape, Paint paint, float blur = 0)
    {
        var edge = MathF.Max(blur * 2, 1 / density);
        Vector2 from = (shape.Min - new Vector2(edge)) * density,
            to = (shape.Max + new Vector2(edge)) * density;
        for (var y = Math.Max(0, (int)from.Y); y < MathF.Min(PixelHeight, to.Y); y++)
        for (var x = Math.Max(0, (int)from.X); x < MathF.Min(PixelWidth, to.X); x++)
        {
            var point = new Vector2(x + 0.5f, y + 0.5f) / density;
            var cover = Math.Clamp(0.5f - shape.Distance(point) / edge, 0, 1);
            if (cover <= 0)
                continue;
            var colour = paint.At((point - shape.Min) / (shape.Max - shape.Min));
            var alpha = colour.W * (blur > 0 ? cover * cover * (3 - 2 * cover) : cover);
            ref var pixel = ref Pixels[y * PixelWidth + x];
            pixel = Vector4.Lerp(pixel, colour with { W = 1 }, alpha);
        }
        return this;
    }

    /// <summary>Lays a finished picture over the whole canvas, pixel for pixel from the upper left corner.</summary>
    public Canvas Lay(Texture picture)
    {
        for (var y = 0; y < Math.Min(PixelHeight, picture.Height); y++)
        for (var x = 0; x < Math.Min(PixelWidth, picture.Width); x++)
        {
            ref var pixel = ref Pixels[y * PixelWidth + x];
            pixel = Vector4.Lerp(pixel, picture[x, y].WithAlpha(1).ToVector(), picture[x, y].A);
        }
        return this;
    }

    /// <summary>With a dark rim, so that it reads against any ground.</summary>
    public Canvas Outlined(Shape shape, Paint paint, float rim = 1.5f) =>
        Fill(shape.Grow(rim), Inks.Night + "C8").Fill(shape, paint);

    /// <summary>As a chunky thing: dark rim, light on its upper edges, shade on its lower ones.</summary>
    public Canvas Solid(Shape shape, Paint paint, float bevel = 2) =>
        Outlined(shape, paint, bevel * 0.8f)
            .Fill(shape - shape.Move(0, bevel), "FFFFFF70")
            .Fill(shape - shape.Move(0, -bevel), "00000040");
}
