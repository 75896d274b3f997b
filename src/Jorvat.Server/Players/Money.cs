namespace Jorvat.Server.Players;

/// <summary>An amount of silver or gold.</summary>
public sealed record Money(Currency Currency, int Value)
{
    public static Money Silver(int value) => new(Currency.Silver, value);

    public static Money Gold(int value) => new(Currency.Gold, value);
}
