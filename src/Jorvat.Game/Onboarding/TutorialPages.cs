namespace Jorvat.Game.Onboarding;

/// <summary>The hangar pages on which tutorial steps show. The names are those of the pager.</summary>
public enum TutorialPages
{
    EnterName,
    MainMenu,
    Armory,
    PatternShop,
    VehicleShopWindow,
}
