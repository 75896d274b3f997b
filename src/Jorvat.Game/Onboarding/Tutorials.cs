namespace Jorvat.Game.Onboarding;

/// <summary>The tutorial steps, in the order they are taken. The names are keys of the stored profile.</summary>
public enum Tutorials
{
    battleTutorial,
    enterName,
    goToBattle,
    vehicleUpgrade,
    buyCamouflage,
    buyVehicle,
}
