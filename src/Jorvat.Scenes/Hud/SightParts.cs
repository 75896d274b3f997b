using Jorvat.Game.Hud;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Hud;

/// <summary>What surrounds the aim: the two sights, the arrows to attackers and the tint of a hit.</summary>
static class SightParts
{
    const int BearingDots = 9;
    const int LockSectors = 8;
    const int Arrows = 4;
    const float ArrowRadius = 220;

    /// <summary>Shows the gun's bearing, the shell's way and its end, until the gun finds a target.</summary>
    public static Sprite StaticSight()
    {
        // Light on a dark rim, to be seen on sand, on snow and among trees alike.
        SceneObject[] dots = [.. Enumerable.Range(0, BearingDots).Select(_ => Kit.Sprite("dot", 12, 12).SceneObject)];
        var impact = Kit.Group("Impact", Reload("ring", 50), Kit.Sprite("dot", 11, 11).Tinted(Theme.Gold));
        var mark = Kit.Sprite("sight").Named("Bearing").Holding([.. dots, impact]);
        mark.SceneObject.Add(new BearingLine { dots = dots, impact = impact });

        // The HUD switches the holder, and the lock the mark, so neither undoes the other.
        var holder = Kit.Fill(Color.Clear, 0, 0).Named("StaticGunsight2D").Holding(mark);
        holder.SceneObject.Add(
            new StaticGunSightTVX
            {
                sprStaticGunSight = mark,
                activeColor = Color.White,
                inactiveColor = Color.Clear,
            }
        );
        return holder.At(UiCamera.NativeSize.X / 2, UiCamera.NativeSize.Y / 2);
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
        // The locked enemy turns red, so the frame is not.
        var frame = Kit.Sprite("sight auto", 148, 148)
            .Named("GunSight2D")
            .Tinted(Theme.Gold)
            .Holding([.. sectors, Reload("ring_thin", 112)]);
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
            maxEndColor = Theme.Red with { A = 0.73f },
            maxFadingOutSpeedRatio = 2.5f,
        };
        return Kit.Page("DamageTint", tint)
            .OnLayer(DrawLayer.Markers, BattleHud.UnderPlates)
            .SceneObject.With(effect, new WindowCover { cover = tint });
    }

    static SceneObject Reload(string picture, float size)
    {
        var ring = Kit.Ring("Reload", size, Theme.Gold, picture);
        ring.SceneObject.Add(
            new ReloadRing
            {
                ring = ring,
                loadingColor = Theme.Ink,
                loadedColor = Theme.Gold,
            }
        );
        return Kit.Group("ReloadRing", Rim(size + 4), Rim(size - 5), ring);

        Sprite Rim(float side) => Kit.Sprite(picture, side, side).Tinted(Theme.Dimming);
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
