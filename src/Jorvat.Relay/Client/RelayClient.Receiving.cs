using Jorvat.Relay.Rooms;
using Jorvat.Relay.Transports;
using Jorvat.Relay.Wire;

namespace Jorvat.Relay.Client;

public sealed partial class RelayClient
{
    readonly Action<ReadOnlySpan<byte>> receive;
    readonly Queue<byte[]> heldBack = [];
    readonly WireWriter parts = new();
    int? remoteSender;

    /// <summary>While this answers true, messages wait in order and the connection stays alive.</summary>
    public Func<bool> HoldsBack { get; set; } = () => false;

    /// <summary>The actor number of whoever caused what is being handled now; the own one outside a delivery.</summary>
    public int Sender => remoteSender ?? LocalPlayer.ActorNumber;

    public void Update()
    {
        if (link is not { } polled)
            return;
        if (!hasGreeted && polled.IsOpen)
            Greet(RelayProtocol.PassFor(Settings.SessionToken()));
        if (clock.Local >= nextClockAt)
            RefreshClock();

        while (heldBack.Count > 0 && !HoldsBack())
            Handle(heldBack.Dequeue());
        if (link == polled)
            polled.Poll(receive);
        if (link == polled && polled.EndedBy is { } cause && heldBack.Count == 0 && !HoldsBack())
            End(cause);
        Flush();
    }

    void Receive(ReadOnlySpan<byte> message)
    {
        if (message is [(byte)NoticeKind.Part or (byte)NoticeKind.LastPart, ..])
            ReceivePart(message[1..], isLast: message[0] == (byte)NoticeKind.LastPart);
        else
            Deliver(message);
    }

    void Deliver(ReadOnlySpan<byte> message)
    {
        if (message is [(byte)NoticeKind.Clock, ..] || (heldBack.Count == 0 && !HoldsBack()))
            Handle(message);
        else if (message is not [(byte)NoticeKind.State, ..])
            heldBack.Enqueue(message.ToArray());
    }

    void ReceivePart(ReadOnlySpan<byte> part, bool isLast)
    {
        if (parts.Raw(part).Length > RelayProtocol.MaxNoticeBytes)
            End(DisconnectCause.BadData);
        else if (isLast)
        {
            var whole = parts.Written.ToArray();
            parts.Clear();
            Deliver(whole);
        }
    }

    void Handle(ReadOnlySpan<byte> message)
    {
        try
        {
            var reader = new WireReader(message);
            var kind = reader.Choice<NoticeKind>();
            if (kind < NoticeKind.PlayerEntered)
                HandleOutsideRoom(kind, ref reader);
            else if (InRoom)
                HandleInRoom(Room, kind, (remoteSender = reader.Int()).Value, ref reader);
        }
        catch (Exception failure)
        {
            report(failure);
        }
        finally
        {
            remoteSender = null;
        }
    }

    void HandleOutsideRoom(NoticeKind kind, ref WireReader reader)
    {
        switch (kind)
        {
            case NoticeKind.Welcome:
                OnWelcome(reader.Double());
                break;
            case NoticeKind.Regions:
                OnRegions(reader.Text());
                break;
            case NoticeKind.Clock:
                clock.Sample(askedAt: reader.Double(), relayTime: reader.Double());
                break;
            case NoticeKind.RoomList:
                OnRoomList(ref reader);
                break;
            case NoticeKind.PlayersFound:
                OnPlayersFound(ref reader);
                break;
            case NoticeKind.Refused:
                OnRefused(reader.Choice<RoomRefusal>());
                break;
            case NoticeKind.Joined:
                OnJoined(ref reader);
                break;
            case NoticeKind.Left:
                OnLeft();
                break;
        }
    }

    void HandleInRoom(RelayRoom room, NoticeKind kind, int sender, ref WireReader reader)
    {
        switch (kind)
        {
            case NoticeKind.PlayerEntered:
                OnPlayerEntered(ReadPlayer(room, sender, ref reader));
                break;
            case NoticeKind.PlayerLeft:
                OnPlayerLeft(room, PlayerOf(room, sender), master: PlayerOf(room, reader.Int()));
                break;
            case NoticeKind.Renamed:
                PlayerOf(room, sender).NickName = reader.Text();
                break;
            case NoticeKind.PropertiesSet:
                OnProperties(room, PlayerOf(room, sender), ofRoom: reader.Bool(), ReadProperties(ref reader));
                break;
            case NoticeKind.RoomFlagSet:
                room.ReceiveFlag(reader.Choice<RoomFlag>(), reader.Bool(), isEcho: sender == LocalPlayer.ActorNumber);
                break;
            case NoticeKind.MasterSet:
                room.Master = PlayerOf(room, reader.Int());
                room.Heir = null;
                TellMaster(room.Master);
                break;
            case NoticeKind.Event:
                OnEvent(new(reader.Byte(), Codec.Decode(reader.Block()), sender));
                break;
            case NoticeKind.Spawned:
                OnSpawned(room, sender, ref reader);
                break;
            default:
                if (room.Objects.TryGetValue(reader.Int(), out var target))
                    OnObjectNotice(target, kind, ref reader);
                break;
        }
    }

    static RelayPlayer PlayerOf(RelayRoom room, int number) =>
        room.Find(number) ?? throw new BadDataException($"Player {number} is not in the room.");
}
