using Jorvat.Relay.Transports;
using Jorvat.Relay.Wire;

namespace Jorvat.Relay.Hub;

sealed partial class HubRoom
{
    /// <summary>Whoever enters is sent all of them, so that each has to fit one datagram.</summary>
    const int MaxSpawnBytes = 900;

    /// <summary>In messages: everybody in the room has to build what a player makes.</summary>
    const int CostOfOwnObject = 25;

    /// <summary>In the order they were made, which is the order a late joiner makes them in.</summary>
    readonly OrderedDictionary<int, KeptObject> objects = [];

    static int MakerOf(int id) => id / RelayProtocol.ObjectIdsPerActor;

    void Spawn(HubGuest sender, double now, ref WireReader reader)
    {
        if (reader.Rest.Length > MaxSpawnBytes)
            throw new BadDataException("An object's data is too large.");
        var id = reader.Int();
        var owner = reader.Bool() ? null : sender;
        if (MakerOf(id) != sender.Number || objects.ContainsKey(id))
            throw new BadDataException("The object id is not the sender's to give.");

        var notice = wire.Notice(NoticeKind.Spawned, sender).Int(id).Bool(owner is null).Text(reader.Text());
        notice.Vector3(reader.Vector3()).Quaternion(reader.Quaternion()).Block(wire.CheckedValue(ref reader));
        var made = new KeptObject(owner, notice.Written.ToArray());
        if (Controls(sender, made) && MayHaveAnother(owner, now))
        {
            owner?.LastStateAt ??= now;
            objects[id] = made;
            SendToAll(notice, except: sender);
        }
        else
        {
            // The sender has made it already and must take it back.
            sender.Send(wire.Notice(NoticeKind.Destroyed, sender).Int(id));
        }
    }

    bool MayHaveAnother(HubGuest? owner, double now) =>
        objects.Values.Count(kept => kept.Owner == owner)
            < (owner is null ? settings.MaxObjectsOfRoom : settings.MaxObjectsPerPlayer)
        && (owner is null || owner.Messages.TrySpend(CostOfOwnObject, now));

    void Destroy(HubGuest sender, int id)
    {
        if (!objects.TryGetValue(id, out var kept))
            return;
        if (Controls(sender, kept))
        {
            objects.Remove(id);
            SendToAll(wire.Notice(NoticeKind.Destroyed, sender).Int(id), except: sender);
        }
        else
        {
            // A master who had just lost his rank has removed his copy and needs a new one.
            sender.Send(kept.Notice);
        }
    }

    void ForwardState(HubGuest sender, double now, ref WireReader reader)
    {
        var id = reader.Int();
        var sentAt = reader.Double();
        if (!double.IsFinite(sentAt) || reader.Rest.Length > RelayProtocol.MaxStateBytes)
            throw new BadDataException("A state is damaged.");
        if (!objects.TryGetValue(id, out var kept) || !Controls(sender, kept))
            return;
        foughtAt = sender.LastStateAt = now;
        // A time from the future would make the receivers discard every honest state after it.
        var notice = wire.Notice(NoticeKind.State, sender).Int(id).Double(Math.Min(sentAt, now)).Raw(reader.Rest);
        SendToAll(notice, except: sender, SendMode.Unreliable);
    }

    bool Controls(HubGuest guest, KeptObject kept) => guest == (kept.Owner ?? Master);

    void SendObjectsTo(HubGuest guest)
    {
        foreach (var kept in objects.Values)
            guest.Send(kept.Notice);
    }

    void RemoveObjectsOf(HubGuest guest)
    {
        for (var i = objects.Count - 1; i >= 0; i--)
            if (objects.GetAt(i).Value.Owner == guest)
                objects.RemoveAt(i);
    }

    /// <summary>An object without an owner belongs to the room.</summary>
    sealed record KeptObject(HubGuest? Owner, byte[] Notice);
}
