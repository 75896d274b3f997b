namespace Jorvat.Game.Platform;

/// <summary>How long a purchase lasts in the eyes of the store.</summary>
public enum StoreItemKind
{
    Consumable,
    NonConsumable,
    Subscription,
}
