namespace Jorvat.Game.Economy;

/// <summary>What the page of the offers asks of each kind.</summary>
public interface IOffersController
{
    bool Initialized { get; }
    bool AnyItemIsOnSale { get; }
}
