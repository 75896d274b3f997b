namespace Jorvat.Art;

/// <summary>Every bundle that the game ships.</summary>
static class Recipes
{
    public static IEnumerable<Recipe> All() =>
        [
            InterfaceSprites.Recipe,
            WheelSprites.Recipe,
            .. VehicleBundles.Recipes,
            .. MapBundles.Recipes,
            .. LiveryBundles.Recipes,
            TutorPortrait.Recipe,
            ItemBundle.Recipe,
            SplashPicture.Recipe,
            .. HangarBundles.Recipes,
            .. SoundBundles.Recipes,
        ];
}
