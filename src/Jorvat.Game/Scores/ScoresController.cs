// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Scores;

/// <summary>The leaderboard window.</summary>
public sealed class ScoresController : Component
{
    public required SceneObject mainLayout;

    public static ScoresController? Instance { get; private set; }

    public void SetActive(bool active) => mainLayout.IsActive = active;

    protected override void OnCreated() => Instance = this;

    protected override void OnDestroyed() => Instance = null;
}
