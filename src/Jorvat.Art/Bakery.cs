/*
 * Works out which bundles are stale and bakes only those. Bake gives each recipe a stamp, a hash
 * of the engine's asset code, the bundle's name and its source files, and compares it with the
 * stamp saved at the last bake. Stale jobs run in parallel, and each either copies a finished
 * bundle from the cache folder or fills a new one and publishes it there. The stamp is written
 * last, so it vouches for a bundle that was written to the end.
 */
using System.Security.Cryptography;
using System.Text;
using Jorvat.Engine.Assets;

namespace Jorvat.Art;

/// <summary>Bakes the bundles whose sources have changed. A cache folder lets several checkouts share the work.</summary>
sealed class Bakery(string projectFolder, string bakedFolder, string? cacheFolder)
{
    // The parts of the engine that decide what a baked asset holds.
    static readonly string[] EngineFolders =
    [
        "Assets",
        "Audio",
        "Interface/Pictures",
        "Interface/Text",
        "Mathematics",
        "Navigation",
        "Physics",
        "Rendering",
    ];

    /// <summary>Returns the names of the bundles that were out of date.</summary>
    public string[] Bake(IReadOnlyList<Recipe> recipes)
    {
        var manifest = new BundleManifest(recipes.ToDictionary(recipe => recipe.Bundle, recipe => recipe.Needs));
        // This hash salts all the stamps, so an edit in one of the engine folders makes every
        // bundle stale.
        var engine = Fingerprint("", EngineFolders.Select(folder => $"../Jorvat.Engine/{folder}"));
        // The manifest has no source files, so its stamp rests on the engine and on these names
        // and needs.
        var contents = string.Join(';', recipes.Select(recipe => string.Join(',', [recipe.Bundle, .. recipe.Needs])));
        var stale = recipes
            .Select(recipe => (Recipe: recipe, Stamp: Fingerprint(engine + recipe.Bundle, recipe.Sources)))
            .Append(
                (
                    Recipe: new(
                        BundleManifest.BundleName,
                        [],
                        bundle => bundle.Add(BundleManifest.AssetName, manifest)
                    ),
                    Stamp: Fingerprint(engine + contents, [])
                )
            )
            .Where(job => !IsFresh(job.Recipe, job.Stamp))
            .ToArray();
        // Fill callbacks run at the same time here, so recipes must not share state that they
        // change.
        Parallel.ForEach(stale, job => Bake(job.Recipe, job.Stamp));
        return [.. stale.Select(job => job.Recipe.Bundle)];
    }

    string BundlePath(Recipe recipe) => Path.Combine(bakedFolder, Bundle.Folder, recipe.Bundle);

    string StampPath(Recipe recipe) => Path.Combine(bakedFolder, "stamps", recipe.Bundle.Replace('/', '-'));

    bool IsFresh(Recipe recipe, string stamp) =>
        File.Exists(BundlePath(recipe))
        && File.Exists(StampPath(recipe))
        && File.ReadAllText(StampPath(recipe)) == stamp;

    void Bake(Recipe recipe, string stamp)
    {
        var path = BundlePath(recipe);
        var cached = cacheFolder is null ? null : Path.Combine(cacheFolder, stamp);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        Directory.CreateDirectory(Path.GetDirectoryName(StampPath(recipe))!);
        // A bake that stops halfway must leave no stamp, or the old one would match a broken
        // bundle once the sources were changed back.
        File.Delete(StampPath(recipe));
        if (File.Exists(cached))
            File.WriteAllBytes(path, File.ReadAllBytes(cached));
        else
        {
            var bundle = new BundleWriter();
            recipe.Fill(bundle);
            bundle.Save(path);
            if (cached is not null)
                Publish(path, cached);
        }
        File.WriteAllText(StampPath(recipe), stamp);
    }

    static void Publish(string path, string cached)
    {
        // Copying to a draft named by process and then moving it keeps other checkouts from
        // reading a half-written bundle.
        var draft = $"{cached}.{Environment.ProcessId}";
        Directory.CreateDirectory(Path.GetDirectoryName(cached)!);
        File.Copy(path, draft, overwrite: true);
        File.Move(draft, cached, overwrite: true);
    }

    string Fingerprint(string salt, IEnumerable<string> sources)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes(salt));
        foreach (var file in sources.Select(source => Path.Combine(projectFolder, source)).SelectMany(FilesOf))
            hash.AppendData(File.ReadAllBytes(file));
        return Convert.ToHexStringLower(hash.GetHashAndReset());
    }

    /// <summary>
    /// The ordinal sort makes the hash independent of the file system's order and the culture. A
    /// missing source yields no files.
    /// </summary>
    static IEnumerable<string> FilesOf(string source) =>
        File.Exists(source) ? [source]
        : Directory.Exists(source)
            ? Directory.GetFiles(source, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
        : [];
}
