using System.Diagnostics;
using Jorvat.Art.Sprites;

namespace Jorvat.Art;

/// <summary>Bakes the game's bundles. The build runs it.</summary>
static class Program
{
    /// <summary>The folder of this project, where generators find fonts and recordings.</summary>
    public static string ProjectFolder { get; private set; } = "";

    static int Main(string[] arguments)
    {
        if (arguments is not [var projectFolder, var bakedFolder])
        {
            Console.Error.WriteLine("usage: Jorvat.Art PROJECT_FOLDER BAKED_FOLDER");
            return 2;
        }
        ProjectFolder = projectFolder;
        var watch = Stopwatch.StartNew();
        var bakery = new Bakery(projectFolder, bakedFolder, Environment.GetEnvironmentVariable("JORVAT_BAKE_CACHE"));
        if (bakery.Bake([.. Recipes.All()]) is [_, ..] baked)
            Console.WriteLine($"Baked {baked.Length} bundles in {watch.Elapsed.TotalSeconds:0.0} s.");
        ProgramIcon.Bake(bakedFolder);
        return 0;
    }
}
