namespace Jorvat.Game.Squads;

/// <summary>A screen that shows a squad.</summary>
public interface SquadView<in T>
    where T : SquadPlayerModel
{
    void OnAddPlayer(T player);

    void OnRemovePlayer(T player);

    void OnCaptainChanged(T newCaptain);

    void OnPlayerUpdate(T player);

    void Reset();
}
