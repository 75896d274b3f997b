namespace Jorvat.Game.Data;

/// <summary>Whose value the power of a placed item is worked out from.</summary>
public enum DamageCalcContext
{
    None,
    Owner,
    Target,
}
