/*
 * Turns vectors and strings into bytes and back through WireFormat. The vector readers take a
 * fixed start, while the string methods move the caller's index past the text, so that calls can
 * follow one another over one array.
 */
using System.Text;

namespace Jorvat.Spares.Foundation;

/// <summary>Writes and reads single values in the form in which events travel.</summary>
public static class EventInfoExtensions
{
    extension(EventInfo)
    {
        public static byte[]? CommonSerialize(EventInfo info) => info.Serialize();

        public static byte[] SerializeVector2(float x, float y) =>
            WireFormat.Bytes(writer => writer.Write(new Vector2(x, y)));

        public static byte[] SerializeVector3(float x, float y, float z) =>
            WireFormat.Bytes(writer => writer.Write(new Vector3(x, y, z)));

        public static Vector2 DeserializeVector2(byte[] bytes, int start) =>
            WireFormat.Reader(bytes, start).ReadVector2();

        public static Vector3 DeserializeVector3(byte[] bytes, int start) =>
            WireFormat.Reader(bytes, start).ReadVector3();

        public static void SerializeString(string s, byte[] bytes, ref int index)
        {
            // CopyTo throws when too little room is left after index, and index then keeps its old
            // value.
            WireFormat.Bytes(writer => writer.WriteCounted(s)).CopyTo(bytes, index);
            // The step must equal what WriteCounted wrote: 4 bytes for the count plus the UTF-8
            // bytes, not the characters. "abc" moves index by 7 and "é" by 6.
            index += sizeof(int) + Encoding.UTF8.GetByteCount(s);
        }

        /// <exception cref="EndOfStreamException">The text claims more bytes than there are.</exception>
        public static string DeserializeString(byte[] bytes, ref int index)
        {
            using var reader = WireFormat.Reader(bytes, index);
            var text = reader.ReadCounted();
            // Adds the distance that the stream has moved, so it must come after ReadCounted; if
            // that throws, index is unchanged.
            index += (int)reader.BaseStream.Position;
            return text;
        }
    }
}
