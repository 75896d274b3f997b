/*
 * Rebuilds one value from its bytes. Read keeps count of the nesting, ReadTagged takes the tag
 * byte and chooses what to read, and ReadItems goes back to Read for the elements of an array.
 * They all share one reader, passed by ref, so each step goes on where the last one stopped.
 */
namespace Jorvat.Relay.Wire;

public sealed partial class ValueCodec
{
    object? Read(ref WireReader reader)
    {
        try
        {
            return ++depth <= RelayProtocol.MaxDepth
                ? ReadTagged(ref reader)
                : throw new BadDataException("A value is nested too deeply.");
        }
        finally
        {
            // Runs for a refused value too, so depth is back where it was and the same codec can
            // decode the next value.
            depth--;
        }
    }

    object? ReadTagged(ref WireReader reader) =>
        (ValueTag)reader.Byte() switch
        {
            ValueTag.Null => null,
            ValueTag.False => false,
            ValueTag.True => true,
            ValueTag.Byte => reader.Byte(),
            ValueTag.Short => (short)reader.Int(),
            ValueTag.Int => reader.Int(),
            ValueTag.Long => reader.Long(),
            ValueTag.Float => reader.Float(),
            ValueTag.Double => reader.Double(),
            ValueTag.Text => reader.Text(int.MaxValue),
            ValueTag.Vector2 => reader.Vector2(),
            ValueTag.Vector3 => reader.Vector3(),
            ValueTag.Quaternion => reader.Quaternion(),
            ValueTag.Bytes => reader.Block().ToArray(),
            ValueTag.Ints => ReadItems(typeof(int), ref reader),
            ValueTag.Floats => ReadItems(typeof(float), ref reader),
            ValueTag.Texts => ReadItems(typeof(string), ref reader),
            ValueTag.Values => ReadItems(typeof(object), ref reader),
            ValueTag.Custom => ReadCustom(TypeOf(reader.Byte()), reader.Block()),
            ValueTag.Customs => ReadItems(TypeOf(reader.Byte())?.Class ?? typeof(object), ref reader),
            _ => throw new BadDataException("Unknown kind of value."),
        };

    Array ReadItems(Type itemType, ref WireReader reader)
    {
        var items = Array.CreateInstance(itemType, reader.Count(RelayProtocol.MaxItems));
        for (var i = 0; i < items.Length; i++)
        {
            var item = Read(ref reader);
            // Null fits only an array of a reference type: a null in Texts is kept, one in Ints is
            // refused.
            if (item is null ? itemType.IsValueType : !itemType.IsInstanceOfType(item))
                throw new BadDataException("An item does not fit its array.");
            items.SetValue(item, i);
        }
        return items;
    }

    static object? ReadCustom(CustomType? type, ReadOnlySpan<byte> content)
    {
        // The caller has already taken the block from the reader, so skipped content still leaves
        // it at the next value.
        if (type is null)
            return null;
        try
        {
            // A decoder's null becomes a BadDataException here, which the filter below lets
            // through without wrapping it a second time.
            return type.Decode(content.ToArray()) ?? throw new BadDataException($"No {type.Class.Name} was decoded.");
        }
        catch (Exception failure) when (failure is not BadDataException)
        {
            throw new BadDataException($"A {type.Class.Name} is damaged.", failure);
        }
    }

    /// <summary>
    /// With SkipsCustomContent the code is not even looked up, and null stands for the type.
    /// </summary>
    CustomType? TypeOf(byte code) =>
        SkipsCustomContent ? null : typesByCode.GetValueOrDefault(code) ?? throw new BadDataException("Unknown type.");
}
