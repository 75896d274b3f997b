using Jorvat.Game.Battle;
using Jorvat.Game.Tools;
using Jorvat.Scenes.Presentation;

namespace Jorvat.Scenes.Battle;

/// <summary>What consumables put into a battle: the mine and the shield.</summary>
public static class SupplyTemplates
{
    /// <summary>Of the baked bubble.</summary>
    const float ShieldModelRadius = 4.8f;

    /// <summary>The dome's radii for each unit of the vehicle's size; enough to take in its corners.</summary>
    static readonly Vector3 ShieldReach = new(0.85f, 1.15f, 0.72f);

    public static void Register()
    {
        Resources.RegisterTemplate($"{GameManager.CurrentResourcesFolder}/Landmine", Mine);
        Resources.RegisterTemplate($"{GameManager.CurrentResourcesFolder}/Shield", Shield);
    }

    static Landmine Mine()
    {
        var model = BakedModels.Item("Mine");
        model.Layer = Layer.NumberOf(Layer.Key.Bonus);
        model.AddChild(PresentationRig.SoundOnAppearing(SoundLibrary.MinePlaced));
        return model.Add(
            new Landmine
            {
                sphereCollider = model.Add(new SphereCollider { IsTrigger = true }),
                vehCheckMask = MiscTools.GetLayerMask(Layer.Key.Default, Layer.Key.Terrain),
                explosionEffectPath = EffectPaths.MineBlast,
                explosionSound = SoundLibrary.MineBlast,
            }
        );
    }

    /// <summary>One unit in size, to be stretched over its vehicle. Shells burst on its trigger; vehicles pass through.</summary>
    static ShieldItem Shield()
    {
        var bubble = BakedModels.Item("Shield");
        bubble.LocalPosition = Vectors.Down / 2;
        bubble.LocalScale = ShieldReach / ShieldModelRadius;
        return new SceneObject("Shield")
            .With(
                bubble,
                PresentationRig.SoundOnAppearing(SoundLibrary.Shield),
                new BoxCollider { IsTrigger = true, Size = new(1.3f) }
            )
            .Add<ShieldItem>();
    }
}
