/*
 * Appends a value to a WireWriter as a tag byte and its content. Write keeps count of the nesting
 * in the field that reading uses too, WriteTagged chooses by the runtime type, and WriteItems
 * returns to Write for each element. What has no tag of its own must be registered before it is
 * encoded, because TypeOf finds its code there.
 */
using System.Globalization;

namespace Jorvat.Relay.Wire;

public sealed partial class ValueCodec
{
    WireWriter Write(WireWriter writer, object? value)
    {
        try
        {
            return ++depth <= RelayProtocol.MaxDepth
                ? WriteTagged(writer, value)
                : throw new ArgumentException("The value is nested too deeply to be sent.");
        }
        finally
        {
            depth--;
        }
    }

    WireWriter WriteTagged(WireWriter writer, object? value)
    {
        // Arrays of reference types also match a pattern for object[], so that arm compares the
        // exact type. Otherwise an array of a registered class would go out as Values and lose its
        // item type.
        return value switch
        {
            null => Tag(ValueTag.Null),
            bool flag => Tag(flag ? ValueTag.True : ValueTag.False),
            byte number => Tag(ValueTag.Byte).Byte(number),
            short number => Tag(ValueTag.Short).Int(number),
            int number => Tag(ValueTag.Int).Int(number),
            long number => Tag(ValueTag.Long).Long(number),
            float number => Tag(ValueTag.Float).Float(number),
            double number => Tag(ValueTag.Double).Double(number),
            // It arrives as its number, which unboxes to the enumeration again.
            Enum member => WriteTagged(
                writer,
                Convert.ChangeType(member, member.GetTypeCode(), CultureInfo.InvariantCulture)
            ),
            string text => Tag(ValueTag.Text).Text(text),
            Vector2 vector => Tag(ValueTag.Vector2).Vector2(vector),
            Vector3 vector => Tag(ValueTag.Vector3).Vector3(vector),
            Quaternion rotation => Tag(ValueTag.Quaternion).Quaternion(rotation),
            byte[] bytes => Tag(ValueTag.Bytes).Block(bytes),
            int[] items => WriteItems(Tag(ValueTag.Ints), items),
            float[] items => WriteItems(Tag(ValueTag.Floats), items),
            string[] items => WriteItems(Tag(ValueTag.Texts), items),
            Array items when items.GetType() == typeof(object[]) => WriteItems(Tag(ValueTag.Values), items),
            Array items => WriteItems(
                Tag(ValueTag.Customs).Byte(TypeOf(items.GetType().GetElementType()!).Code),
                items
            ),
            _ => WriteCustom(Tag(ValueTag.Custom), TypeOf(value.GetType()), value),
        };

        WireWriter Tag(ValueTag tag) => writer.Byte((byte)tag);
    }

    /// <summary>
    /// Every item carries its own tag, even in a typed array: { 3, -1 } becomes 14 (Ints), 4 (the
    /// count 2), 5 (Int), 6, 5, 1.
    /// </summary>
    WireWriter WriteItems(WireWriter writer, Array items)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(items.Length, RelayProtocol.MaxItems);
        writer.Int(items.Length);
        foreach (var item in items)
            Write(writer, item);
        return writer;
    }

    /// <summary>
    /// The length in front of the content lets a codec without the type step over it.
    /// </summary>
    static WireWriter WriteCustom(WireWriter writer, CustomType type, object value) =>
        writer.Byte(type.Code).Block(type.Encode(value));

    /// <summary>
    /// Climbs from the actual class to its bases, so the nearest registered one wins and a subclass
    /// travels under that one's code. Interfaces are not searched.
    /// </summary>
    CustomType TypeOf(Type actual)
    {
        for (var type = actual; type != null; type = type.BaseType)
            if (typesByClass.TryGetValue(type, out var custom))
                return custom;
        throw new ArgumentException($"{actual.Name} is not registered with the relay.");
    }
}
