namespace Jorvat.Game.Foundation;

/// <summary>Base of the event payloads. Subclasses are named by their values, one letter each.</summary>
public abstract class EventInfo
{
    bool cancelled;

    public bool Cancelled => cancelled;

    /// <summary>The actor number of the player this event came from; 0 when this client sent it.</summary>
    public int Sender { get; internal set; }

    /// <summary>Ends the delivery after the handler that is running.</summary>
    public void CancelForNextPriority() => cancelled = true;

    /// <summary>The payload's bytes, or null when it has none.</summary>
    public byte[]? Serialize() => WireFormat.Bytes(Write) is { Length: > 0 } bytes ? bytes : null;

    public void Deserialize(byte[] bytes, int startIndex)
    {
        using var reader = WireFormat.Reader(bytes, startIndex);
        Read(reader);
    }

    public static EventInfo? CommonDeserialize(EventId id, byte[] bytes, int startIndex)
    {
        if (BlankFor(id) is not { } info)
        {
            DT.LogError("Dispatcher: unknown event id ({0})", (int)id);
            return null;
        }
        info.Deserialize(bytes, startIndex);
        return info;
    }

    public override string ToString() => GetType().Name;

    protected abstract void Write(BinaryWriter writer);

    protected abstract void Read(BinaryReader reader);

    static EventInfo? BlankFor(EventId id) =>
        (int)id switch
        {
            < 10 => new EventInfo_I(),
            < 200 => new EventInfo_SimpleEvent(),
            < 300 => new EventInfo_I(),
            < 400 => new EventInfo_II(),
            < 500 => new EventInfo_IV(),
            < 600 => new EventInfo_III(),
            < 700 => new EventInfo_IIIV(),
            < 800 => new EventInfo_S(),
            < 900 => new EventInfo_IIII(),
            < 1000 => new EventInfo_B(),
            < 1100 => new EventInfo_IID(),
            < 1200 => new EventInfo_IE(),
            < 1300 => new EventInfo_IB(),
            < 1400 => new EventInfo_IIIIV(),
            < 1500 => new EventInfo_BIIII(),
            < 1700 => new EventInfo_U(),
            < 1800 => new EventInfo_IIB(),
            < 1900 => new EventInfo_V(),
            _ => null,
        };
}
