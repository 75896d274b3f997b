using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Game.Platform;
using Jorvat.Game.Vehicle;
using Jorvat.Playtest;
using static Jorvat.Tests.Battle.BattleRig;

namespace Jorvat.Tests.Battle;

public sealed class RoomRuleTests
{
    [Fact]
    public void Assists_revenge_respawn_bonuses_and_a_killer_who_has_left()
    {
        using var rig = new BattleRig(tuning => tuning["options"]!["BonusesData"]!["experienceChance"] = 0);
        var all = rig.Enter(GameData.GameMode.Deathmatch, rig.InHangar(), rig.InHangar(), rig.InHangar());
        var (victim, killer, helper) = (all[0], all[1], all[2]);
        var (armour, attack) = victim.Get(() => (Own.MaxArmor, Own.Attack));
        var worth = killer.Get(() => BonusDispatcher.ExperienceBonusAmount(Tank(1), Own, instant: true));

        // Three tenths of the damage earn an assist, two tenths do not.
        foreach (var tenths in (int[])[3, 2])
        {
            Hit(helper, 1, armour * tenths / 10);
            rig.Bed.Pass(1);
            victim.Do(() => BattleController.RememberBonus(BonusType.Attack, 1));
            rig.Kill(killer, victim);
            Assert.Equal((int)(attack * 1.5f), helper.Get(() => Tank(1).Attack));
        }
        AssertAllSee(
            all,
            (2 * worth, (int)Math.Round(worth / 2f)),
            () => (Tank(2).statistics.score, Tank(3).statistics.score)
        );

        Assert.Equal((2, false), victim.Get(Grudge));
        rig.Kill(victim, killer);
        Assert.Equal((0, true), victim.Get(Grudge));

        victim.Do(() => Own.AnnounceDamage(100_000, attackerId: 9, ShellType.Usual, default));
        rig.Bed.Pass(0.5);
        AssertAllSee(all, (true, 3), () => (Tank(1).m_isExploded, Tank(1).statistics.deaths));

        // A late echo of the own armour undoes nothing.
        helper.Do(() => BattleController.OnPlayerPropertiesChanged(3, new() { ["hl"] = 1 }));
        Assert.Equal(armour, helper.Get(() => Own.Armor));

        // Whoever has only just finished is still in the room, and must not be counted twice.
        helper.Do(() =>
        {
            BattleController.BattleAccomplished = true;
            foreach (var id in (int[])[1, 2, 3])
                Dispatcher.Send(EventId.TankOutOfTime, new EventInfo_I(id));
        });
        Assert.Equal(3, helper.Get(() => StatTable.MyVehicleRank));

        static (int Offender, bool IsAvenged) Grudge() =>
            (BattleController.Instance!.LastOffender, BattleStatisticsManager.isRevengeDone);
    }

    [Fact]
    public void A_master_on_a_slower_line_hands_over_and_sight_needs_a_clear_line_ahead()
    {
        using var rig = new BattleRig(tuning => Rules(tuning)["intervalAp"] = 3);
        var (master, guest) = rig.Duel();
        foreach (
            var (ahead, walled, seen) in new[]
            {
                (18, false, true),
                (18, true, false),
                (-8, false, false),
                (8, true, true),
            }
        )
        {
            MoveTo(guest, master.Get(() => Own.SceneObject.Position + ahead * Own.Turret.Forward));
            master.Do(() => Stage.Find("Wall")?.DestroyNow());
            if (walled)
                master.Do(() =>
                    new SceneObject("Wall")
                    {
                        Position = Own.SceneObject.Position + 4.5f * Own.Turret.Forward,
                        Rotation = Own.Turret.Rotation,
                    }
                        .With(new BoxCollider { Size = new(20, 20, 0.2f) })
                        .Spawn()
                );
            rig.Bed.Pass(2);
            Assert.Equal(seen, master.Get(() => BattleController.newChecked.ContainsKey(2)));
        }
        Assert.True(master.Get(() => Multiplayer.IsMaster));

        // The relay delays all alike, so the guest keeps claiming the ping that he had before.
        guest.Do(() => HighPingDetector.isEnabled = false);
        rig.Bed.Network.Delay = TimeSpan.FromMilliseconds(40);
        guest.Until(() => Multiplayer.IsMaster, 8);
    }

    [Fact]
    public void Every_map_has_a_scene_that_can_be_entered_and_left()
    {
        using var rig = new BattleRig(tuning =>
        {
            MapBonuses(tuning)["bonusesInRoom"] = 15;
            MapBonuses(tuning)["bonusRefreshInterval"] = 3;
            tuning["options"]!["BonusesData"]!["minPlayersForBonusesSpawn"] = 1;
        });
        var player = rig.InHangar();
        for (var map = GameManager.MapId.scnb_Jorvat_1; map <= GameManager.MapId.scnb_Jorvat_10; map++)
        {
            player.Do(() =>
                Steps.LoadBattle(map, (int)map % 2 == 0 ? GameData.GameMode.Team : GameData.GameMode.Deathmatch)
            );
            player.Until(() => BattleController.PlayerInBattle, 20);
            rig.Bed.Pass(4.5);

            Assert.Equal(
                (map, true, 15),
                (
                    player.Get(() => GameManager.CurrentMap),
                    player.Get(() => Own is TankController { OnGround: true }),
                    player.Get(() => BonusDispatcher.Instance!.BonusItems.Count)
                )
            );
            // Bots look out for bonuses by their layer, so nothing else may lie on it.
            Assert.Empty(
                player.Get(() =>
                    Stage
                        .FindAll<Collider>()
                        .Select(collider => collider.SceneObject)
                        .Where(part => part.Layer == Layer.NumberOf(Layer.Key.Bonus) && part.Get<BonusItem>() is null)
                        .Select(part => part.Name)
                        .ToArray()
                )
            );
            player.Do(() => BattleController.EndBattle(BattleController.EndBattleCause.Manually));
            player.Until(() => !GameData.InBattle, 10);
        }
    }

    [Fact]
    public void Offline_too_points_are_never_dealt_twice_and_a_vehicle_that_falls_through_comes_back()
    {
        using var rig = new BattleRig();
        var player = rig.InHangar();
        player.Do(() => Multiplayer.IsOffline = true);
        rig.Enter(GameData.GameMode.Team, player);
        Assert.Equal(0, rig.Bed.Network.RoomCount);

        var (count, dealt) = player.Get(() =>
            (
                SpawnPoints.Points[1].Count,
                Enumerable
                    .Range(0, SpawnPoints.Points[1].Count + 1)
                    .Select(_ => SpawnPoints.instance!.GetFreePointLocal(1))
                    .ToArray()
            )
        );
        Assert.Equal(Enumerable.Range(0, count), dealt[..count].Order());
        Assert.InRange(dealt[count], 0, count - 1);

        player.Do(() => Own.SceneObject.Position -= 8 * Vectors.Up);
        rig.Bed.Pass(8);
        Assert.InRange(
            player.Get(() =>
                SpawnPoints.Points[0].Min(point => Vector3.Distance(point.Position, Own.SceneObject.Position))
            ),
            0,
            1
        );
        Assert.False(
            player.Get(() =>
            {
                var points = SpawnPoints.Points[0];
                var taken = points.MinBy(point => Vector3.Distance(point.Position, Own.SceneObject.Position))!;
                foreach (var point in points)
                    point.BlockedUntil = point == taken ? 0 : Time.Now + 5;
                return SpawnPoints.instance!.GetFreePointLocal(0) == points.IndexOf(taken);
            }),
            "A vehicle would appear inside another."
        );

        player.Do(() =>
            Multiplayer.Room!.SetProperty(
                RoomKeys.BusyList,
                new PlayerDisconnectInfo[] { new(7, 0, 0), new(8, (float)Multiplayer.Time + 5, 1) }
            )
        );
        rig.Bed.Pass(2.5);
        Assert.Equal(
            (1, 1),
            player.Get(() =>
                (
                    Multiplayer.Room!.Properties.Get<int>(RoomKeys.ReservedPlaces),
                    MatchMaker.GetTeamForNewPlayer(new() { playerId = 5, profileId = 8 })
                )
            )
        );
    }
}
