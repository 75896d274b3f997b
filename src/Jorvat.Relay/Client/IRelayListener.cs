using Jorvat.Relay.Rooms;
using Jorvat.Relay.Transports;

namespace Jorvat.Relay.Client;

/// <summary>What happens to a client. Implement only what you need.</summary>
public interface IRelayListener
{
    /// <summary>Signed in, or back from a room: the client may now join the lobby or a room.</summary>
    void OnConnectedToMaster() { }

    void OnDisconnected(DisconnectCause cause) { }

    /// <summary>Only ever the answer to <see cref="RelayClient.QueryRegions"/>.</summary>
    void OnRegionListReceived(IReadOnlyList<RelayRegion> regions) { }

    void OnJoinedLobby() { }

    /// <summary>All rooms on entering the lobby and after a refusal, otherwise the changed ones. Never inside a room.</summary>
    void OnRoomListUpdate(IReadOnlyList<RoomListing> rooms) { }

    /// <summary>Comes just before <see cref="OnJoinedRoom"/>.</summary>
    void OnCreatedRoom() { }

    void OnCreateRoomFailed(RoomRefusal reason, string message) { }

    void OnJoinedRoom() { }

    void OnJoinRoomFailed(RoomRefusal reason, string message) { }

    /// <summary>The room's objects are still there, and go directly afterwards.</summary>
    void OnLeftRoom() { }

    void OnPlayerEnteredRoom(RelayPlayer player) { }

    void OnPlayerLeftRoom(RelayPlayer player) { }

    /// <summary>The room's objects have changed hands already.</summary>
    void OnMasterClientSwitched(RelayPlayer master) { }

    void OnRoomPropertiesUpdate(PropertyTable changed) { }

    void OnPlayerPropertiesUpdate(RelayPlayer player, PropertyTable changed) { }

    void OnEvent(RelayEvent raised) { }
}
