// Provisional: holds only what its callers need so far.
namespace Jorvat.Art.Hangars;

/// <summary>The bundles of the hangar scenes.</summary>
static class HangarBundles
{
    static readonly string[] Variants = ["standart", "premium", "standart_ny", "premium_ny"];

    public static IEnumerable<Recipe> Recipes =>
        Variants.Select(variant => new Recipe($"jorvat/hangar_jorvat_{variant}", ["Hangars"], _ => { }));
}
