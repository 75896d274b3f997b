/*
 * Registers the music tracks as streamed resources and tells the music box which of them belong to
 * each map. A track's name is both the end of its resource path and its name in the bundle.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Presentation;

namespace Jorvat.Scenes.Presentation;

/// <summary>Which music is heard where.</summary>
public static class Soundtrack
{
    public const string BundleName = "jorvat/music";

    static readonly string[] HangarTracks = ["LateSun", "Workshop"];
    static readonly string[] BattleTracks = ["IronMarch", "DustRoad", "ColdFront"];

    public static void Register()
    {
        foreach (var track in HangarTracks.Concat(BattleTracks))
        {
            // Declared inside the loop, so each factory keeps its own clip: the first call opens
            // the stream, later ones return it.
            AudioClip? clip = null;
            Resources.Register(
                $"{GameManager.CurrentResourcesFolder}/Music/{track}",
                () => clip ??= AudioClip.Stream(Bundle.Open(BundleName), track)
            );
        }
    }

    public static SceneObject Box() =>
        new SceneObject("MusicBox").With(
            new MusicBox { Tracks = Enum.GetValues<GameManager.MapId>().ToDictionary(map => map, TracksOf) }
        );

    /// <summary>
    /// Goes by the map id's name, so a map not named "Hangar…" gets the battle tracks.
    /// </summary>
    static string[] TracksOf(GameManager.MapId map) =>
        map.ToString().StartsWith("Hangar", StringComparison.Ordinal) ? HangarTracks : BattleTracks;
}
