using Jorvat.Game.Analytics;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Platform;
using Jorvat.Game.Signals;
using Jorvat.Game.Squads;
using Jorvat.Relay.Client;
using Jorvat.Relay.Rooms;
using static Jorvat.Game.Analytics.AnalyticsEnums;

namespace Jorvat.Game.Battle;

// From connecting to sitting in a room, and how long that room lets others in.
public sealed partial class GameManager
{
    /// <summary>The last try is a new room, which nobody can have filled or kept for others.</summary>
    const int MaxRefusedJoins = 3;

    bool isRoomCreator;
    int refusedJoins;
    string? requestedRoom;
    double myJoinRoomTime = -1;
    Routine? roomAgeCheck;

    /// <summary>By the network clock; -1 until the room is joined.</summary>
    public static double MyJoinRoomTime => Instance?.myJoinRoomTime ?? -1;

    static bool IsBattleScene => BattleConnectManager.Instance is not null;

    public void ConnectToRelay()
    {
        Multiplayer.NickName = ProfileInfo.PlayerName;
        Multiplayer.Settings.ApplicationId = ClientSettings.Current.RelayAppId;
        Multiplayer.Settings.UserId = $"{ProfileInfo.profileId}";
        if (Multiplayer.IsOffline)
            MatchMaker.CreateRoom((int)MapId.scnb_Jorvat_1, 1);
        else if (Multiplayer.IsReady)
            ContinueConnected();
        else if (
            Multiplayer.State is not (RelayState.Connecting or RelayState.Authenticating)
            && !Multiplayer.Connect()
        )
        {
            DT.LogError("The relay refused to connect in the state {0}", Multiplayer.State);
            BattleConnectManager.Instance?.GiveUpConnection();
        }
    }

    /// <param name="roomName">A listed room, or nothing to create a new one.</param>
    public void JoinRoom(string? roomName)
    {
        requestedRoom = roomName;
        string[] expectedUsers = SquadFacade.IsCaptain ? [.. SquadMateIds()] : [];
        if (string.IsNullOrEmpty(roomName))
            Multiplayer.CreateRoom(
                MatchMaker.GetDefaultRoomOptions((int)mapId, MatchMaker.GetMatchmakingGroup(vehicleGroup)),
                expectedUsers
            );
        else
        {
            var level =
                RoomInfoManager.AllRooms.GetValueOrDefault(roomName)?.Properties.Get(RoomKeys.Level, vehicleGroup)
                ?? vehicleGroup;
            Multiplayer.JoinOrCreateRoom(roomName, MatchMaker.GetDefaultRoomOptions((int)mapId, level), expectedUsers);
        }
        ReportJoin();
    }

    void IRelayListener.OnConnectedToMaster()
    {
        if (!Multiplayer.IsOffline)
            Multiplayer.JoinLobby();
    }

    void IRelayListener.OnRoomListUpdate(IReadOnlyList<RoomListing> rooms)
    {
        RoomInfoManager.RoomsUpdated(rooms);
        AnnounceRoomList();
    }

    /// <summary>The relay puts a refused client back into the lobby, and the new list starts the search again.</summary>
    void IRelayListener.OnJoinRoomFailed(RoomRefusal reason, string message)
    {
        RoomInfoManager.SelectedRooms.Remove(mapId);
        if (requestedRoom is not null)
            MatchMaker.Avoid(requestedRoom);
        if (++refusedJoins >= MaxRefusedJoins)
            BattleConnectManager.Instance?.GiveUpConnection();
    }

    void IRelayListener.OnRoomPropertiesUpdate(PropertyTable changed)
    {
        if (changed.ContainsKey(RoomKeys.CreationTime))
            WatchRoomAge();
    }

    static void AnnounceRoomList()
    {
        if (IsBattleScene)
            Dispatcher.Send(EventId.RelayRoomListReceived, new EventInfo_SimpleEvent());
    }

    static IEnumerator CheckIfRoomIsOld()
    {
        if (Multiplayer.Room is not { IsVisible: true } room)
            yield break;

        var createdAt = room.Properties.Get<double>(RoomKeys.CreationTime);
        while (Multiplayer.IsMaster)
        {
            var age = Multiplayer.Time - createdAt;
            if (age < 0 || age > GameData.BattleRoomLifetime * 60)
            {
                room.IsVisible = false;
                room.IsOpen = false;
                yield break;
            }
            yield return Wait.Seconds(1);
        }
    }

    /// <summary>The connection was made in the hangar. A lobby sends its list only once, so it must not be waited for.</summary>
    void ContinueConnected()
    {
        if (Multiplayer.InRoom)
            OnRelayJoinedRoom();
        else if (Multiplayer.InLobby)
            AnnounceRoomList();
        else
            Multiplayer.JoinLobby();
    }

    void OnRoomListReceived()
    {
        if (BattleController.PlayerInBattle)
        {
            BattleController.EndBattle(BattleController.EndBattleCause.AlreadyInBattle);
            return;
        }

        // Outside the lobby a request is already under way.
        if (!Multiplayer.InLobby)
            return;

        Multiplayer.RefreshClock();
        if (SquadFacade.IsLedByCaptain)
            return;

        JoinRoom(refusedJoins < MaxRefusedJoins - 1 ? FindRoom() : null);
    }

    /// <summary>Where the hangar found no room, a friend may have opened one while this scene was loading.</summary>
    string? FindRoom() =>
        RoomInfoManager.SelectedRooms.GetValueOrDefault(mapId)
        ?? MatchMaker.SelectRoom((int)mapId, null, out _, vehicleGroup);

    void ReportJoin()
    {
        SignalManager.Bus.Fire(new BattleJoinedSignal(ProfileInfo.IsBattleTutorial));
        var join = new AnalyticsEventParameters().SetCategory(Category.JoinBattle).SetAction(Subject.MapName, mapId);
        EventAnalyticsWrapper.LogEvent(
            join.SetLabel(Subject.VehicleID, ProfileInfo.CurrentVehicle).SetValue(ProfileInfo.Level)
        );
        EventAnalyticsWrapper.LogEvent(
            join.SetLabel(Subject.PlayerLevel, ProfileInfo.Level).SetValue((long)ProfileInfo.Fuel)
        );
        EventAnalyticsWrapper.LogEvent(join.SetLabel(Subject.GameMode, GameData.Mode).SetValue(ProfileInfo.Level));
        EventAnalyticsWrapper.LogEvent(join.SetLabel(Subject.QualityLevel).SetValue(GraphicsQuality.Level));
        EventAnalyticsWrapper.LogScreen(Screens.Battle);
    }

    void OnRelayJoinedRoom()
    {
        // A squad member can hear of his room twice: from the scene's start and from the relay.
        if (!IsBattleScene || myJoinRoomTime >= 0)
            return;

        Multiplayer.RefreshClock();
        myJoinRoomTime = Multiplayer.Time;
        BattleController.battleInventory = ConsumableInventory.GetBattleInventoryDic();
        StartRoutine(OwnFirstSpawn(MatchMaker.NoTeam));
    }

    void OnImMaster(bool hasCreatedRoom)
    {
        if (hasCreatedRoom)
        {
            isRoomCreator = true;
            Multiplayer.Room?.SetProperty(RoomKeys.CreationTime, Multiplayer.Time);
        }
        else
            WatchRoomAge();
    }

    void WatchRoomAge()
    {
        roomAgeCheck?.Stop();
        roomAgeCheck = StartRoutine(CheckIfRoomIsOld());
    }
}
