namespace Jorvat.Server.Chat;

/// <summary>A stored message. Its id comes from one counter for all rooms.</summary>
sealed record ChatMessage
{
    public required int Id { get; init; }
    public required int Sender { get; init; }

    /// <summary>Unix time.</summary>
    public required long Sent { get; init; }
    public required string Text { get; init; }
}
