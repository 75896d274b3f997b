namespace Jorvat.Game.Foundation.Tools;

/// <summary>Two integers.</summary>
public record struct IntPair(int x, int y);
