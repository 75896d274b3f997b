using Jorvat.Game.Battle;
using Jorvat.Game.Platform;
using Jorvat.Relay.Client;
using Jorvat.Relay.Rooms;

namespace Jorvat.Game.Squads;

/// <summary>On the way into a battle and in it. A member looks for his captain, and follows him into his room.</summary>
sealed class InBattleState(RelaySquadController controller) : RelaySquadControllerState(controller)
{
    /// <summary>Seconds.</summary>
    const float SearchInterval = 1;

    bool _findStarted;

    /// <summary>A room sends its vehicles at once, and they must appear on the map.</summary>
    static bool BattleSceneStands => BattleConnectManager.Instance is not null;

    public override void Enter() => Multiplayer.LeaveRoom();

    public override void Dispose()
    {
        _findStarted = false;
        base.Dispose();
    }

    public override void OnPlayerPropertiesUpdate(RelayPlayer player, PropertyTable changed) { }

    public override void OnJoinedLobby() => StartSearch();

    public override void OnJoinRoomFailed(RoomRefusal reason, string message) => StartSearch();

    void StartSearch()
    {
        if (_findStarted || squadController.IsCaptain || Squad?.Captain is not { } captain)
            return;
        _findStarted = true;
        RoutineHelper.Start(Search([$"{captain.ID}"]));
    }

    IEnumerator Search(string[] captain)
    {
        while (_findStarted)
        {
            if (BattleSceneStands)
                squadController.FindPlayers(captain, Follow);
            yield return Wait.Seconds(SearchInterval);
        }
    }

    void Follow(IReadOnlyList<FoundPlayer> found)
    {
        if (
            _findStarted
            && BattleSceneStands
            && found is [(_, true, { Length: > 0 } room)]
            && room != squadController.SquadRoomName
        )
            _findStarted = !Multiplayer.JoinRoom(room);
    }
}
