using Jorvat.Relay.Wire;

namespace Jorvat.Game.Squads;

/// <summary>A squad command with its sender's profile id. The argument is none, a number, a flag, or a list of both.</summary>
public readonly record struct SendData(int senderID, Command command, object? data)
{
    public const byte TypeCode = 83;

    enum Payload : byte
    {
        None,
        Number,
        Flag,
        NumberAndFlag,
    }

    /// <exception cref="ArgumentException">The argument is of no kind that a command carries.</exception>
    public static byte[] Serialize(SendData message)
    {
        var writer = new WireWriter().Int(message.senderID).Byte((byte)message.command);
        var written = message.data switch
        {
            null => writer.Byte((byte)Payload.None),
            int number => writer.Byte((byte)Payload.Number).Int(number),
            bool flag => writer.Byte((byte)Payload.Flag).Bool(flag),
            object[] and [int number, bool flag] => writer.Byte((byte)Payload.NumberAndFlag).Int(number).Bool(flag),
            _ => throw new ArgumentException($"A squad command cannot carry {message.data}.", nameof(message)),
        };
        return written.Written.ToArray();
    }

    /// <exception cref="BadDataException">The bytes are not exactly one command.</exception>
    public static SendData Deserialize(byte[] bytes)
    {
        var reader = new WireReader(bytes);
        var sender = reader.Int();
        var command = (Command)reader.Byte();
        object? data = reader.Choice<Payload>() switch
        {
            Payload.Number => reader.Int(),
            Payload.Flag => reader.Bool(),
            Payload.NumberAndFlag => new object[] { reader.Int(), reader.Bool() },
            _ => null,
        };
        reader.ExpectEnd();
        return new(sender, command, data);
    }
}
