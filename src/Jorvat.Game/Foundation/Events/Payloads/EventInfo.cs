using System.Text;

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

    public static byte[]? CommonSerialize(EventInfo info) => info.Serialize();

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

    public static byte[] SerializeVector2(float x, float y) =>
        WireFormat.Bytes(writer => writer.Write(new Vector2(x, y)));

    public static byte[] SerializeVector3(float x, float y, float z) =>
        WireFormat.Bytes(writer => writer.Write(new Vector3(x, y, z)));

    public static Vector2 DeserializeVector2(byte[] bytes, int start) => WireFormat.Reader(bytes, start).ReadVector2();

    public static Vector3 DeserializeVector3(byte[] bytes, int start) => WireFormat.Reader(bytes, start).ReadVector3();

    public static void SerializeString(string s, byte[] bytes, ref int index)
    {
        WireFormat.Bytes(writer => writer.WriteCounted(s)).CopyTo(bytes, index);
        index += sizeof(int) + Encoding.UTF8.GetByteCount(s);
    }

    /// <exception cref="EndOfStreamException">The text claims more bytes than there are.</exception>
    public static string DeserializeString(byte[] bytes, ref int index)
    {
        using var reader = WireFormat.Reader(bytes, index);
        var text = reader.ReadCounted();
        index += (int)reader.BaseStream.Position;
        return text;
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
