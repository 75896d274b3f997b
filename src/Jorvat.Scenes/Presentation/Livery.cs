/*
 * Adds to a baked vehicle model the components that show its decal, shadow, holiday gear and
 * modules. Dress finds the parts by name, changes the model in place and returns it; a part that
 * is missing is passed over. Controller only creates the body kit component, which the caller has
 * to put on the root.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Presentation;
using Jorvat.Game.Tools;

namespace Jorvat.Scenes.Presentation;

/// <summary>What lets a baked vehicle show its paint, decal, modules and holiday gear, in the hangar and in battle.</summary>
public static class Livery
{
    /// <summary>Belongs on the vehicle's root.</summary>
    public static BodykitController Controller() =>
        new() { patternShaders = [BakedModels.PaintShader], enableShadowPlane = true };

    public static SceneObject Dress(SceneObject model)
    {
        // Decal ids run from 1 to LiveryCount, with one offset for each.
        model
            .Descendant("Sticker")
            ?.Add(
                new StickerKitQZ
                {
                    offsets =
                    [
                        .. Enumerable
                            .Range(1, BakedModels.LiveryCount)
                            .Select(id => new StickerKitQZ.StickerOffset(id, BakedModels.DecalOffset(id))),
                    ],
                }
            );
        model
            .Descendant("ShadowPlane")
            ?.GetOrAdd<ShadowPlane>().ShadowLayer = MiscTools.GetLayerMask(Layer.Key.Terrain);
        model.Descendant("NewYearGear")?.Add(new AdditionalGearMB { item = GameData.AdditinalGear.NY_hat });
        // Body must be a direct child of the model, but the modules are gathered from the whole
        // tree, by a case-sensitive name prefix.
        model
            .Child("Body")
            ?.Add(
                new Modules
                {
                    modules =
                    [
                        .. model
                            .Tree()
                            .Where(part => part.Name.StartsWith("Module_", StringComparison.Ordinal))
                            .Select(Modules.Module.Parse),
                    ],
                }
            );
        return model;
    }
}
