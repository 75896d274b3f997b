namespace Jorvat.Game.Foundation;

/// <summary>Two integers.</summary>
public record struct IntPair(int x, int y);
