/*
 * Asks the relay for the lobby, for a room or for the whereabouts of users, and handles the
 * answers. JoinLobby and EnterRoom move State to a joining state at once; OnRoomList completes the
 * first, and OnRefused takes a failed entry back to where it began. Three fields carry what the
 * answers need: listedRooms the room names last reported, search the one open query, and entry the
 * mode and the state to return to.
 */
using Jorvat.Relay.Rooms;
using Jorvat.Relay.Wire;

namespace Jorvat.Relay.Client;

public sealed partial class RelayClient
{
    readonly HashSet<string> listedRooms = [];
    (string[] UserIds, Action<IReadOnlyList<FoundPlayer>> Answer)? search;
    (EntryMode Mode, RelayState From) entry;

    public bool InLobby => State == RelayState.InLobby;
    public bool IsFindingPlayers => search is not null;

    public bool JoinLobby()
    {
        // Works only from Connected, so a second call while joining returns false and sends
        // nothing.
        if (State != RelayState.Connected)
            return false;
        State = RelayState.JoiningLobby;
        return Send(Request(RequestKind.JoinLobby));
    }

    /// <summary>Creates a room that the relay names.</summary>
    /// <param name="expectedUsers">User ids for which places are kept.</param>
    public bool CreateRoom(RoomSetup setup, IReadOnlyCollection<string>? expectedUsers = null) =>
        EnterRoom(EntryMode.Create, "", setup, expectedUsers);

    public bool JoinOrCreateRoom(string name, RoomSetup setup, IReadOnlyCollection<string>? expectedUsers = null) =>
        EnterRoom(EntryMode.JoinOrCreate, name, setup, expectedUsers);

    /// <summary>Also finds rooms that the lobby does not show.</summary>
    public bool JoinRoom(string name) => EnterRoom(EntryMode.Join, name, new(), null);

    /// <summary>Asks where these users are, one search at a time. The answer keeps their order.</summary>
    public bool FindPlayers(IEnumerable<string> userIds, Action<IReadOnlyList<FoundPlayer>> answer)
    {
        // Copied once, because the answer is matched to these ids by position and the source might
        // give another order when read again.
        string[] asked = [.. userIds];
        // On false the callback is not kept and will not be called.
        if (!IsReady || IsFindingPlayers || asked.Length > RelayProtocol.MaxListLength)
            return false;
        search = (asked, answer);
        return Send(Request(RequestKind.FindPlayers).Texts(asked));
    }

    /// <summary>
    /// The common path of all three ways in. False means that nothing was requested; true means
    /// only that the request was made, and the outcome comes later.
    /// </summary>
    bool EnterRoom(EntryMode mode, string name, RoomSetup setup, IReadOnlyCollection<string>? expectedUsers)
    {
        // Offline play needs no earlier connect: entering a room starts it. The state check below
        // still decides.
        if (IsOffline && State == RelayState.Disconnected)
            ConnectOffline();
        if (State is not (RelayState.Connected or RelayState.JoiningLobby or RelayState.InLobby))
            return false;

        // The fields follow a fixed order on the wire: mode, name, expected users, nickname and
        // player properties, then the room's setup. Changing it here alone would break the reading
        // side.
        var request = Request(RequestKind.EnterRoom).Byte((byte)mode).Text(name).Texts(expectedUsers ?? []);
        WriteProperties(request.Text(NickName), LocalPlayer.Properties);
        request.Byte(setup.Capacity).Bool(setup.IsOpen).Bool(setup.IsVisible).Texts(setup.ListedKeys);
        Send(WriteProperties(request.Texts(setup.CommonKeys), setup.Properties));
        // Must be read before State changes below. JoiningLobby counts as InLobby, so a refusal
        // then leaves the client in the lobby.
        entry = (mode, State == RelayState.Connected ? RelayState.Connected : RelayState.InLobby);
        State = RelayState.JoiningRoom;
        return true;
    }

    void OnRefused(RoomRefusal reason)
    {
        State = entry.From;
        LocalPlayer.Shared.ForgetWrites();
        var message = $"The room was refused: {reason}";
        // JoinOrCreate reports its refusals as failed joins, even if the room would have been new.
        if (entry.Mode == EntryMode.Create)
            Listeners.Tell(listener => listener.OnCreateRoomFailed(reason, message));
        else
            Listeners.Tell(listener => listener.OnJoinRoomFailed(reason, message));
    }

    void OnRoomList(ref WireReader reader)
    {
        // The first room list doubles as the confirmation of JoinLobby, so listeners hear of the
        // lobby before they get its rooms.
        if (State == RelayState.JoiningLobby)
        {
            State = RelayState.InLobby;
            Listeners.Tell(listener => listener.OnJoinedLobby());
        }
        // A list that arrives in any other state, such as while joining a room, is dropped and
        // leaves listedRooms unchanged.
        if (!InLobby)
            return;

        var isComplete = reader.Bool();
        var rooms = new List<RoomListing>();
        for (var left = reader.Count(); left > 0; left--)
            rooms.Add(ReadListing(ref reader));
        // Listeners keep their own copy of the list, and must learn of rooms that ended while nobody was watching.
        if (isComplete)
            rooms.AddRange([.. listedRooms.Except(rooms.Select(room => room.Name)).Select(RoomListing.Removed)]);
        // Removed rooms are added here and taken out again by the next line. If A and B were
        // listed and a complete list brings B and C, listeners get B, C and a removed A, and the
        // set ends as B and C.
        listedRooms.UnionWith(rooms.Select(room => room.Name));
        listedRooms.ExceptWith(rooms.Where(room => room.IsRemoved).Select(room => room.Name));
        Listeners.Tell(listener => listener.OnRoomListUpdate(rooms));
    }

    RoomListing ReadListing(ref WireReader reader)
    {
        var name = reader.Text();
        // False marks a room that is gone, and no further fields follow for it.
        if (!reader.Bool())
            return RoomListing.Removed(name);
        // Arguments are evaluated from left to right, so their order here is the order of reading;
        // the properties come last.
        var listing = new RoomListing(name, reader.Int(), reader.Byte(), reader.Bool(), []);
        listing.Properties.Merge(ReadProperties(ref reader));
        return listing;
    }

    void OnPlayersFound(ref WireReader reader)
    {
        // An answer without an open search is ignored.
        if (search is not var (userIds, answer))
            return;
        // Cleared before the callback runs, so that the callback can start the next search.
        search = null;
        // The answer carries no ids, only a flag and a room name for each place in the list that
        // was asked.
        var found = new FoundPlayer[reader.Count(userIds.Length)];
        for (var i = 0; i < found.Length; i++)
            found[i] = new(userIds[i], reader.Bool(), reader.Text());
        answer(found);
    }
}
