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

    public static int For(int bytes) => 1 + bytes / BytesPerMessage;

    public void Add(int cost) => Due += cost;

    public int Collect()
    {
        var cost = Due;
        Due = 0;
        return cost;
    }
}
