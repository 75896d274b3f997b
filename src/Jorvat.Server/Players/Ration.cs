namespace Jorvat.Server.Players;

/// <summary>What a player gets only so much of, however fast he asks.</summary>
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
}
