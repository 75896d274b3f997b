using Jorvat.Game.Data;

namespace Jorvat.Game.Scores;

/// <summary>Shows and hides a leaderboard window. The game has no leaderboards, so no scene holds one.</summary>
public sealed class ScoresController : Component
{
    public required SceneObject mainLayout;
    public ScoresPage? friendsScores;

    public static ScoresController? Instance { get; private set; }

    public void SetActive(bool active) => mainLayout.IsActive = active;

    public void UpdatePlayer(Player player) => friendsScores?.UpdatePlayer(player);

    protected override void OnCreated() => Instance = this;

    protected override void OnDestroyed() => Instance = null;
}
