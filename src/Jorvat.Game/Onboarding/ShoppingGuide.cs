/*
 * Builds the hangar steps for the two shopping tutorials once the tutorials are initialized. The
 * player's current tutorial index picks the set, and the steps become children of this object,
 * where each shows itself when it is due and its page is open.
 */
using Jorvat.Game.Data;
using static Jorvat.Game.Onboarding.TutorialsController;

namespace Jorvat.Game.Onboarding;

/// <summary>Adds the steps that the controller's chain leaves out: choosing a camouflage, and buying a second vehicle.</summary>
public sealed class ShoppingGuide : Component
{
    protected override void OnCreated() => this.Listen(EventId.TutorialsInitialized, CreateSteps);

    void CreateSteps()
    {
        // The event may come again; existing children mean that the steps are already there, and a
        // second set would double them.
        if (SceneObject.Children.Count > 0)
            return;

        switch ((Tutorials)ProfileInfo.TutorialIndex)
        {
            case Tutorials.buyCamouflage:
                InstantiateTutorial<SelectPatternTutorial>(SceneObject);
                break;
            case Tutorials.buyVehicle when !GoToVehicleShopTutorial.HasOtherVehicles:
                InstantiateTutorial<GoToVehicleShopTutorial>(SceneObject);
                InstantiateTutorial<SelectVehicleTutorial>(SceneObject);
                InstantiateTutorial<BuyVehicleTutorial>(SceneObject);
                InstantiateTutorial<GoToBattleAfterBuyingVehicleTutorial>(SceneObject);
                // GoBackTutorial gets its page and tutorial here, after it is made.
                InstantiateTutorial<GoBackTutorial>(SceneObject)
                    .SetParams(TutorialPages.VehicleShopWindow, Tutorials.buyVehicle);
                break;
        }
    }
}
