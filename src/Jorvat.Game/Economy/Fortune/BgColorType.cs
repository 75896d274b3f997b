namespace Jorvat.Game.Economy;

/// <summary>The colour behind a reward.</summary>
public enum BgColorType
{
    none,
    silver,
    gold,
    green,
    red,
}
