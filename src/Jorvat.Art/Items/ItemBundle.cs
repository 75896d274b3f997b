using Jorvat.Engine.Assets;

namespace Jorvat.Art.Items;

/// <summary>Bakes the small models, each under the name of its root.</summary>
static class ItemBundle
{
    public static Recipe Recipe { get; } = new("jorvat/items", ["Modelling", "Items"], Bake);

    static void Bake(BundleWriter bundle)
    {
        foreach (var model in Pickups.All.Concat(Ordnance.All).Concat(HolidayGear.All).Append(LessonArrow.Model))
            bundle.Add(model.Root.Name, model);
    }
}
