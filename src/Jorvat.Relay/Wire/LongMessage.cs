namespace Jorvat.Relay.Wire;

static class LongMessage
{
    /// <summary>Hands a message over in parts, each behind the byte that marks it.</summary>
    public static void Split(ReadOnlySpan<byte> message, byte part, byte lastPart, Action<ReadOnlySpan<byte>> send)
    {
        Span<byte> marked = stackalloc byte[RelayProtocol.MaxPartBytes];
        while (!message.IsEmpty)
        {
            var length = Math.Min(message.Length, marked.Length - 1);
            marked[0] = length < message.Length ? part : lastPart;
            message[..length].CopyTo(marked[1..]);
            send(marked[..(length + 1)]);
            message = message[length..];
        }
    }
}
