namespace Jorvat.Game.Hangar;

/// <summary>The one box that the hangar shows for the selected item.</summary>
public enum ActionBoxType
{
    None,
    Buy,
    Install,
    Installed,
    Deliver,
    Inaccessible,
    Rent,
    Renting,
    Rented,
    Sale,
    RentSale,
    KitTank,
    FreeTank,
    ComingSoon,
}
