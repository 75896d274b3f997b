namespace Jorvat.Server.Storage;

/// <summary>The e-mail address and password hash with which a player logs in on another computer.</summary>
sealed record Account
{
    /// <summary>A day's, since whoever runs the server passes them on by hand.</summary>
    const int MostOffers = 96;

    public required int Player { get; init; }
    public required string Email { get; init; }
    public required string Password { get; init; }

    /// <summary>
    /// The passwords mailed on request, the newest first and with blanks between. One replaces the old password only when it
    /// is used, so asking locks nobody out.
    /// </summary>
    public string? Offered { get; init; }

    public string[] Offers => Offered?.Split(' ') ?? [];

    /// <summary>The older offers stay good, or whoever asks time and again would spoil each letter on its way to the owner.</summary>
    public Account WithOffer(string hash) =>
        this with
        {
            Offered = string.Join(' ', Offers.Prepend(hash).Take(MostOffers)),
        };
}
