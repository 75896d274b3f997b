/*
 * Paints twelve badges as vector shapes and packs them into one texture. Sheet gives each painter
 * from All its own canvas and copies the pixels into the cell that belongs to its index, so the
 * order of All decides where a decal lies. The painters combine shapes with + for union, - for
 * cutting out and & for overlap, and lay fills over one another from back to front. Y grows
 * downwards.
 */
using Jorvat.Art.Sprites;
using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Rendering;
using static Jorvat.Art.Sprites.Shape;

namespace Jorvat.Art.Liveries;

/// <summary>The twelve decals in the order of their ids, each painted on a square of 100 units.</summary>
public static class Decals
{
    /// <summary>The sheet of all decals is this many cells wide and high, filled from the lower left.</summary>
    public const int Columns = 4;
    public const float Size = 100;
    const int CellPixels = 192;
    const string Bone = "F6F1E4";
    const string Soot = "22252C";
    const string Crimson = "D8402F";

    /// <summary>
    /// The index picks the cell on the sheet, so inserting or reordering moves the decals that
    /// follow.
    /// </summary>
    public static IReadOnlyList<Action<Canvas>> All { get; } =
    [Compass, Lightning, Skull, Paw, Flame, Bullseye, Wings, Crown, Ace, Jaws, Laurels, Sergeant];

    public static Texture Sheet()
    {
        var sheet = new Texture(Columns * CellPixels, Columns * CellPixels)
        {
            Name = "decals",
            Filter = TextureFilter.Mipmapped,
        };
        foreach (var (index, paint) in All.Index())
        {
            // Size is a float, so the scale is 1.92 pixels per unit and not a truncated 1.
            var canvas = new Canvas(Size, Size, CellPixels / Size);
            paint(canvas);
            // Rows count from the bottom while y counts from the top: index 0 lands at (0, 576)
            // and index 11 at (576, 192). Twelve decals leave the top row empty.
            var (left, top) = (index % Columns * CellPixels, (Columns - 1 - index / Columns) * CellPixels);
            // Canvas colours are multiplied by their alpha, so they are divided by it here.
            // Skipping empty pixels avoids a division by zero.
            foreach (var (i, pixel) in canvas.Pixels.Index().Where(entry => entry.Item.W > 0))
                sheet[left + i % CellPixels, top + i / CellPixels] = Color.FromVector(
                    (pixel / pixel.W) with
                    {
                        W = pixel.W,
                    }
                );
        }
        return sheet;
    }

    /// <summary>
    /// Fills a copy grown by 4 in dark first, so the shape gets an outline. Shapes need that much
    /// room to the edge of the square.
    /// </summary>
    static Canvas Badge(this Canvas canvas, Shape shape, Paint paint) =>
        canvas.Fill(shape.Grow(4), Soot).Fill(shape, paint);

    /// <summary>
    /// Adds the reflection about x = 50, so painters describe just one half.
    /// </summary>
    static Shape Mirrored(Shape half) => half.WithMirrorImage(Size);

    static void Compass(Canvas canvas) =>
        canvas
            .Badge(Circle(50, 50, 36), "3F76B8")
            .Fill(Circle(50, 50, 36).Edge(4), Bone)
            .Badge(Star(50, 50, 43, 4, 0.3f), Bone)
            .Fill(Circle(50, 50, 6), Crimson);

    static void Lightning(Canvas canvas) =>
        canvas.Badge(Polygon((50, 8), (76, 8), (58, 38), (80, 38), (32, 93), (44, 55), (22, 55)), "FFF09A FFC02F");

    /// <summary>
    /// The bones come first, so that the skull covers their crossing.
    /// </summary>
    static void Skull(Canvas canvas) =>
        canvas
            .Badge(Mirrored(Line(9, (15, 22), (85, 84))), "CFC8B8")
            .Badge(Oval(50, 42, 29, 28) + Box(34, 55, 32, 28, 6), Bone)
            .Fill(
                Mirrored(Oval(38, 47, 8, 9) + Line(3, (45, 72), (45, 84))) + Polygon((50, 55), (55, 65), (45, 65)),
                Soot
            );

    static void Paw(Canvas canvas) =>
        canvas.Badge(
            Oval(50, 62, 17, 16) + Mirrored(Circle(37, 75, 13) + Oval(37, 26, 10, 15) + Oval(18, 46, 9, 13).Turn(-20)),
            "F5B066 DD7A2F"
        );

    static void Flame(Canvas canvas)
    {
        // One union of circle and tongues, so the outline runs around the whole; the inner flame
        // is the same shape, shrunk and moved down.
        var flame = Circle(50, 65, 27) + Polygon((23, 62), (22, 32), (36, 44), (52, 7), (64, 38), (77, 26), (77, 64));
        canvas.Badge(flame, "FF8A30 D8302A").Fill(flame.Scale(0.52f, 0.55f).Move(0, 15), "FFF2A0 FFC23A");
    }

    static void Bullseye(Canvas canvas) =>
        canvas
            .Badge(Circle(50, 50, 42), Crimson)
            .Fill(Circle(50, 50, 31), Bone)
            .Fill(Circle(50, 50, 20), Crimson)
            .Fill(Circle(50, 50, 9), Bone);

    static void Wings(Canvas canvas)
    {
        // Joining the feathers before Badge gives the wing a single outline.
        var wing = Line(10, (11, 26), (44, 44)) + Line(10, (14, 44), (44, 52)) + Line(10, (22, 61), (44, 59));
        canvas
            .Badge(Mirrored(wing), "FFFFFF B9D4E8")
            .Badge(Polygon((50, 28), (62, 52), (50, 84), (38, 52)), "58B6F0 2A6CC0");
    }

    static void Crown(Canvas canvas)
    {
        var crown = Polygon((20, 80), (13, 34), (34, 52), (50, 22), (66, 52), (87, 34), (80, 80));
        canvas
            .Badge(crown + Circle(50, 20, 7) + Mirrored(Circle(13, 32, 6)), Inks.Gold)
            .Fill(Box(18, 68, 64, 3), "A8641C")
            .Fill(Star(50, 55, 9, 2, 0.75f), Crimson);
    }

    static void Ace(Canvas canvas)
    {
        var spade =
            Mirrored(Circle(40, 57, 12))
            + Polygon((50, 22), (70, 50), (30, 50))
            + Polygon((50, 52), (59, 78), (41, 78));
        // Card and spade turn by the same angle, which keeps the spade upright on the card.
        canvas.Badge(Box(20, 11, 60, 78, 7).Turn(10), Bone).Fill(spade.Turn(10), Soot);
    }

    static void Jaws(Canvas canvas)
    {
        // The second oval bites off the top and leaves a grin, 38 to 84 high in the middle.
        var mouth = Oval(50, 42, 43, 42) - Oval(50, 0, 60, 38);
        // Upper teeth stand at x = 18, 34, 50, 66 and 82, lower ones 8 further right, so they
        // interlock. Tips draw back towards the corners: 55 in the middle, 48.6 at the outer upper
        // teeth. Their bases overshoot the mouth, and the overlap with it below trims them.
        var teeth = Enumerable
            .Range(0, 5)
            .Select(i => 18f + i * 16)
            .Select(x =>
                Polygon((x - 10, 24), (x + 10, 24), (x, 55 - MathF.Abs(x - 50) / 5))
                + Polygon((x - 4, 90), (x + 20, 90), (x + 8, 62 - MathF.Abs(x - 42) / 4))
            )
            .Aggregate((a, b) => a + b);
        canvas
            .Badge(mouth, Crimson)
            .Fill(teeth & mouth, Bone)
            .Badge(Mirrored(Polygon((22, 10), (42, 23), (26, 23))), "FFD84A");
    }

    static void Laurels(Canvas canvas)
    {
        var leaf = Oval(50, 85, 11, 5.5f).Turn(-24);
        // Six leaves turn about the centre from 16 to 146 degrees, starting at the bottom.
        // Stopping short of 180 leaves the wreath open at the top once it is mirrored.
        var branch = Enumerable.Range(0, 6).Select(i => leaf.Turn(16 + i * 26, new(50, 50))).Aggregate((a, b) => a + b);
        canvas.Badge(Mirrored(branch), Inks.Gold).Badge(Star(50, 50, 23), "FF6A50 C82A24");
    }

    static void Sergeant(Canvas canvas)
    {
        var shield = Polygon((17, 10), (83, 10), (83, 64), (50, 92), (17, 64));
        canvas.Badge(shield, "5F8A4A 3C5C34");
        // Stripes are 11 thick and 16 apart, which leaves gaps of 5. The lowest tip is at 77,
        // inside the shield that ends at 92.
        for (var stripe = 0; stripe < 3; stripe++)
            canvas.Fill(
                Polygon((26, 18), (50, 34), (74, 18), (74, 29), (50, 45), (26, 29)).Move(0, stripe * 16),
                Inks.Gold
            );
    }
}
