namespace Jorvat.Server.Players;

/// <summary>The two kinds of money.</summary>
public enum Currency
{
    Silver,
    Gold,
}
