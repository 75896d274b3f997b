/*
 * Gathers the recipes of the neighbouring namespaces into one sequence, with single bundles as
 * elements and groups spread in place, so a new generator is reached through All only once it is
 * listed there.
 */
using Jorvat.Art.Hangars;
using Jorvat.Art.Items;
using Jorvat.Art.Liveries;
using Jorvat.Art.Maps;
using Jorvat.Art.Sounds;
using Jorvat.Art.Splash;
using Jorvat.Art.Sprites;
using Jorvat.Art.Vehicles;

namespace Jorvat.Art;

/// <summary>Every bundle that the game ships.</summary>
static class Recipes
{
    /// <summary>
    /// Builds a new sequence on each call.
    /// </summary>
    public static IEnumerable<Recipe> All() =>
        [
            InterfaceSprites.Recipe,
            WheelSprites.Recipe,
            PromoSprites.Recipe,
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
