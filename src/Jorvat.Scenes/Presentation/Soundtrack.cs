namespace Jorvat.Scenes.Presentation;

/// <summary>Which music is heard where.</summary>
public static class Soundtrack
{
    public const string BundleName = "jorvat/music";

    static readonly string[] HangarTracks = ["LateSun", "Workshop"];
    static readonly string[] BattleTracks = ["IronMarch", "DustRoad", "ColdFront"];

    public static void Register()
    {
        // A track takes some 8 MiB. One that is playing stays with its source.
        Resources.ReleasingUnused += () => Bundle.Open(BundleName).Close();
        foreach (string track in HangarTracks.Concat(BattleTracks))
            Resources.Register(
                $"{GameManager.CurrentResourcesFolder}/Music/{track}",
                () => BuiltIn.Load<AudioClip>(BundleName, track)
            );
        Stage.SceneChanged += ForgetTracksOfLastScene;
    }

    public static SceneObject Box()
    {
        var byMap = Enum.GetValues<GameManager.MapId>()
            .ToDictionary(map => $"{(int)map}", object? (map) => TracksOf(map));
        var all = new Dictionary<string, object?> { [$"{(int)GameData.CurInterface}"] = byMap };
        return new SceneObject("MusicBox").With(new MusicBox { allTracksJson = all.ToJsonString() });
    }

    /// <summary>A track takes 8 MB, so only those of one scene are kept.</summary>
    static void ForgetTracksOfLastScene(string previousScene, string scene)
    {
        if (scene == Loading.SceneName && Bundle.IsOpen(BundleName))
            Bundle.Open(BundleName).Close();
    }

    static List<object?> TracksOf(GameManager.MapId map) =>
        [.. map.ToString().StartsWith("Hangar") ? HangarTracks : BattleTracks];
}
