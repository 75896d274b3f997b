/*
 * Checks that a value survives encoding with its type, that unfit values are refused when encoded,
 * and that bad bytes lead to one kind of exception. The instance's codec knows Parcel as a custom
 * type, whose content goes through the same codec again, so nesting is tested through it as well.
 */
using Jorvat.Relay.Wire;

namespace Jorvat.Tests.Relay;

public class ValueCodecTests
{
    static readonly object?[] EveryKind =
    [
        null,
        true,
        false,
        (byte)200,
        (short)-3,
        int.MinValue,
        long.MaxValue,
        1.5f,
        Math.PI,
        "Танк",
        new Vector2(1, 2),
        Vector3.UnitZ,
        Quaternion.Identity,
        new byte[] { 1 },
        new[] { 1, -1 },
        new[] { 0.5f },
        new[] { "a", null },
        new object?[] { 1, new object[] { "deep" }, null },
        new Parcel("inside"),
        new[] { new Parcel(1), null },
    ];

    readonly ValueCodec codec = new();

    public ValueCodecTests() =>
        codec.Register<Parcel>(65, parcel => codec.Encode(parcel.Content), bytes => new(codec.Decode(bytes)));

    [Fact]
    public void Values_keep_their_exact_type()
    {
        foreach (var value in EveryKind)
        {
            var copy = codec.Decode(codec.Encode(value));
            // Compared apart from the value, because equal items can make arrays of different
            // types pass as equal.
            Assert.Equal(value?.GetType(), copy?.GetType());
            Assert.Equal(value, copy);
        }
        // An enum comes back as its number; the cast works only if that is boxed as an int.
        Assert.Equal(DayOfWeek.Friday, (DayOfWeek)codec.Decode(codec.Encode(DayOfWeek.Friday))!);
    }

    [Fact]
    public void What_cannot_travel_fails_at_its_sender()
    {
        var endless = new object[1];
        // The array contains itself, so encoding has to stop with an ArgumentException instead of
        // recursing until the stack is gone.
        endless[0] = endless;
        object[] values = [new Version(), new Vector3(float.NaN), endless, new int[RelayProtocol.MaxItems + 1]];
        Assert.All(values, value => Assert.ThrowsAny<ArgumentException>(() => codec.Encode(value)));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Depth_is_limited_also_through_custom_types(bool custom)
    {
        var bytes = codec.Encode(null);
        for (var level = 0; level < RelayProtocol.MaxDepth; level++)
        {
            // Decoding before wrapping proves that up to MaxDepth - 1 wrappers are accepted; the
            // value with MaxDepth of them is refused below.
            codec.Decode(bytes);
            bytes = custom
                ? [.. new WireWriter().Byte((byte)ValueTag.Custom).Byte(65).Block(bytes).Written]
                : [.. new WireWriter().Byte((byte)ValueTag.Values).Int(1).Raw(bytes).Written];
        }
        Assert.Throws<BadDataException>(() => codec.Decode(bytes));
    }

    [Fact]
    public void Damaged_messages_give_a_value_or_one_kind_of_error()
    {
        var random = new Random(1);
        byte[][] samples = [codec.Encode(EveryKind), .. EveryKind[5..].Select(codec.Encode)];
        var refused = 0;
        for (var i = 0; i < 300_000; i++)
        {
            try
            {
                codec.Decode(Damaged(samples[i % samples.Length], random));
            }
            catch (BadDataException)
            {
                refused++;
            }
        }
        // Any other exception ends the test. The range demands that both outcomes are frequent,
        // each at least a tenth of the 300,000 tries.
        Assert.InRange(refused, 30_000, 270_000);
    }

    internal static byte[] Damaged(byte[] message, Random random)
    {
        // One message in eight is cut to between 1 byte and its full length. The slice is a new
        // array, so the sample stays whole; the message must not be empty.
        var damaged = message[..(random.Next(8) == 0 ? 1 + random.Next(message.Length) : message.Length)];
        for (var hits = random.Next(1, 3); hits > 0; hits--)
            damaged[random.Next(damaged.Length)] = (byte)random.Next(random.Next(2) == 0 ? 24 : 256);
        return damaged;
    }

    /// <summary>
    /// A record, so that a decoded parcel equals the sent one by its content.
    /// </summary>
    sealed record Parcel(object? Content);
}
