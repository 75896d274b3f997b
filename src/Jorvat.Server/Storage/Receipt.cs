namespace Jorvat.Server.Storage;

/// <summary>A purchase that has been paid at the cash desk.</summary>
sealed record Receipt
{
    public bool Redeemed { get; init; }

    /// <summary>The game day of the offer under which it was paid; none for the normal amount.</summary>
    public int? OfferDay { get; init; }
}
