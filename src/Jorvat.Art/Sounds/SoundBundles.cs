/*
 * Turns synthesised sounds, songs and the announcer's recordings into audio clips. Each recipe
 * pairs a bundle's name with the source paths it is made from and the method that fills it.
 */
using Jorvat.Engine.Assets;
using Jorvat.Engine.Audio;

namespace Jorvat.Art.Sounds;

/// <summary>Bakes the sounds, the music and the announcer's recordings.</summary>
static class SoundBundles
{
    const string Recordings = "Sounds/Recordings";

    public static IEnumerable<Recipe> Recipes =>
        [
            new("jorvat/sounds", ["Sounds"], BakeSounds),
            new("jorvat/music", ["Sounds/Synthesis", "Sounds/Composing", "Sounds/SoundBundles.cs"], BakeMusic),
            new("jorvat/announcer", [Recordings, "Sounds/SoundBundles.cs"], BakeAnnouncer),
        ];

    /// <summary>
    /// Each wave is computed inside the loop body, so bundle.Add gets called from several threads
    /// at once.
    /// </summary>
    static void BakeSounds(BundleWriter bundle) =>
        Parallel.ForEach(
            InterfaceSounds.All.Concat(BattleSounds.All).Concat(MachineSounds.All),
            sound => bundle.Add(sound.Key, sound.Value().ToClip(sound.Key))
        );

    static void BakeMusic(BundleWriter bundle) =>
        Parallel.ForEach(Songs.All, song => bundle.Add(song.Name, new Arrangement(song).Record()));

    static void BakeAnnouncer(BundleWriter bundle)
    {
        // The file's bare name becomes the clip's key, so renaming a recording renames the clip.
        foreach (var path in Directory.GetFiles(Path.Combine(Program.ProjectFolder, Recordings), "*.ogg"))
        {
            using var ogg = File.OpenRead(path);
            var clip = AudioClip.FromOgg(Path.GetFileNameWithoutExtension(path), ogg);
            bundle.Add(clip.Name, clip);
        }
    }
}
