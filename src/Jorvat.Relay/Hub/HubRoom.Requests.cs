using Jorvat.Relay.Rooms;
using Jorvat.Relay.Wire;

namespace Jorvat.Relay.Hub;

sealed partial class HubRoom
{
    /// <summary>Small, or a player could leave no room in the table for what the master has to write.</summary>
    const int MaxCommonValueBytes = 64;

    /// <summary>The bytes for a slow line that cost their sender as much as a small message.</summary>
    const int SlowBytesPerMessage = 16;

    /// <summary>Whoever floods a player with a slow line pays for it, or a few could get him dropped, and not themselves.</summary>
    public void Serve(HubGuest sender, RequestKind kind, double now, ref WireReader reader)
    {
        var before = BacklogOfOthers(sender);
        Obey(sender, kind, now, ref reader);
        if (BacklogOfOthers(sender) - before is > 0 and var added)
            sender.Messages.Charge((double)added / SlowBytesPerMessage, now);
    }

    /// <summary>What waits for slow lines, beyond what may wait for anybody's.</summary>
    int BacklogOfOthers(HubGuest sender)
    {
        var bytes = 0;
        foreach (var player in players)
            if (player != sender)
                bytes += Math.Max(0, player.Link.WaitingBytes - settings.MaxBacklogBytes / 8);
        return bytes;
    }

    /// <summary>What is reserved for the master is ignored from others, not punished: mastery may just have moved.</summary>
    void Obey(HubGuest sender, RequestKind kind, double now, ref WireReader reader)
    {
        switch (kind)
        {
            case RequestKind.Rename:
                sender.Nick = reader.Text();
                SendToAll(wire.Notice(NoticeKind.Renamed, sender).Text(sender.Nick), except: sender);
                break;
            case RequestKind.SetProperties:
                SetProperties(sender, ofRoom: reader.Bool(), wire.CheckedProperties(ref reader));
                break;
            case RequestKind.SetRoomFlag:
                SetFlag(sender, reader.Choice<RoomFlag>(), reader.Bool());
                break;
            case RequestKind.SetMaster:
                PassMastery(sender, Find(reader.Int()));
                break;
            case RequestKind.Event or RequestKind.Call:
                Forward(sender, kind, ref reader);
                break;
            case RequestKind.Spawn:
                Spawn(sender, now, ref reader);
                break;
            case RequestKind.Destroy:
                Destroy(sender, reader.Int());
                break;
            case RequestKind.State:
                ForwardState(sender, now, ref reader);
                break;
        }
    }

    /// <summary>The request has no way to name another player, so only their owner changes a player's properties.</summary>
    void SetProperties(HubGuest sender, bool ofRoom, Dictionary<string, byte[]> changes)
    {
        var table = ofRoom ? properties : sender.Properties;
        var isTaken = (!ofRoom || sender == Master || changes.All(IsCommon)) && table.TryMerge(changes);
        var echo = table.Write(wire.Notice(NoticeKind.PropertiesSet, sender).Bool(ofRoom), changes.Keys);
        if (!isTaken)
        {
            // The echo holds the old values, which undoes the write in the sender's own table.
            sender.Send(echo);
            return;
        }
        SendToAll(echo);
        if (ofRoom && listedKeys.Any(changes.ContainsKey))
            UpdateListing();
    }

    bool IsCommon(KeyValuePair<string, byte[]> change) =>
        commonKeys.Contains(change.Key) && change.Value.Length <= MaxCommonValueBytes;

    void SetFlag(HubGuest sender, RoomFlag flag, bool value)
    {
        if (sender != Master)
        {
            sender.Send(FlagNotice(sender, flag));
            return;
        }

        // Before and after, so that the lobby hears both of a room that hides and of one that appears.
        UpdateListing();
        if (flag == RoomFlag.Open)
            isOpen = value;
        else
            IsVisible = value;
        UpdateListing();
        SendToAll(FlagNotice(sender, flag));
    }

    WireWriter FlagNotice(HubGuest sender, RoomFlag flag) =>
        wire.Notice(NoticeKind.RoomFlagSet, sender).Byte((byte)flag).Bool(flag == RoomFlag.Open ? isOpen : IsVisible);

    void PassMastery(HubGuest sender, HubGuest? heir)
    {
        if (sender != Master || heir is null || heir == Master)
            return;
        Master = heir;
        SendToAll(wire.Notice(NoticeKind.MasterSet, sender).Int(heir.Number));
    }

    void Forward(HubGuest sender, RequestKind kind, ref WireReader reader)
    {
        var receivers = reader.Choice<Receivers>();
        Span<int> listed = stackalloc int[reader.Count(RelayProtocol.MaxListLength)];
        foreach (ref var number in listed)
            number = reader.Int();

        var notice =
            kind == RequestKind.Event
                ? wire.Notice(NoticeKind.Event, sender).Byte(reader.Byte())
                : wire.Notice(NoticeKind.Call, sender).Int(reader.Int()).Text(reader.Text());
        notice.Block(wire.CheckedValue(ref reader));

        foreach (var player in players)
        {
            var isMeant = receivers switch
            {
                Receivers.Others => player != sender,
                Receivers.Master => player == Master,
                Receivers.Listed => listed.Contains(player.Number),
                _ => true,
            };
            if (isMeant)
                player.Send(notice);
        }
    }
}
