namespace Jorvat.Game.Economy.Kits;

/// <summary>The parts of a newcomer's kit.</summary>
public enum KitContent
{
    Vehicle,
    Decal,
    Pattern,
}
