namespace Jorvat.Game.Economy;

/// <summary>The parts of a newcomer's kit.</summary>
public enum KitContent
{
    Vehicle,
    Decal,
    Pattern,
}
