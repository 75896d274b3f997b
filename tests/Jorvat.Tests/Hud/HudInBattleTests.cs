/*
 * Checks the battle display with two or three clients in one simulated battle: direction marks,
 * name plates, quests, the sight, team commands and the list of kills. Duel yields two clients
 * already fighting, the first as player 1 and the second as player 2, while tests that depend on
 * the order of entry bring the clients in themselves. Own and Tank are read inside Do or Get and
 * so refer to the client that runs the code. What one client does reaches another only as time
 * passes, so Pass, Until or a wait stands between an action and its check.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Game.Vehicle;
using Jorvat.Tests.Battle;
using static Jorvat.Tests.Battle.BattleRig;

namespace Jorvat.Tests.Hud;

public sealed class HudInBattleTests
{
    [Fact]
    public void Minimap_radar_pointer_and_attack_arrow_point_the_true_way()
    {
        using var rig = new BattleRig();
        var (me, foe) = rig.Duel();

        // The enemy is put 14 units to either side and then behind, measured from the own vehicle,
        // so a mark with a swapped or mirrored axis fails in at least one round.
        foreach (var side in (Vector2[])[new(1, 0), new(-1, 0), new(0, -1)])
        {
            MoveTo(foe, me.Get(() => Own.SceneObject.ToWorldPoint(new Vector3(side.X, 0, side.Y) * 14)));
            rig.Bed.Pass(3);
            // The hit comes after the move, because the attack arrow has to point to where the
            // enemy stands now.
            Hit(foe, 1, 10);
            rig.Bed.Pass(0.6);
            me.Do(() => Minimap.Instance!.ShowIcon(2));
            // Scenery may have pushed the enemy a little off the place.
            var way = me.Get(() => Own.SceneObject.ToLocalPoint(Tank(2).SceneObject.Position).XZ());
            // A product above 0.7 keeps the enemy within about 45 degrees of the intended side, so
            // the checks below really cover three different directions.
            Assert.True(Vector2.Dot(way.Normalized(), side) > 0.7f);

            // These marks work relative to the own vehicle: its ground plane is laid on the
            // screen, with ahead pointing up.
            AssertAlong(way, me.Get(() => Stage.Find<RadarPoint>()!.SceneObject.LocalPosition.XY()));
            AssertAlong(way, me.Get(() => Stage.Find<EnemyPointer>()!.SceneObject.LocalPosition.XY()));
            AssertAlong(way, me.Get(() => Stage.Find<EnemyPointer>()!.SceneObject.Up.XY()));
            AssertAlong(way, me.Get(() => Stage.Find<AttackDirectionIndicatorMulti>()!.wrapper.Up.XY()));
            // The minimap keeps to world directions instead. The own icon turns with the turret,
            // and the offset between two places on the map follows the offset in the world.
            AssertAlong(
                me.Get(() => Own.Turret.Forward.XZ()),
                me.Get(() => Minimap.Instance!.GetItem(1)!.image.SceneObject.Up.XY())
            );
            AssertAlong(
                me.Get(() => (Tank(2).SceneObject.Position - Own.SceneObject.Position).XZ()),
                me.Get(() =>
                    Minimap.Instance!.PlaceOf(Tank(2).SceneObject.Position)
                    - Minimap.Instance.GetItem(1)!.SceneObject.LocalPosition.XY()
                )
            );
        }

        // A later hit keeps the arrow for its own full time.
        rig.Bed.Pass(0.8);
        // The earlier arrow is already at least 1.4 seconds old. The new one must still show 25
        // after 1.5 seconds and be gone after 2.7, so it may not take over the time left from the
        // first hit.
        Hit(foe, 1, 25);
        rig.Bed.Pass(1.5);
        Assert.Equal("25", me.Reads("AttackArrows"));
        rig.Bed.Pass(1.2);
        Assert.Equal("", me.Reads("AttackArrows"));

        // Lengths are removed before comparing, as the display and the world have different
        // scales. A product above 0.9 allows about 25 degrees of error.
        static void AssertAlong(Vector2 expected, Vector2 actual) =>
            Assert.True(
                Vector2.Dot(expected.Normalized(), actual.Normalized()) > 0.9f,
                $"{actual} does not point along {expected}"
            );
    }

    [Fact]
    public void A_plate_follows_its_vehicle_even_before_the_own_one_and_rises_above_another()
    {
        using var rig = new BattleRig();
        var (first, late) = (rig.InHangar(), rig.InHangar());
        rig.Enter(GameData.GameMode.Deathmatch, first);
        // The delay and a start that is not waited for leave a moment in which the late client
        // knows the other vehicle but does not yet have its own.
        rig.Bed.Network.Delay = TimeSpan.FromMilliseconds(100);
        SetOff(late);
        late.Until(() => TankIndicators.GetIndicator(1) is not null);

        late.Do(() =>
        {
            // The eye looks straight at the point the plate belongs to. The battle camera is
            // switched off so that it cannot move the eye away again.
            var eye = Camera.Main!.SceneObject;
            eye.Position = Tank(1).IndicatorPointPosition + new Vector3(0, 5, -20);
            eye.LookAt(Tank(1).IndicatorPointPosition);
            Stage.Find<BattleCamera>()!.Enabled = false;
            var plate = TankIndicators.GetIndicator(1)!;
            // The plates wait for the own vehicle, but closing the table shows them earlier.
            plate.SceneObject.Parent!.IsActive = true;
            plate.Hidden = false;
            // The plate is thrown far off, so only an update during the next tick can bring it
            // back to its vehicle.
            plate.wrapperTankIndicator.Position = new(5000, 0, 0);
        });
        rig.Bed.Tick();

        // Confirms that the tick really ran before the own vehicle arrived, or the test would
        // prove nothing.
        Assert.True(late.Get(() => BattleController.MyVehicle is null));
        // The eye is aimed at the vehicle's point, so the plate must stand in the middle of the
        // interface, give or take 20 units.
        var middle = late.Get(() => BattleGUI.Instance!.GuiCamera.ScreenExtents.Center);
        var place = late.Get(() => TankIndicators.GetIndicator(1)!.wrapperTankIndicator.Position.XY());
        Assert.InRange(Vector2.Distance(middle, place), 0, 20);

        late.Until(() => BattleController.PlayerInBattle);
        late.Do(() =>
        {
            // The eye stands on the line through both vehicles, 20 units beyond the own one, so
            // that both plates would land on the same place on the screen.
            Vector3 near = Own.IndicatorPointPosition,
                far = Tank(1).IndicatorPointPosition;
            var eye = Camera.Main!.SceneObject;
            eye.Position = near + Vector3.Normalize(near - far) * 20;
            eye.LookAt(far);
            // The own vehicle gets a plate here so that there is a nearer one for the other to
            // avoid.
            TankIndicators.AddIndicator(Own);
            foreach (var player in (int[])[1, 2])
                TankIndicators.GetIndicator(player)!.Hidden = false;
        });
        rig.Bed.Pass(1);
        late.Do(() =>
        {
            Rect near = TankIndicators.GetIndicator(2)!.playerName.WorldRect,
                far = TankIndicators.GetIndicator(1)!.playerName.WorldRect;
            // The names must share some width first. Only then does the lack of overlap show that
            // one plate has risen above the other, and not that they were apart anyway.
            Assert.True(near.Left < far.Right && far.Left < near.Right, "The plates never met.");
            Assert.False(near.Overlaps(far));
        });
    }

    [Fact]
    public void A_quest_counts_each_hit_at_once_and_the_carrier_of_the_pot_wears_it()
    {
        using var rig = new BattleRig();
        var (me, foe) = rig.Duel();

        // The event names the victim, the damage, the attacker, the shell and the place. One hit
        // of 10 damage counts as 1 of 6, and it is read without letting time pass.
        me.Do(() =>
            Dispatcher.Send(EventId.TankTakesDamage, new EventInfo_U(2, 10, 1, (int)ShellType.Usual, Vector3.Zero))
        );
        Assert.Equal("Land 6 hits (1 / 6)", me.Reads("QuestProgress"));

        me.Do(() => GoldRush.PlayerStake(4));
        rig.Bed.Pass(1);
        // Player 2 carries the pot, so its plate shows the stake on the first screen, while the
        // plate of player 1 has none on the second.
        Assert.Equal("4", me.Get(() => TankIndicators.GetIndicator(2)!.lblAward.Text));
        Assert.Equal(0, foe.Get(() => TankIndicators.GetIndicator(1)!.Award));
    }

    [Fact]
    public void A_quest_is_announced_once_when_its_tick_appears()
    {
        using var rig = new BattleRig();
        var (me, foe) = rig.Duel();
        int Announcements() => me.Get(() => Stage.Roots.Count(root => root.Name == "Announcement"));
        // Each completion spawns an object with this name, so counting the roots counts the
        // announcements.
        me.Do(() => BattleGUI.Instance!.Listen(EventId.QuestCompleted, () => new SceneObject("Announcement").Spawn()));

        // Ten hits go beyond the six that are needed, so the last four must not complete the quest
        // again.
        for (var hit = 0; hit < 10; hit++)
            me.Do(() =>
                Dispatcher.Send(EventId.TankTakesDamage, new EventInfo_U(2, 1, 1, (int)ShellType.Usual, Vector3.Zero))
            );
        rig.Bed.Pass(0.5);
        Assert.Equal((true, 1), (me.Get(() => BattleGUI.BattleQuestUi!.sprComplete.IsActive), Announcements()));

        // A kill and a further 45 seconds must not repeat the announcement either.
        rig.Kill(me, foe);
        rig.Bed.Pass(45);
        Assert.Equal(1, Announcements());
    }

    [Fact]
    public void The_sight_marks_where_a_shell_ends_and_gives_way_to_a_lock()
    {
        using var rig = new BattleRig();
        var (me, foe) = rig.Duel();
        // The enemy is moved off to the side so that no lock takes the place of the sight.
        MoveTo(foe, me.Get(() => Own.SceneObject.ToWorldPoint(new(14, 0, 0))));
        var wall = me.Get(() =>
        {
            // A ball of radius 1 stands 12 units along the gun's line, so a shell meets it at 11
            // units. That near point is what the block returns.
            var middle = Own.ShotPoint.Position + Own.ShotPoint.Forward * 12;
            new SceneObject("Wall") { LocalPosition = middle }
                .With(new SphereCollider { Radius = 1 })
                .Spawn();
            return middle - Own.ShotPoint.Forward;
        });
        rig.Bed.Pass(2);
        // The point passes through the viewport from the battle camera to the interface camera,
        // since the sight's mark lives in the space of the latter.
        var burst = me.Get(() =>
            BattleGUI.Instance!.GuiCamera.ViewportToWorld(Camera.Main!.WorldToViewport(wall).XY())
        );
        Assert.InRange(Vector3.Distance(burst, me.Get(() => Stage.Find<BearingLine>()!.impact.Position)), 0, 6);

        // Eight units straight ahead the enemy becomes the target, and the lock must hide the
        // bearing line.
        MoveTo(foe, me.Get(() => Own.SceneObject.ToWorldPoint(new(0, 0, 8))));
        me.Until(() => Own.Target != null);
        Assert.False(me.Sees("Bearing"));
        // With the enemy gone and the table opened and closed by two presses, the bearing line
        // must be back.
        rig.Kill(me, foe);
        me.Play("hold Tab 0.1 hold Tab 0.1");
        Assert.True(me.Sees("Bearing"));
    }

    [Fact]
    public void A_command_reaches_the_own_team_once_in_an_interval_and_cannot_be_forged()
    {
        using var rig = new BattleRig();
        // The first and third clients share a team and the second is their opponent, so these
        // three show who may read a command.
        var players = rig.Enter(GameData.GameMode.Team, rig.InHangar(), rig.InHangar(), rig.InHangar());
        var (me, foe, friend) = (players[0], players[1], players[2]);
        var name = me.Get(() => ProfileInfo.PlayerName);

        // The second press of T comes half a second after the command, within the interval, so the
        // buttons must stay away. The sender and the friend each have the line once, and the
        // opponent has none.
        me.Play("wait 5 hold T 0.1 click btnChatHelpMe wait 0.5 hold T 0.1");
        Assert.Equal([$"{name}|Help me!", "", $"{name}|Help me!"], players.Select(player => player.Reads("Chat")));
        Assert.False(me.Sees("btnChatHelpMe"));
        Assert.False(me.CanPress("btnOpenBattleChat"));

        // The table stays until the next press of its key, and the commands take its place.
        me.Play("wait 15 hold Tab 1");
        Assert.True(me.Sees("StatTable"));
        me.Play("hold T 0.1");
        Assert.Equal((true, false), (me.CanPress("btnChatHelpMe"), me.Sees("StatTable")));
        // The first press brings the table in place of the commands and the second closes it, so
        // neither is left.
        me.Play("hold Tab 0.1 hold Tab 0.1");
        Assert.Equal((false, false), (me.Sees("btnChatHelpMe"), me.Sees("StatTable")));

        // The opponent is player 2 and sends straight to player 3: a command in the name of player
        // 1, an unknown command under its own number, values of the wrong type and an empty list.
        // None of them may print a line.
        foe.Do(() =>
        {
            foreach (
                var payload in (object?[][])
                    [
                        [1, 0],
                        [2, 99],
                        ["2", null],
                        [],
                    ]
            )
                Dispatcher.Send(
                    EventId.BattleChatCommand,
                    new EventInfo_U(payload),
                    Dispatcher.EventTargetType.ToSpecific,
                    3
                );
        });
        rig.Bed.Pass(0.5);
        Assert.Equal("", friend.Reads("Chat"));
    }

    [Fact]
    public void Kills_are_listed_under_plain_names_and_only_a_mines_victim_gets_its_picture()
    {
        // A shorter respawn lets both vehicles return within the test.
        using var rig = new BattleRig(tuning => Rules(tuning)["respawnTime"] = 4);
        var foe = rig.InHangar();
        // The name opens with a colour code, which must not be shown, and is far too wide for the
        // list.
        foe.Do(() => ProfileInfo.PlayerName = "^c0000Ghost" + new string('W', 40));
        var me = rig.InHangar();
        me.Do(() => ProfileInfo.PlayerName = new string('W', 40));
        // The client created second enters first and so becomes player 1, as the numbers below
        // require.
        rig.Enter(GameData.GameMode.Deathmatch, me, foe);

        // A mine of player 2 only scratches player 1 here. The kill that follows must still get
        // the ordinary picture, so a mine hit must not carry over to the next entry.
        me.Do(() =>
            Dispatcher.Send(EventId.TankTakesDamage, new EventInfo_U(1, 1, 2, (int)ShellType.Landmine, Vector3.Zero))
        );
        Hit(me, 2, 100_000);
        rig.Bed.Pass(1);
        Assert.StartsWith("Enemy destroyed\nGhostW", me.Reads("Description"));
        // Player 2 has to be back in battle before its mine can destroy player 1.
        foe.Until(() => Own.IsAvailable);
        foe.Do(() => ShellHitDispatcher.AccumulateDamage(1, 2, 100_000, Vector3.Zero, ShellType.Landmine));
        rig.Bed.Pass(1);

        Assert.Equal(
            ["icon_aim", "bonus_mine"],
            me.Get(() => Stage.FindAll<Alert>().Select(line => line.picture.SpriteName).ToArray())
        );
        Assert.StartsWith("GhostW", me.Reads("Victim"));
        // Forty wide letters must be cut to fit the column, yet still fill most of it.
        Assert.InRange(me.Get(() => Stage.Find<Alert>()!.killer.WorldRect.Width), 150, 200);
        Assert.True(me.Get(() => TankIndicators.GetIndicator(2)!.sprKillerAim.SceneObject.IsActive));

        // The older entry has run out by now, and the one left must have moved up to the top at
        // height 0.
        rig.Bed.Pass(2);
        Assert.Equal(
            [0f],
            me.Get(() => Stage.FindAll<Alert>().Select(line => line.SceneObject.LocalPosition.Y).ToArray())
        );

        me.Until(() => Own.IsAvailable);
        me.Play("hold Tab 0.1");
        // The killer's row carries the mark, and the mark must end before the score begins so that
        // it covers no figures.
        Assert.True(
            me.Get(() =>
                Stage.FindAll<StatTableRow>().Single(row => row.lblPlayerName.Text.StartsWith("GhostW")) is var row
                && row.sprKiller.SceneObject.IsActive
                && row.sprKiller.WorldRect.Right < row.lblScore.WorldRect.Left
            )
        );
    }
}
