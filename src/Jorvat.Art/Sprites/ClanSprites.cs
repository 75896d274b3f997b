/*
 * Turns every child of an SVG's root into a 64 by 64 sprite named by its id, reading the drawing
 * from the assembly's resources. Its first polygon is the silver body, and the later ones are
 * filled over it in their own colours.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Jorvat.Art.Sprites;

/// <summary>The clans' emblems, from the drawing that the server's web pages show.</summary>
static class ClanSprites
{
    public const string Drawing = "../Jorvat.Server/Pages/Files/clan-emblems.svg";

    public static void Paint(SpriteSheet sheet)
    {
        using var drawing = typeof(ClanSprites).Assembly.GetManifestResourceStream(Path.GetFileName(Drawing))!;
        foreach (var emblem in XElement.Load(drawing).Elements())
            sheet.Add((string)emblem.Attribute("id")!, 64, 64, c => Paint(c, [.. emblem.Elements()]));
    }

    static void Paint(Canvas c, XElement[] polygons)
    {
        c.Solid(ShapeOf(polygons[0]), Inks.Silver, 1.5f);
        foreach (var polygon in polygons[1..])
            c.Fill(ShapeOf(polygon), ((string)polygon.Attribute("fill")!).TrimStart('#'));
    }

    /// <summary>
    /// Splits at blanks and commas alike, so "0,0 10,5" gives four numbers and two points.
    /// </summary>
    static Shape ShapeOf(XElement polygon) =>
        Shape.Polygon([
            .. ((string)polygon.Attribute("points")!)
                .Split(' ', ',')
                .Select(number => float.Parse(number, CultureInfo.InvariantCulture))
                .Chunk(2)
                .Select(point => (point[0], point[1])),
        ]);
}
