namespace Jorvat.Art;

/// <summary>Every bundle that the game ships.</summary>
static class Recipes
{
    public static IEnumerable<Recipe> All()
    {
        List<Recipe> recipes = [];
        recipes.Add(InterfaceSprites.Recipe);
        recipes.Add(WheelSprites.Recipe);
        recipes.AddRange(VehicleBundles.Recipes);
        recipes.AddRange(MapBundles.Recipes);
        recipes.AddRange(LiveryBundles.Recipes);
        recipes.Add(TutorPortrait.Recipe);
        recipes.Add(ItemBundle.Recipe);
        recipes.Add(SplashPicture.Recipe);
        recipes.AddRange(HangarBundles.Recipes);
        recipes.AddRange(SoundBundles.Recipes);
        return recipes;
    }
}
