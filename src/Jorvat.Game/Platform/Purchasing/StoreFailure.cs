namespace Jorvat.Game.Platform;

/// <summary>Why a store did not start, or did not sell.</summary>
public enum StoreFailure
{
    NothingToSell,
    Unreachable,
    Declined,
    NotEnoughMoney,
    Cancelled,
}
