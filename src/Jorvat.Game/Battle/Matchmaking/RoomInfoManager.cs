using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Platform;
using Jorvat.Game.Ui;
using Jorvat.Relay.Client;
using Jorvat.Relay.Rooms;

namespace Jorvat.Game.Battle;

/// <summary>Keeps the lobby's room list and, in the hangar, which room the player would join on each map.</summary>
public sealed class RoomInfoManager : Component, IRelayListener
{
    /// <summary>Seconds after which the map selection page gives way to the main menu.</summary>
    const float MAP_SELECT_TIMEOUT = 40;

    public static readonly Dictionary<string, RoomListing> AllRooms = [];

    readonly Dictionary<GameData.GameMode, Dictionary<GameManager.MapId, string?>> allModeSelectedRooms =
        PerMode<string?>();
    readonly Dictionary<GameData.GameMode, Dictionary<GameManager.MapId, int>> allModeRoomPlayersCount = PerMode<int>();
    bool isReceivedRoomListUpdate;

    /// <summary>For the current mode. An empty entry means that no room was found.</summary>
    public static Dictionary<GameManager.MapId, string?> SelectedRooms { get; private set; } = [];

    public GameData.GameMode GameMode
    {
        get;
        set
        {
            field = value;
            SelectedRooms = allModeSelectedRooms[value];
        }
    }

    public static int GetPlaceReserve(RoomListing room) => room.Properties.Get<int>(RoomKeys.ReservedPlaces);

    public static void RoomsUpdated(IEnumerable<RoomListing> rooms)
    {
        foreach (var room in rooms)
            if (room.IsRemoved)
                AllRooms.Remove(room.Name);
            else
                AllRooms[room.Name] = room;
    }

    public void RefreshInfo(bool isReceivedRoomListUpdate, bool isGameModeChanged)
    {
        var counts = allModeRoomPlayersCount[GameMode];
        if (isReceivedRoomListUpdate || isGameModeChanged)
            foreach (var map in MapFramesCreator.AvailableMaps)
            {
                var group = Shop.CurrentVehicle?.Info.vehicleGroup ?? MatchMaker.SANDBOX_VEHICLE_GROUP;
                var room = MatchMaker.SelectRoom((int)map, SelectedRooms.GetValueOrDefault(map), out var count, group);
                counts[map] = count;
                // Outside the lobby nothing is known, and an empty entry would keep the player out of every room.
                if (Multiplayer.InLobby)
                    SelectedRooms[map] = room;
            }

        var bots = GameData.isBotsEnabled ? GameData.minBotCount : 0;
        foreach (var frame in MapFramesCreator.MapSelectionFrames)
            frame.SetPlayersCount(
                Math.Max(bots, isReceivedRoomListUpdate ? counts.GetValueOrDefault(frame.MapId) : 0),
                !isReceivedRoomListUpdate
            );
    }

    void IRelayListener.OnRoomListUpdate(IReadOnlyList<RoomListing> rooms)
    {
        RoomsUpdated(rooms);
        isReceivedRoomListUpdate = true;
        RefreshInfo(true, false);
    }

    protected override void OnCreated()
    {
        GameMode = GameData.Mode;
        Multiplayer.Listen(this);
        this.Listen(EventId.MapSelectionAppeared, OnMapSelectionAppeared);
        this.Listen(EventId.GameModeChanged, OnGameModeChanged);
        GUIPager.OnPageChange += PageChanged;
    }

    protected override void OnDestroyed() => GUIPager.OnPageChange -= PageChanged;

    static Dictionary<GameData.GameMode, Dictionary<GameManager.MapId, T>> PerMode<T>() =>
        Enum.GetValues<GameData.GameMode>().ToDictionary(mode => mode, _ => new Dictionary<GameManager.MapId, T>());

    /// <summary>A client that is in the lobby already keeps its list, which is current and will not be sent again.</summary>
    static void PageChanged(string? oldPage, string newPage)
    {
        if (newPage == MapFramesCreator.PageName && !Multiplayer.InLobby)
            AllRooms.Clear();
    }

    void OnMapSelectionAppeared(bool isShown)
    {
        CancelCall(MapSelectTimeout);
        if (!isShown)
            return;

        SelectedRooms.Clear();
        CallLater(MAP_SELECT_TIMEOUT, MapSelectTimeout);
        MapFramesCreator.Instance?.timeLeft?.StartTimer((int)MAP_SELECT_TIMEOUT, showCounter: true);
        isReceivedRoomListUpdate = Multiplayer.InLobby;
        RefreshInfo(isReceivedRoomListUpdate, false);
    }

    void OnGameModeChanged()
    {
        GameMode = GameData.Mode;
        RefreshInfo(isReceivedRoomListUpdate, true);
    }

    void MapSelectTimeout()
    {
        SelectedRooms.Clear();
        GUIPager.SetActivePage(GUIPager.MainMenu, true, false, -1);
    }
}
