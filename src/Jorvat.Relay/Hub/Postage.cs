namespace Jorvat.Relay.Hub;

/// <summary>
/// What the request in hand costs the relay, in small messages. One for a whole room costs more than one for a single
/// player, and a large one as much as several.
/// </summary>
sealed class Postage
{
    /// <summary>Looking through all rooms, guests or sessions.</summary>
    public const int Search = 50;

    const int BytesPerMessage = 256;

    public int Due { get; private set; }

    /// <summary>What has been sent to all receivers together.</summary>
    public long Bytes { get; private set; }

    public static int For(int bytes) => 1 + bytes / BytesPerMessage;

    public void Add(int cost) => Due += cost;

    public void AddSent(int bytes)
    {
        Due += For(bytes);
        Bytes += bytes;
    }

    public void Forget()
    {
        Due = 0;
        Bytes = 0;
    }
}
