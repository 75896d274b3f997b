namespace Jorvat.Art.Maps;

/// <summary>Bakes each battlefield into the bundle of its scene, and their selection pictures into one atlas.</summary>
static class MapBundles
{
    static readonly string[] SharedSources = ["Modelling", "Photography", "Props"];

    static readonly MapDesign[] Designs = [new Valley()];

    // A map's bundle and the atlas both need it; whichever comes first furnishes it.
    static readonly Dictionary<MapDesign, Lazy<FurnishedMap>> Furnished = Designs.ToDictionary(
        design => design,
        design => new Lazy<FurnishedMap>(() => new(design))
    );

    public static IEnumerable<Recipe> Recipes =>
        [.. Designs.Select(RecipeOf), SpriteSheet.Recipe("maps", [.. SharedSources, "Maps"], PaintSelections)];

    // A design lives in the file of its name, so that changing one map bakes no other.
    static Recipe RecipeOf(MapDesign design) =>
        new(
            $"jorvat/{design.SceneName.ToLowerInvariant()}",
            [
                .. SharedSources,
                .. Directory
                    .GetFiles(Path.Combine(Program.ProjectFolder, "Maps"))
                    .Select(file => $"Maps/{Path.GetFileName(file)}")
                    .Order(StringComparer.Ordinal),
                $"Maps/Battlefields/{design.GetType().Name}.cs",
            ],
            bundle => Bake(Furnished[design].Value, bundle)
        );

    static void Bake(FurnishedMap map, BundleWriter bundle)
    {
        var places = new PlaceFinder(map.Site);
        bundle.Add("Mood", map.Site.Design.Mood);
        bundle.Add("Ground", map.Ground);
        bundle.Add("Scenery", map.Unbreakable());
        bundle.Add("Layout", new MapLayout(map.Site, places).Build());
        bundle.Add("Navigation", places.Navigation);
        bundle.Add("Minimap", map.Minimap());
    }

    static void PaintSelections(SpriteSheet sheet)
    {
        foreach (var design in Designs)
            sheet.Add(
                $"Map_Selection_{design.SceneName}",
                FurnishedMap.SelectionWidth,
                FurnishedMap.SelectionHeight,
                canvas => canvas.Lay(Furnished[design].Value.Selection()),
                density: 1
            );
    }
}
