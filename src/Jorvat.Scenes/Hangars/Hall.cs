// Provisional: holds only what its callers need so far.

namespace Jorvat.Scenes.Hangars;

/// <summary>The building around the showroom, with its light. The vehicle stands at the origin.</summary>
public static class Hall
{
    public static SceneObject Build(string sceneName) =>
        new SceneObject("Hall").With(
            new Sky { Mood = Mood.Outdoors },
            new MeshRenderer { Mesh = BasicMeshes.Floor(600, 600), Shadows = ShadowCasting.None });
}
