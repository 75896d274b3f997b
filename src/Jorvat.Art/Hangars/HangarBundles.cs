namespace Jorvat.Art.Hangars;

/// <summary>Bakes both halls, each plain and dressed for the New Year, into the bundles of the hangar scenes.</summary>
static class HangarBundles
{
    public static IEnumerable<Recipe> Recipes =>
        [
            RecipeOf("standart", () => new Workshop(festive: false)),
            RecipeOf("standart_ny", () => new Workshop(festive: true)),
            RecipeOf("premium", () => new Pavilion(festive: false)),
            RecipeOf("premium_ny", () => new Pavilion(festive: true)),
        ];

    static Recipe RecipeOf(string variant, Func<Hall> design) =>
        new(
            $"jorvat/hangar_jorvat_{variant}",
            ["Hangars", "Modelling"],
            bundle =>
            {
                var hall = design();
                bundle.Add("Lighting", hall.Lighting);
                bundle.Add("Hall", hall.Build());
            }
        );
}
