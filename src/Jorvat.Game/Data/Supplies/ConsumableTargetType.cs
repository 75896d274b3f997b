namespace Jorvat.Game.Data.Supplies;

/// <summary>Whom a consumable acts on.</summary>
public enum ConsumableTargetType
{
    None,
    Friend,
    Enemy,
}
