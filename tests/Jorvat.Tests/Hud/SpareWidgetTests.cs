/*
 * Checks damage tints, an attack arrow, an odometer, a zoom trigger and a fixed gun sight. The
 * first test adds its widgets to one client of a running duel, then causes hits, driving and
 * zooming and reads the widgets inside that client. The second needs no battle: it builds the
 * sight on an isolated engine and sends it events through the Dispatcher.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Hud;
using Jorvat.Scenes.Ui;
using Jorvat.Spares.Hud;
using Jorvat.Tests.Battle;
using static Jorvat.Tests.Battle.BattleRig;

namespace Jorvat.Tests.Hud;

/// <summary>The widgets that this interface does not use, added to a running battle.</summary>
public sealed class SpareWidgetTests
{
    [Fact]
    public void The_other_tints_the_single_arrow_and_the_zoom_trigger_answer_the_battle()
    {
        using var rig = new BattleRig();
        var (me, foe) = rig.Duel();
        me.Do(AddWidgets);
        // The foe is put 14 units along the own vehicle's local X axis, so the side the arrow must
        // point to does not depend on the vehicle's heading.
        MoveTo(foe, me.Get(() => Own.SceneObject.ToWorldPoint(new(14, 0, 0))));
        rig.Bed.Pass(3);
        bool[] Tints() =>
            me.Get(() =>
                new[]
                {
                    Stage.Find<DamageEffectScreenAlt>()!.sprDamageEffectScreen,
                    Stage.Find<DamageEffectScreenAltFixed>()!.sprDamageEffectScreen,
                }
                    .Select(tint => tint.SceneObject.IsActive)
                    .ToArray()
            );

        // The number names the player who is hit: here the own client shoots player 2, and damage
        // dealt to others must not tint the own screen.
        Hit(me, 2, 100);
        rig.Bed.Pass(0.5);
        Assert.Equal([false, false], Tints());

        Hit(foe, 1, 100);
        rig.Bed.Pass(0.5);
        Assert.Equal([true, true], Tints());
        Assert.True(me.Get(() => Stage.Find<AttackDirectionIndicator>()!.wrapper.Up.X) > 0.5f);
        // With the half second above, this makes three seconds since the hit, by when both tints
        // must have gone out by themselves.
        rig.Bed.Pass(2.5);
        Assert.Equal([false, false], Tints());

        me.Play("hold W 1 wait 1");
        // The first digit may not be 0, so the drive must have counted at least one whole metre.
        Assert.Matches(@"^Odometer: [1-9].*m$", me.Get(() => Stage.Find<Odometer>()!.textMesh.Text));
        // The right button toggles the zoom: the first press makes the trigger unfindable on the
        // stage, the second brings it back.
        foreach (var shown in (bool[])[false, true])
        {
            me.Play("hold MouseRight 0");
            Assert.Equal(shown, me.Get(() => Stage.Find<ZoomTrigger>() is not null));
        }
    }

    [Fact]
    public void The_fixed_sight_hides_while_the_own_gun_has_a_target_and_once_the_connection_is_lost() =>
        Isolated.Run(() =>
        {
            var sight = Kit.Icon("sight");
            var widget = SceneObject
                .Create("Sight")
                .Add(
                    new StaticGunSightTVX
                    {
                        sprStaticGunSight = sight,
                        activeColor = Color.White,
                        inactiveColor = Color.Black,
                    }
                );
            var me = BattleController.MyPlayerId;
            // The order matters, as the cases share one widget: another gunner's target leaves the
            // sight on, the own one hides it, and only then can losing that target prove that it
            // returns.
            foreach (
                var (gunner, aimed, shown) in ((int, bool, bool)[])
                    [(me + 1, true, true), (me, true, false), (me, false, true)]
            )
            {
                Dispatcher.Send(EventId.TargetAimed, new EventInfo_IIB(gunner, 9, aimed));
                Assert.Equal(shown, sight.SceneObject.IsActive);
            }
            Dispatcher.Send(EventId.TroubleDisconnect, new EventInfo_SimpleEvent());
            Assert.False(widget.SceneObject.IsActive);
        });

    static void AddWidgets()
    {
        var root = SceneObject.Create("Spares");
        root.Add(
            new DamageEffectScreenAlt
            {
                sprDamageEffectScreen = Kit.Icon("dot"),
                startColor = Color.Clear,
                endColor = Color.Red,
                maxDamageToArmorRatio = 0.5f,
                damageDecreasingSpeed = 50,
            }
        );
        root.Add(
            new DamageEffectScreenAltFixed
            {
                sprDamageEffectScreen = Kit.Icon("dot"),
                startColor = Color.Clear,
                endColor = Color.Red,
            }
        );
        root.Add(new AttackDirectionIndicator { indicator = Kit.Icon("dot"), wrapper = new("Arrow") });
        root.Add(new Odometer { textMesh = Kit.Text("Odometer") });
        // It gets an object of its own, so that hiding it leaves the widgets on the root in view.
        SceneObject.Create("Hidden in zoom").Add<ZoomTrigger>();
    }
}
