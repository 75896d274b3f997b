namespace Jorvat.Relay.Wire;

/// <summary>Turns values into bytes and back, keeping their exact type. No type name ever travels.</summary>
public sealed partial class ValueCodec
{
    readonly Dictionary<byte, CustomType> typesByCode = [];
    readonly Dictionary<Type, CustomType> typesByClass = [];

    // A field, so that it also counts through custom types that call the codec for their own content.
    int depth;

    /// <summary>The relay knows no custom types: it checks their frame and leaves their content to the receivers.</summary>
    internal bool SkipsCustomContent { get; init; }

    /// <summary>Lets a class, its subclasses and arrays of it travel. A decoder that fails or gives null refuses the whole value.</summary>
    public void Register<T>(byte code, Func<T, byte[]> encode, Func<byte[], T?> decode) =>
        typesByCode[code] = typesByClass[typeof(T)] = new(code, typeof(T), value => encode((T)value), b => decode(b));

    /// <exception cref="ArgumentException">The value is of a kind that cannot travel.</exception>
    public byte[] Encode(object? value)
    {
        var writer = new WireWriter();
        Write(writer, value);
        return writer.Written.ToArray();
    }

    /// <exception cref="BadDataException">The bytes are not exactly one value.</exception>
    public object? Decode(ReadOnlySpan<byte> bytes)
    {
        var reader = new WireReader(bytes);
        var value = Read(ref reader);
        reader.ExpectEnd();
        return value;
    }

    sealed record CustomType(byte Code, Type Class, Func<object, byte[]> Encode, Func<byte[], object?> Decode);
}
