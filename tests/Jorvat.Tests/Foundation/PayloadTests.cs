/*
 * Pins down the byte layout of event payloads. An envelope is a four-byte event id followed by the
 * payload, written here as hex text. The id selects the class, and the class reads its own fields,
 * so the tests compare the class name, the field values and the bytes written back. Payloads that
 * do not fit must yield null and a single log message.
 */
using System.Runtime.CompilerServices;
using Jorvat.Spares.Foundation;

namespace Jorvat.Tests.Foundation;

public class PayloadTests
{
    /// <summary>
    /// The floats 1, 2 and 3 with the lowest byte first: 1 is 3F800000, stored as 0000803F.
    /// </summary>
    const string OneTwoThree = "0000803F 00000040 00004040";

    /// <summary>
    /// Byte order depends on the class: EventInfo_I stores 1 as 01000000, EventInfo_II as 00000001.
    /// A bool takes four bytes in EventInfo_IB but one in EventInfo_IIB. Text is preceded by its
    /// length in bytes, not letters: two Cyrillic letters in UTF-8 make 4.
    /// </summary>
    [Theory]
    [InlineData(10, "", "EventInfo_SimpleEvent")]
    [InlineData(251, "01000000", "EventInfo_I 1")]
    [InlineData(300, "00000001 00000002", "EventInfo_II 1 2")]
    [InlineData(400, $"07000000 {OneTwoThree}", "EventInfo_IV 7 <1, 2, 3>")]
    [InlineData(599, "00000001 00000002 FFFFFFFF", "EventInfo_III 1 2 -1")]
    [InlineData(600, $"07000000 08000000 09000000 {OneTwoThree}", "EventInfo_IIIV 7 8 9 <1, 2, 3>")]
    [InlineData(700, "00000000", "EventInfo_S ")]
    [InlineData(700, "04000000 D0B4D0B0", "EventInfo_S да")]
    [InlineData(800, "00000001 00000002 00000003 00000004", "EventInfo_IIII 1 2 3 4")]
    [InlineData(900, "01", "EventInfo_B True")]
    [InlineData(1000, "00000001 00000002 0000000000000840", "EventInfo_IID 1 2 3")]
    [InlineData(1200, "00000005 00000001", "EventInfo_IB 5 True")]
    [InlineData(1300, $"06000000 07000000 08000000 09000000 {OneTwoThree}", "EventInfo_IIIIV 6 7 8 9 <1, 2, 3>")]
    [InlineData(1400, "01000000 06000000 07000000 08000000 09000000", "EventInfo_BIIII True 6 7 8 9")]
    [InlineData(1700, "00000001 00000002 01", "EventInfo_IIB 1 2 True")]
    [InlineData(1899, OneTwoThree, "EventInfo_V <1, 2, 3>")]
    public void The_id_decides_the_class_and_its_bytes(int id, string payload, string read)
    {
        var info = RoundTrip(id, payload);
        // Empty text still adds its separator, which is why one expected value ends in a space.
        Assert.Equal(read, string.Join(' ', ValuesOf(info).Prepend(info.GetType().Name)));
    }

    [Theory]
    [InlineData(typeof(EventInfo_F), "00004040", "3")]
    [InlineData(typeof(EventInfo_V2), "0000803F 00000040", "<1, 2>")]
    [InlineData(typeof(EventInfo_IIV), $"07000000 08000000 {OneTwoThree}", "7 8 <1, 2, 3>")]
    public void A_payload_without_an_id_has_its_bytes_too(Type type, string payload, string read)
    {
        // Creates the object without running a constructor, so one test can serve classes whose
        // constructors differ.
        var info = (EventInfo)RuntimeHelpers.GetUninitializedObject(type);
        // Id 0 is mere padding here; reading starts at offset 4, just behind it.
        info.Deserialize(Envelope(0, payload), sizeof(int));
        Assert.Equal(read, string.Join(' ', ValuesOf(info)));
        Assert.Equal(payload.Replace(" ", ""), Convert.ToHexString(info.Serialize()!));
    }

    [Fact]
    public void An_effect_travels_in_31_bytes() =>
        Isolated.Run(() =>
        {
            // The sizes add up as 4 + 4 + 1 + 1 + 4 + 4 + 8 + 1 + 4 = 31. Type, modifier and
            // source take one byte each, and the start time is a double.
            var info = (EventInfo_IE)RoundTrip(
                1100,
                "07000000 09000000 04 01 00000040 00004040 0000000000001440 C8 06000000"
            );
            var effect = info.effect;
            Assert.Equal(
                "7 9 Speed Product 2 3 5 Consumable 6",
                $"{info.int1} {effect.Id} {effect.Type} {effect.ModType} {effect.ModValue} {effect.Duration} {effect.StartTime} {effect.Source} {effect.ConsumableId}"
            );
        });

    /// <summary>
    /// Among the cases are a second number cut in half, a text that claims 2147483647 bytes but
    /// brings one, and a text of length -1.
    /// </summary>
    [Theory]
    [InlineData(300, "00000001 0000")]
    [InlineData(700, "FFFFFF7F 41")]
    [InlineData(700, "FFFFFFFF")]
    [InlineData(1500, "FF")]
    [InlineData(1500, "")]
    [InlineData(1900, "")]
    public void Bytes_that_hold_no_event_are_logged_and_dropped(int id, string payload) =>
        Isolated.Run(() =>
        {
            Assert.Null(Dispatcher.RelayEventAdapter.DeserializeAdapter(Envelope(id, payload)));
            // Either log level will do, but there must be exactly one message in both together.
            Assert.Single(Isolated.TakeErrors().Concat(Isolated.TakeWarnings()));
        });

    /// <summary>
    /// Reads public instance fields only, so a value kept in a property would not show up in the
    /// comparison.
    /// </summary>
    static IEnumerable<object?> ValuesOf(EventInfo info) =>
        info.GetType().GetFields().Where(field => !field.IsStatic).Select(field => field.GetValue(info));

    static byte[] Envelope(int id, string payload) =>
        [.. BitConverter.GetBytes(id), .. Convert.FromHexString(payload.Replace(" ", ""))];

    /// <summary>
    /// Also writes the event back and compares the whole envelope, so a class that reads correctly
    /// but writes differently fails here.
    /// </summary>
    static EventInfo RoundTrip(int id, string payload)
    {
        var envelope = Dispatcher.RelayEventAdapter.DeserializeAdapter(Envelope(id, payload))!;
        Assert.Equal(Envelope(id, payload), Dispatcher.RelayEventAdapter.SerializeAdapter(envelope));
        return envelope.eventInfo;
    }
}
