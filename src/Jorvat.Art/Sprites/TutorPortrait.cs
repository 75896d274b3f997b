/*
 * Paints the portrait of a tanker from layered shapes, on a canvas of 304 by 302 units. Paint sets
 * the order from back to front: the tunic, the shell of the helmet, the face with its features,
 * and last the straps and goggles that lie over the forehead. Bake runs Paint on a canvas of its
 * own and turns the result into a texture for Recipe. Much of the drawing is given for the left
 * half and mirrored, and what is written out for both sides is meant to differ from a mirror
 * image.
 */
using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Rendering;
using static Jorvat.Art.Sprites.Shape;

namespace Jorvat.Art.Sprites;

/// <summary>Sergeant Dobrin, who teaches new players: a grey tanker in a padded helmet, with his goggles pushed up.</summary>
static class TutorPortrait
{
    public const string Name = "tutorCharacter";
    public const float Width = 304;
    public const float Height = 302;

    const string Skin = "F6CBA2 DC9E70";
    const string Leather = "6B5544 3A2D25";
    const string Hair = "D8DCE0 868C95";
    const string Shadow = "6A2E1840";

    /// <summary>The hangar shows him large, from a texture of his own.</summary>
    public static Recipe Recipe => new("jorvat/tutor", ["Sprites"], bundle => bundle.Add(Name, Bake()));

    public static void Paint(Canvas c)
    {
        Tunic(c);
        var face = Box(93, 74, 118, 150, 52);
        // The face is laid over the leather shell, which stays visible above it and at its sides,
        // while the chin reaches down to 224, below the shell's 190.
        c.Solid(Box(70, 14, 164, 176, 76), Leather, 4).Solid(face, Skin, 3);
        Face(c, face);
        Helmet(c);
    }

    static Texture Bake()
    {
        var canvas = new Canvas(Width, Height, density: 2);
        Paint(canvas);
        // The canvas keeps colours multiplied by their alpha, and the texture wants them plain:
        // white at half alpha is held as 0.5 throughout and becomes (1, 1, 1, 0.5). Pixels with no
        // alpha are left clear, because dividing by it would fail to give a colour.
        var texture = Texture.Paint(
            canvas.PixelWidth,
            canvas.PixelHeight,
            (x, y) =>
                canvas.Pixels[y * canvas.PixelWidth + x] is { W: > 0 } ink
                    ? new Color(ink.X / ink.W, ink.Y / ink.W, ink.Z / ink.W, ink.W)
                    : default
        );
        texture.Filter = TextureFilter.Mipmapped;
        return texture;
    }

    /// <summary>
    /// Mirrors about x = 152, the middle of the canvas: a point at 127 gets a twin at 177. Pass
    /// shapes of the left half.
    /// </summary>
    static Shape Mirrored(Shape left) => left.WithMirrorImage(Width);

    static void Tunic(Canvas c)
    {
        // The body runs down to 370, beyond the canvas height of 302, so its rounded lower corners
        // do not show.
        var body = Box(18, 220, 268, 150, 66);
        var strap = Line(17, (50, 250), (92, 234));
        c.Solid(body, Inks.Olive, 4)
            .Fill(body & Oval(152, 226, 84, 40), "00000038", blur: 8)
            .Solid(Mirrored(strap), "B8402E 86281E")
            .Fill(Mirrored(Line(4, (62, 238), (67, 251)) + Line(4, (72, 234), (77, 247))), Inks.Gold)
            .Solid(Polygon((120, 200), (184, 200), (184, 240), (152, 276), (120, 240)), "E8743C B84A22", 3)
            .Fill(Arc(152, 196, 42, 2.5f, 140, 220) + Arc(152, 200, 52, 2.5f, 155, 205), "7A2C1480")
            .Solid(Mirrored(Polygon((112, 214), (152, 278), (116, 286), (94, 230))), Inks.Olive, 3)
            .Solid(Circle(152, 291, 5), Inks.Gold, 1)
            .Solid(Box(214, 262, 26, 13, 2), Inks.Blue, 1)
            .Solid(Star(227, 286, 13), Inks.Gold, 1.5f);
    }

    /// <summary>
    /// Takes the outline of the face so that the shadows under the helmet and on the jaw can be cut
    /// to it and do not spill onto the leather.
    /// </summary>
    static void Face(Canvas c, Shape face)
    {
        var eyes = Mirrored(Oval(127, 137, 11.5f, 8.5f));
        // The order matters: shadow, white, iris, pupil, glint, then the upper lid, which is what
        // remains of the enlarged eye once a copy moved down by 3.5 is taken away. The glints are
        // not mirrored, because light falls from one side: both sit 2.5 to the right of their
        // pupils, at 131.5 and 177.5. The eyebrows are written out too, and the right one is
        // raised by 5 in the middle. The moustache goes over the mouth, and the nose over the
        // moustache.
        c.Fill(face & Box(80, 70, 144, 36), Shadow, blur: 5)
            .Fill(face & Oval(152, 212, 52, 32), "6A708030", blur: 5)
            .Fill(Mirrored(Oval(115, 161, 14, 10)), "E8604848", blur: 5)
            .Fill(eyes.Grow(4), Shadow, blur: 3)
            .Fill(eyes, "E4DDD6 FFFFFF")
            .Fill(eyes & Mirrored(Circle(129, 137, 7)), "2C5A80 58A0C8")
            .Fill(Mirrored(Circle(129, 137, 3.6f)), Inks.Night)
            .Fill(Circle(131.5f, 134.5f, 2) + Circle(177.5f, 134.5f, 2), Inks.White)
            .Fill(eyes.Grow(1.5f) - eyes.Grow(1.5f).Move(0, 3.5f), "4A2C20")
            .Fill(Mirrored(Line(1.5f, (112, 140), (105, 143)) + Line(1.5f, (114, 145), (108, 150))), "9A5A3A90")
            .Solid(
                Line(9, (111, 121), (124, 117), (140, 121)) + Line(9, (164, 119), (179, 112), (193, 117)),
                Hair,
                1.2f
            )
            .Fill(Oval(152, 188, 21, 14), "5A2420")
            .Fill(Oval(152, 188, 19, 12) & Box(130, 176, 44, 17), Inks.White)
            .Fill(Arc(152, 186, 24, 2, 158, 202), "A8603C90")
            .Solid(
                Mirrored(Oval(131, 177, 24, 10.5f).Turn(-12) + Line(8, (114, 182), (104, 177), (102, 169))),
                Hair,
                1.6f
            )
            .Fill(Oval(152, 165, 17, 10), Shadow, blur: 3)
            .Fill(Line(11, (152, 140), (152, 154)) + Oval(152, 159, 14, 11), "F2BE92 D4855C")
            .Fill(Oval(149, 155, 5, 3), "FFFFFF70", blur: 1);
    }

    static void Helmet(Canvas c)
    {
        // The gold frame drawn below leaves 7 units around the pair of lenses on every side, so
        // move or resize them together.
        var lenses = Box(105, 58, 42, 30, 14) + Box(157, 58, 42, 30, 14);
        // The flaps and the band come after the face to cover its edges: the band spans 64 to 82,
        // over the top of the face at 74. The two streaks of light are cut to the lenses and lean
        // the same way, so they are not mirrored.
        c.Solid(Mirrored(Box(64, 104, 34, 96, 16)), Leather, 3)
            .Solid(Mirrored(Oval(72, 142, 15, 25)), Inks.Steel)
            .Fill(Mirrored(Oval(70, 142, 6, 13)), "263444")
            .Solid(Box(142, 6, 20, 52, 9) + Mirrored(Box(109, 14, 20, 46, 9).Turn(-10)), "7E6652 46372C")
            .Solid(Box(72, 64, 160, 18, 6), Inks.Wood)
            .Solid(Box(98, 51, 108, 44, 21), Inks.Gold, 3)
            .Outlined(lenses, "9ADCF4 2C70A8")
            .Fill(lenses & (Line(7, (112, 92), (132, 54)) + Line(7, (164, 92), (184, 54))), "FFFFFF70");
    }
}
