// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Presentation.Quality;

/// <summary>Holds the quality level of the picture.</summary>
public sealed class QualityManager : Component
{
    public static QualityManager? Instance { get; set; }

    public IEnumerator ChangeObjectMaterials(SceneObject root)
    {
        yield break;
    }
}
