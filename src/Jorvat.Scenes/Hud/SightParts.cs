using Jorvat.Game.Hud;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Hud;

/// <summary>What surrounds the aim: the two sights, the arrows to attackers and the tint of a hit.</summary>
static class SightParts
{
    const int LockSectors = 8;
    const int Arrows = 4;
    const float ArrowRadius = 220;

    /// <summary>Shows where the gun points.</summary>
    public static Sprite StaticSight()
    {
        // Gold on a dark rim, to be seen on sand and among trees alike.
        var outer = Kit.Sprite("ring", 80, 80)
            .Tinted(Theme.Night with { A = 0.4f })
            .Holding(Kit.Sprite("ring_thin", 75, 75).Tinted(Theme.Gold));
        return Kit.Sprite("sight")
            .Named("StaticGunsight2D")
            .Holding(outer)
            .At(UiCamera.NativeSize.X / 2, UiCamera.NativeSize.Y / 2);
    }

    /// <summary>Frames the target that the gun has found.</summary>
    public static ProgressBarSectored TargetSight()
    {
        var sectors = Enumerable
            .Range(0, LockSectors)
            .Select(i =>
                Kit.Sprite("ring_thin", 128, 128)
                    .Adjust(ring => ring.Sweep = 0.8f / LockSectors)
                    .Turned(-360f * i / LockSectors)
            )
            .ToArray();
        var frame = Kit.Sprite("sight auto", 112, 112).Named("GunSight2D").Tinted(Theme.Red).Holding(sectors);
        return frame.SceneObject.Add(
            new ProgressBarSectored
            {
                sectors = sectors,
                externalCircle = frame,
                targetLockedColor = Theme.Red,
            }
        );
    }

    public static SceneObject AttackArrows()
    {
        var arrows = Enumerable.Range(0, Arrows).Select(_ => AttackArrow()).ToArray();
        return Kit.Group("AttackArrows", arrows).With(new AttackDirectionIndicatorMultiManager { indicators = arrows });
    }

    public static SceneObject DamageTint()
    {
        var tint = Kit.Sprite("vignette").Tinted(Color.Clear).Hidden();
        var effect = new DamageEffectScreen
        {
            sprDamageEffectScreen = tint,
            startColor = Theme.Red with { A = 0 },
            minEndColor = Theme.Red with { A = 0.45f },
            maxEndColor = Theme.Red with { A = 0.85f },
            maxFadingOutSpeedRatio = 2.5f,
        };
        return Kit.Page("DamageTint", tint)
            .OnLayer(DrawLayer.Markers, BattleHud.UnderPlates)
            .SceneObject.With(effect, new WindowCover { cover = tint });
    }

    static AttackDirectionIndicatorMulti AttackArrow()
    {
        var arc = Kit.Sprite("damage_arc", 260, 94).Tinted(Theme.Red).At(0, ArrowRadius);
        var damage = Kit.Text("Damage", style: Theme.Heading).Shadowed().At(0, ArrowRadius - 56);
        var wrapper = Kit.Group("AttackArrow", arc, damage);
        return wrapper.Add(
            new AttackDirectionIndicatorMulti
            {
                sprIndicator = arc,
                lblDamage = damage,
                wrapper = wrapper,
            }
        );
    }
}
