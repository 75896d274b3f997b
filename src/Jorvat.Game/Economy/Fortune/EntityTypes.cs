namespace Jorvat.Game.Economy;

/// <summary>The kinds of reward.</summary>
public enum EntityTypes
{
    none,
    cam,
    consumable,
    decal,
    money,
}
