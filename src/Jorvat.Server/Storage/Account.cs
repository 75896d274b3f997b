namespace Jorvat.Server.Storage;

/// <summary>The e-mail address and password hash with which a player logs in on another computer.</summary>
sealed record Account
{
    public required int Player { get; init; }
    public required string Email { get; init; }
    public required string Password { get; init; }

    /// <summary>A password mailed on request. It replaces the old one only when used, so asking locks nobody out.</summary>
    public string? Offered { get; init; }
}
