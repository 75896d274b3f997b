/*
 * Turns the list of designs into recipes: one for each battlefield's bundle and one for the sprite
 * sheet of all their pictures. A recipe holds a callback, so a map is furnished only when a
 * callback first asks for it. Bake and PaintSelections then share that map, whichever of them runs
 * first.
 */
using Jorvat.Art.Sprites;
using Jorvat.Engine.Assets;
using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Maps;

/// <summary>Bakes each battlefield into the bundle of its scene, and their selection pictures into one atlas.</summary>
static class MapBundles
{
    static readonly string[] SharedSources = ["Modelling", "Photography"];

    /// <summary>
    /// Must stay above Furnished, which reads it while static fields are being set up in the order
    /// they are written.
    /// </summary>
    static readonly MapDesign[] Designs =
    [
        new Valley(),
        new DesertTown(),
        new WinterForest(),
        new Harbour(),
        new Canyon(),
        new Airfield(),
        new Factory(),
        new Marsh(),
        new MountainPass(),
        new Ruins(),
    ];

    // A map's bundle and the atlas both need it; whichever comes first furnishes it.
    static readonly Dictionary<MapDesign, Lazy<FurnishedMap>> Furnished = Designs.ToDictionary(
        design => design,
        design => new Lazy<FurnishedMap>(() => new(design))
    );

    public static IEnumerable<Recipe> Recipes =>
        [.. Designs.Select(RecipeOf), SpriteSheet.Recipe("maps", [.. SharedSources, "Props", "Maps"], PaintSelections)];

    static Recipe RecipeOf(MapDesign design) =>
        new(
            $"jorvat/{design.SceneName.ToLowerInvariant()}",
            [.. SharedSources, .. MapSources.Of(design, Program.ProjectFolder)],
            bundle => Bake(Furnished[design].Value, bundle)
        );

    static void Bake(FurnishedMap map, BundleWriter bundle)
    {
        // One finder serves both the layout and the navigation, so spawn and bonus points are
        // picked on the very grid that is stored.
        var places = new PlaceFinder(map.Site);
        bundle.Add("Lighting", map.Site.Design.Lighting);
        bundle.Add("Ground", map.Ground);
        bundle.Add("Scenery", map.Lasting());
        bundle.Add("Layout", new MapLayout(map.Site, places).Build());
        bundle.Add("Navigation", places.Navigation);
        bundle.Add("Minimap", map.Minimap());
    }

    static void PaintSelections(SpriteSheet sheet)
    {
        // Furnishing and picturing run in parallel. AsOrdered is needed because the Zip below
        // pairs pictures with designs by position alone.
        Texture[] pictures =
        [
            .. Designs.AsParallel().AsOrdered().Select(design => Furnished[design].Value.Selection()),
        ];
        foreach (var (design, picture) in Designs.Zip(pictures))
            sheet.Add(
                $"Map_Selection_{design.SceneName}",
                FurnishedMap.SelectionWidth,
                FurnishedMap.SelectionHeight,
                canvas => canvas.Lay(picture),
                density: 1
            );
    }
}
