namespace Jorvat.Server.Players;

/// <summary>
/// What a player gets only so much of, however fast he asks. Each player is stored with the names of those that he has
/// drawn on, and a server that does not know one of them cannot read him: after a new or renamed one there is no way back
/// to an older server.
/// </summary>
public enum Ration
{
    Kills,
    Silver,
    Experience,
    Gold,
    Fuel,
    PasswordTries,
    Letters,
    ChatLines,
    Reports,
    Feedback,
}
