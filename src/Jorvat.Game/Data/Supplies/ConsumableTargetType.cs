namespace Jorvat.Game.Data;

/// <summary>Whom a consumable acts on.</summary>
public enum ConsumableTargetType
{
    None,
    Friend,
    Enemy,
}
