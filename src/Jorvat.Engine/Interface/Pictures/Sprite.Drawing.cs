/*
 * Draws a sprite in one of four layouts: a sweep comes before tiling, tiling before a kept rim,
 * and plain stretching is what remains. Draw settles the picture, texture and box, and a Painter
 * made for that call turns them into quads. All layouts but Fan go through Part, which cuts them
 * to the shown area.
 */
using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Rendering;

namespace Jorvat.Engine.Interface;

public sealed partial class Sprite
{
    const int MostTiles = 256;

    internal override void Draw(DrawList list)
    {
        // Frame has to be read before sheet, because its getter looks up the name and fills sheet
        // on the way.
        if (
            (Texture is null ? Frame : WholeTexture) is not { } picture
            || (Texture ?? sheet) is not { IsDestroyed: false } texture
            || Size is not { X: > 0, Y: > 0 }
        )
            return;
        // The smaller ratio wins: a 100 by 50 picture in a 200 by 200 area is scaled by 2 to 200
        // by 100.
        var box = Anchor.BoxOf(
            KeepAspect ? NaturalSize * MathF.Min(Size.X / NaturalSize.X, Size.Y / NaturalSize.Y) : Size
        );
        Painter painter = new(list, texture, picture, box.Min + Clip.Min * box.Size, box.Min + Clip.Max * box.Size);
        if (Sweep < 1)
            painter.Fan(box, Sweep);
        else if (Tiled)
            painter.Tiles(box, NaturalSize);
        else if (picture.Border > 0)
            painter.Slices(box);
        else
            painter.Part(box.Min, box.Max, Vector2.Zero, Vector2.One);
    }

    /// <summary>Lays out parts of one picture, which are given in shares of it, and cuts them to the shown area.</summary>
    readonly record struct Painter(
        DrawList List,
        Texture Texture,
        SpriteFrame Picture,
        Vector2 ShownMin,
        Vector2 ShownMax
    )
    {
        public void Part(Vector2 min, Vector2 max, Vector2 from, Vector2 to)
        {
            Vector2 cutMin = Vector2.Max(min, ShownMin),
                cutMax = Vector2.Min(max, ShownMax);
            // An empty part has to be dropped here, since the draw list would widen it to a
            // visible pixel.
            if (cutMax - cutMin is { X: > 0.01f, Y: > 0.01f })
                List.Picture(
                    Texture,
                    cutMin,
                    cutMax,
                    Uv(Vector2.Lerp(from, to, (cutMin - min) / (max - min))),
                    Uv(Vector2.Lerp(from, to, (cutMax - min) / (max - min)))
                );
        }

        public void Slices(Rect box)
        {
            // Rims stop at half the box so that they cannot cross: a border of 10 in a width of 12
            // becomes 6, and Part drops the empty middle.
            var rim = Vector2.Min(new(Picture.Border), box.Size / 2);
            var share = new Vector2(Picture.Border) / Picture.Size;
            ReadOnlySpan<Vector2> at = [box.Min, box.Min + rim, box.Max - rim, box.Max];
            ReadOnlySpan<Vector2> of = [Vector2.Zero, share, Vector2.One - share, Vector2.One];
            for (var y = 0; y < 3; y++)
            for (var x = 0; x < 3; x++)
                Part(
                    new(at[x].X, at[y].Y),
                    new(at[x + 1].X, at[y + 1].Y),
                    new(of[x].X, of[y].Y),
                    new(of[x + 1].X, of[y + 1].Y)
                );
        }

        public void Tiles(Rect box, Vector2 tile)
        {
            // A width of 25 over tiles of 10 gives three columns, the last cut to 5 by Part. The
            // cap also ends the loop when a tile size of zero makes the quotient infinite.
            for (var y = 0; y < MathF.Min(box.Size.Y / tile.Y, MostTiles); y++)
            for (var x = 0; x < MathF.Min(box.Size.X / tile.X, MostTiles); x++)
            {
                var corner = box.Min + tile * new Vector2(x, y);
                Part(corner, corner + tile, Vector2.Zero, Vector2.One);
            }
        }

        public void Fan(Rect box, float sweep)
        {
            const float Quarter = 0.25f;
            // A sweep of 0.3 gives a full quarter and a piece from 0.25 to 0.3, whose last two
            // corners coincide and make it a triangle.
            for (float from = 0; from < sweep; from += Quarter)
                List.Piece(
                    Texture,
                    Corner(box, new(0.5f)),
                    Corner(box, OnRim(from)),
                    Corner(box, OnRim(MathF.Min(from + Quarter / 2, sweep))),
                    Corner(box, OnRim(MathF.Min(from + Quarter, sweep)))
                );
        }

        static Vector2 OnRim(float turn)
        {
            // Dividing by the larger component pushes the circle out to the square: turn 0 gives
            // (0.5, 1) and turn 0.125 the corner (1, 1).
            var (x, y) = float.SinCosPi(2 * turn);
            return new Vector2(0.5f) + new Vector2(x, y) / (2 * MathF.Max(MathF.Abs(x), MathF.Abs(y)));
        }

        Vector4 Corner(Rect box, Vector2 share) => new(box.Min + box.Size * share, Uv(share).X, Uv(share).Y);

        Vector2 Uv(Vector2 share) => Vector2.Lerp(Picture.UvMin, Picture.UvMax, share);
    }
}
