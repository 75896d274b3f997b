namespace Jorvat.Game.Data;

/// <summary>One price group: players from this much experience on pay this multiple.</summary>
public sealed record PriceMultiplier(int multiplier, int minExpirience, int maxExpirience);
