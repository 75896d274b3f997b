namespace Jorvat.Game.Economy.Fortune;

/// <summary>The colour behind a reward.</summary>
public enum BgColorType
{
    none,
    silver,
    gold,
    green,
    red,
}
