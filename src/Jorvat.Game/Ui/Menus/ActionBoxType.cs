namespace Jorvat.Game.Ui.Menus;

/// <summary>What can be done with the item in view; each has a box of its own.</summary>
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
