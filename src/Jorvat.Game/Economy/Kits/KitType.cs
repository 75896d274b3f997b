namespace Jorvat.Game.Economy;

/// <summary>The family of a kit; its name is the folder of the kit's lot template.</summary>
public enum KitType
{
    Newbie,
    Pro,
    Base,
}
