/*
 * Checks when bundles are baked again, whether baking is repeatable, and which sources a map
 * depends on. Each test writes small source files into a scratch project and bakes into a folder
 * beside it, and Dispose removes both. Bake returns the names of what was baked, so an empty
 * result means that all was up to date.
 */
using Jorvat.Art;
using Jorvat.Art.Items;
using Jorvat.Art.Maps;
using Jorvat.Playtest;

namespace Jorvat.Tests.Art;

public sealed class BakeryTests : IDisposable
{
    /// <summary>
    /// The first recipe really bakes, with its sources narrowed to one folder; the second does
    /// nothing and only shows that a change elsewhere leaves it alone.
    /// </summary>
    static readonly Recipe[] Small =
    [
        ItemBundle.Recipe with
        {
            Sources = ["Items"],
        },
        new("other", ["Other.cs"], _ => { }),
    ];

    readonly ScratchFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void Only_what_has_changed_or_gone_missing_is_baked_again()
    {
        Write("Items/Mine.cs", "round");
        Write("Other.cs", "same");
        Assert.Equal(3, Bake("baked").Length);
        Assert.Empty(Bake("baked"));

        Write("Items/Mine.cs", "square");
        Assert.Equal([Small[0].Bundle], Bake("baked"));

        // The sources are unchanged here, so only the missing output can cause the new bake.
        File.Delete(BundlePath("baked", Small[1]));
        Assert.Equal(["other"], Bake("baked"));
        Assert.Empty(Bake("baked"));
    }

    [Fact]
    public void Two_bakes_give_the_same_bytes()
    {
        Bake("first");
        Bake("second");
        var first = File.ReadAllBytes(BundlePath("first", Small[0]));
        // Guards against two files that are equal only because they are empty.
        Assert.True(first.Length > 1000);
        Assert.Equal(first, File.ReadAllBytes(BundlePath("second", Small[0])));
    }

    [Fact]
    public void A_map_depends_on_the_props_it_uses_however_indirectly_and_on_no_others()
    {
        Write("Maps/Site.cs", "Posts.Border");
        Write("Maps/Battlefields/Valley.cs", "Farms.Barn");
        Write("Maps/Battlefields/Harbour.cs", "Ships.Ferry");
        // Valley reaches Roofs only through Farms, and Farms also names itself, which must not
        // trap the search.
        Write("Props/Farms.cs", "Roofs.Tiled, Farms.Shed");
        // Ships is named by another map alone and must stay out, while Masonry is expected
        // although no text names it.
        foreach (var kit in (string[])["Masonry", "Posts", "Roofs", "Ships"])
            Write($"Props/{kit}.cs", "");

        Assert.Equal(
            [
                "Maps/Battlefields/Valley.cs",
                "Maps/Site.cs",
                "Props/Farms.cs",
                "Props/Masonry.cs",
                "Props/Posts.cs",
                "Props/Roofs.cs",
            ],
            MapSources.Of(new Valley(), Project)
        );
    }

    string Project => Path.Combine(folder.Path, "project");

    string[] Bake(string into) => new Bakery(Project, Path.Combine(folder.Path, into), cacheFolder: null).Bake(Small);

    string BundlePath(string baked, Recipe recipe) => Path.Combine(folder.Path, baked, Bundle.Folder, recipe.Bundle);

    void Write(string source, string text)
    {
        var file = new FileInfo(Path.Combine(Project, source));
        file.Directory!.Create();
        File.WriteAllText(file.FullName, text);
    }
}
