/*
 * Registers a template for each kind of pickup, built from the baked model of the same name. The
 * shared Register gives the model its layer, a trigger and a BonusItem, then calls a finishing
 * step that sets the two families apart. OnMap adds a MapBonus with a herald for those that appear
 * at a map's points, while Dropped leaves the awarding to the master.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Tools;
using Jorvat.Scenes.Presentation;

namespace Jorvat.Scenes.Battle;

/// <summary>The pickups: those that wait at a map's bonus points and those that destroyed vehicles drop.</summary>
public static class BonusTemplates
{
    /// <summary>Seconds for which a booster from the map lasts.</summary>
    const float BoosterDuration = 20;

    public static void Register()
    {
        Register("Bonus_Health", BonusType.Health, OnMap);
        Register("Bonus_Fuel", BonusType.Fuel, OnMap);
        Register("Bonus_Attack", BonusType.Attack, OnMap);
        Register("Bonus_Reload", BonusType.Reload, OnMap);
        Register("Bonus_Speedup", BonusType.Boost, OnMap);
        Register("Bonus_Landmine", BonusType.Landmine, OnMap);
        Register("Bonus_Missile", BonusType.MissileShell, OnMap);
        Register("Bonus_Gold", BonusType.Gold, Dropped);
        Register("Bonus_Silver", BonusType.Silver, Dropped);
        Register("Bonus_Experience", BonusType.Experience, Dropped);
        Register("Bonus_GoldRush", BonusType.GoldRush, Dropped);
    }

    /// <summary>
    /// The resources folder is read when this runs and not when the template is built, so it must
    /// be set before registration.
    /// </summary>
    static void Register(string name, BonusType type, Action<BonusItem> finish) =>
        Resources.RegisterTemplate(
            $"{GameManager.CurrentResourcesFolder}/{name}",
            () =>
            {
                var model = BakedModels.Item(name);
                model.Layer = Layer.NumberOf(Layer.Key.Bonus);
                // The centre lies 1.2 above the model's origin and the radius is 2, so the trigger
                // reaches from 0.8 below the origin to 3.2 above it, in the model's own units.
                model.Add(
                    new SphereCollider
                    {
                        IsTrigger = true,
                        Center = new(0, 1.2f, 0),
                        Radius = 2,
                    }
                );
                var item = model.Add(
                    new BonusItem
                    {
                        bonusType = type,
                        effect = model.Child("Halo")!,
                        levitationHeight = 0.1f,
                        terrainMask = MiscTools.GetLayerMask(Layer.Key.Terrain),
                        tankEffect = Boosters.EffectOf(type, BoosterDuration),
                    }
                );
                // Comes after the item has been added, because OnMap reaches the model through
                // item.SceneObject.
                finish(item);
                return model;
            }
        );

    /// <summary>
    /// The herald is made by a function, which looks up the halo only when it is called.
    /// </summary>
    static void OnMap(BonusItem item) =>
        item.SceneObject.Add(new MapBonus { bonusItem = item, appearanceEffect = new(() => Herald(item.SceneObject)) });

    /// <summary>Money and score are at stake, so only one vehicle may get them.</summary>
    static void Dropped(BonusItem item) => item.syncByMaster = true;

    /// <summary>The bare halo shows where a bonus is about to appear, and of which colour.</summary>
    static SceneObject Herald(SceneObject bonus)
    {
        // Mesh and material are shared with the bonus's own halo, which gives the herald the same
        // colour. It gets no collider and no BonusItem, so it cannot be picked up.
        var halo = bonus.Child("Halo")!.Require<MeshRenderer>();
        return new SceneObject("BonusHerald") { LocalScale = new(0.7f, 0.35f, 0.7f) }.With(
            new MeshRenderer
            {
                Mesh = halo.Mesh,
                SharedMaterial = halo.SharedMaterial,
                Shadows = ShadowCasting.None,
            }
        );
    }
}
