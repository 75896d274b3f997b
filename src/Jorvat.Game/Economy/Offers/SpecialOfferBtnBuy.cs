namespace Jorvat.Game.Economy;

/// <summary>Leads from a buy button to the card that it belongs to.</summary>
public sealed class SpecialOfferBtnBuy : Component
{
    public required SpecialOfferTemplate frame;
}
