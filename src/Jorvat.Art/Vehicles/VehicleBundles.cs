/*
 * Turns the fleet's designs and the veiled vehicle into two recipes: one writes the models to a
 * bundle, the other photographs each model in studio light and puts the picture on a sprite sheet.
 * Both walk the same static list, so an entry added there reaches both.
 */
using Jorvat.Art.Photography;
using Jorvat.Art.Sprites;
using Jorvat.Engine.Assets;
using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Vehicles;

/// <summary>Bakes every vehicle's model under its object name, and its shop icon under its technical name.</summary>
static class VehicleBundles
{
    /// <summary>
    /// The portrait and its place on the sheet both take their size from this pair, so the two stay
    /// equal.
    /// </summary>
    const int IconWidth = 384;
    const int IconHeight = 224;

    static readonly string[] Sources = ["Modelling", "Photography", "Vehicles", "Liveries/Decals.cs"];

    static readonly Lighting Studio = Lighting.Outdoors with
    {
        ToSun = new(0.25f, 0.75f, 0.6f),
        SkyLightPower = 1,
        GroundLightPower = 0.9f,
        HazeDensity = 0,
    };

    // Both recipes need the models; whichever comes to one first builds it.
    static readonly (string Name, Lazy<Model> Model)[] Models =
    [
        .. Fleet.All.Select(design => (design.Name, new Lazy<Model>(() => VehicleAssembly.Build(design)))),
        (VeiledVehicle.Name, new Lazy<Model>(VeiledVehicle.Build)),
    ];

    public static IEnumerable<Recipe> Recipes =>
        [new("jorvat/vehicles", Sources, BakeModels), SpriteSheet.Recipe("vehicles", Sources, PaintIcons)];

    /// <summary>
    /// Builds models side by side: the workers call Add on one shared writer, in no fixed order,
    /// and Lazy lets one thread build a model while others wait for it.
    /// </summary>
    static void BakeModels(BundleWriter bundle) =>
        Parallel.ForEach(Models, vehicle => bundle.Add(vehicle.Model.Value.Root.Name, vehicle.Model.Value));

    static void PaintIcons(SpriteSheet sheet)
    {
        foreach (var (name, model) in Models)
            sheet.Add(name, IconWidth, IconHeight, canvas => canvas.Lay(Icon(model.Value)), density: 1);
    }

    static Texture Icon(Model model) =>
        new Diorama(Studio, Exhibit.Of(model.Root, Matrix4x4.Identity)).Portrait(
            new(1, 0.36f, 0.72f),
            IconWidth,
            IconHeight
        );
}
