/*
 * Supplies four recipes built from the same camouflage and decal lists: two fill bundles with
 * masks, dyes and the decal sheet, and two draw icon sheets. The baking and painting methods are
 * handed over as delegates, so Recipes itself only pairs names and sources with work.
 */
using Jorvat.Art.Sprites;
using Jorvat.Engine.Assets;

namespace Jorvat.Art.Liveries;

/// <summary>Bakes the camouflage masks, the sheet of decals, and the shop icons of both under their two-digit ids.</summary>
static class LiveryBundles
{
    const float IconSize = 160;

    static readonly string[] Sources = ["Liveries", "Modelling", "Sprites/Painting", "Sprites/Inks.cs"];

    public static IEnumerable<Recipe> Recipes =>
        [
            new("jorvat/camouflages", Sources, BakeMasks),
            new("jorvat/decals", Sources, bundle => bundle.Add("decals", Decals.Sheet())),
            SpriteSheet.Recipe("patterns", Sources, PaintSwatches),
            SpriteSheet.Recipe("decals", Sources, PaintDecals),
        ];

    /// <summary>
    /// Camouflages are baked in parallel, so Add is called from several threads at once. Mask and
    /// dyes share one name, which therefore doesn't identify an entry by itself.
    /// </summary>
    static void BakeMasks(BundleWriter bundle) =>
        Parallel.ForEach(
            Camouflages.All,
            camouflage =>
            {
                bundle.Add(camouflage.Name, camouflage.Mask());
                bundle.Add(camouflage.Name, camouflage.Dyes());
            }
        );

    static void PaintSwatches(SpriteSheet sheet)
    {
        foreach (var camouflage in Camouflages.All)
            sheet.Add(
                $"{camouflage.Id:00}",
                IconSize,
                IconSize,
                canvas =>
                    canvas
                        .Lay(camouflage.Swatch(canvas.PixelWidth))
                        .Fill(canvas.Whole, "FFFFFF18 00000000 00000040")
                        .Fill(canvas.Whole.Edge(3), Inks.Night + "A0"),
                density: 1
            );
    }

    static void PaintDecals(SpriteSheet sheet)
    {
        // Ids come from list order, the first decal being 01, so inserting one renumbers those
        // after it. Camouflage icons use their stored Id instead.
        foreach (var (index, paint) in Decals.All.Index())
            sheet.Add($"{index + 1:00}", Decals.Size, Decals.Size, paint, density: 2);
    }
}
