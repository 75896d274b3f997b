/*
 * Follows bonuses from their spawning to the backend's books: what each kind does, what clanmates
 * get, how the map is refilled, who wins a contested item, and how the pot of paid prolongations
 * is handed on. The tests spawn items through the master with Spawn or Drop, or let the map supply
 * them, and compare what several clients see. Player ids count from 1 in the order of entering,
 * and the tests use the same numbers to read players from the backend, so that order must be kept.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Playtest;
using static Jorvat.Tests.Battle.BattleRig;

namespace Jorvat.Tests.Battle;

public sealed class BonusTests
{
    [Fact]
    public void Every_kind_of_bonus_acts_once_for_master_and_guest()
    {
        using var rig = new BattleRig();
        // With a delay on the network, master and guest learn of each pickup at different times,
        // and still have to end up with the same values.
        rig.Bed.Network.Delay = TimeSpan.FromMilliseconds(60);
        var (master, guest) = rig.Duel();
        GameClient[] both = [master, guest];
        foreach (var (taker, other) in new[] { (guest, master), (master, guest) })
        {
            var id = IdOf(taker);
            var (attack, rate, speed, armour) = taker.Get(() => (Own.Attack, Own.ROF, Own.Speed, Own.MaxArmor));
            // Damage comes first so that the health bonus has something to restore; the armour is
            // expected back at its maximum.
            Hit(other, id, 200);
            rig.Bed.Pass(1);

            // Ten drops of 0.6 seconds take about 6 seconds, so the boosts from the first ones are
            // still running when they are checked.
            foreach (var kind in "Attack Reload Speedup Health Fuel Landmine Missile Gold Silver Experience".Split(' '))
                Drop(rig, master, $"Bonus_{kind}", id, amount: kind == "Gold" ? 1 : 40);

            // The attack is cut to a whole number after the factor of 1.5, as the cast does here.
            // The score of 40 equals the amount of the experience bonus.
            AssertAllSee(
                both,
                ((int)(attack * 1.5f), rate * 2, speed * 1.35f, armour, 40),
                () => (Tank(id).Attack, Tank(id).ROF, Tank(id).Speed, Tank(id).Armor, Tank(id).statistics.score)
            );
            AssertAllSee(both, 0, () => BonusDispatcher.Instance!.BonusItems.Count);
            // The values are compared in the order in which BattleStats yields its keys, so adding
            // or moving a statistic that starts with "Earned" changes this list.
            Assert.Equal(
                [1, 1, 1, 1, 1, 1, 40, 0, 1, 1],
                taker.Get(() =>
                    BattleStatisticsManager
                        .BattleStats.Where(stat => stat.Key.StartsWith("Earned"))
                        .Select(stat => stat.Value)
                        .ToArray()
                )
            );

            // Long enough for the boosts to run out, after which the values taken before the drops
            // must be back. Speed is rounded on both sides, so a small remainder doesn't count.
            rig.Bed.Pass(21);
            AssertAllSee(
                both,
                (attack, rate, MathF.Round(speed)),
                () => (Tank(id).Attack, Tank(id).ROF, MathF.Round(Tank(id).Speed))
            );
            var battle = rig.Bed.Backend.Read(id).Battle!;
            Assert.Equal(1, battle.Gold);
            Assert.Equal(40, battle.Silver);
            Assert.Equal(40, battle.Experience);
            Assert.Equal(1, battle.Fuel);
            // Of the ten kinds, gold, silver, experience and fuel have totals of their own above,
            // which leaves six.
            Assert.Equal(6, battle.Pickups.Values.Sum());
        }
    }

    [Fact]
    public void What_a_clanmate_is_worth_or_drops_counts_half()
    {
        using var rig = new BattleRig();
        var (master, mate, stranger) = (rig.InHangar(), rig.InHangar(), rig.InHangar());
        var database = rig.Bed.Backend.Database;
        var clan = database.AddClan("Hedgehogs", "", "ClanEmblem1");
        database.AddMember(clan, 1);
        database.AddMember(clan, 2);
        // Both clients were already running when the clan was added to the database, so they are
        // started again to take it up.
        foreach (var member in (GameClient[])[master, mate])
            member.Restart().Play("until page MainMenu");
        rig.Enter(GameData.GameMode.Deathmatch, master, mate, stranger);

        // The master owns these drops. Player 2 is his clanmate and player 3 is not, so the same
        // 100 should bring them different amounts.
        foreach (var taker in (int[])[2, 3])
        foreach (var kind in (string[])["Bonus_Silver", "Bonus_Experience"])
            Drop(rig, master, kind, taker, amount: 100, ownerId: 1);
        rig.Bed.Pass(21);

        // The stranger gets both amounts in full, while the mate gets 50 experience and 40 silver.
        Assert.Equal(((40, 50), (100, 100)), (Earned(2), Earned(3)));
        Assert.Equal(master.Get(() => KillWorth(3)) / 2, master.Get(() => KillWorth(2)));

        (long Silver, long Experience) Earned(int id) =>
            (rig.Bed.Backend.Read(id).Battle!.Silver, rig.Bed.Backend.Read(id).Battle!.Experience);
        // Runs in the master's client, so Own is the master as the victim and only the killer
        // changes.
        static int KillWorth(int killer) => BonusDispatcher.ExperienceBonusAmount(Own, Tank(killer), instant: true);
    }

    [Fact]
    public void Map_bonuses_are_topped_up_on_free_points_by_one_master_after_another()
    {
        using var rig = new BattleRig(tuning =>
        {
            // This runs after the rig's own tuning, which sets the number of bonuses to 0, and so
            // overrides it.
            MapBonuses(tuning)["bonusesInRoom"] = 4;
            MapBonuses(tuning)["bonusRefreshInterval"] = 1;
        });
        var (master, guest) = rig.Duel();
        guest.Until(() => Points().Length == 4);
        // Leaves only points 0 to 2 for the four bonuses that are wanted.
        master.Do(() => BonusDispatcher.Instance!.BonusItems.ToList().ForEach(item => item.View.Destroy()));
        guest.Until(() => Points().Length == 0);
        // Locked in both clients, because the guest takes over as master later on and must find
        // the same points closed.
        foreach (var player in (GameClient[])[master, guest])
            player.Do(() => Enumerable.Range(3, 50).ToList().ForEach(BonusPoints.LockPoint));
        rig.Bed.Pass(5);
        // Four bonuses are wanted but only three points are free, so three is where the refilling
        // stops.
        AssertAllSee([master, guest], [0, 1, 2], Points);

        var point = guest.Get(() =>
            BonusDispatcher.Instance!.BonusItems.First(item => item.info.pointIndex == 0).SceneObject.Position
        );
        // From here on the guest is the one who has to refill the map. He takes the bonus on point
        // 0 himself, and must then leave the point before it can be filled again.
        master.Do(() => Multiplayer.PassMastery(Multiplayer.Room!.Find(2)!));
        MoveTo(guest, point);
        rig.Bed.Pass(2);
        AssertAllSee([master, guest], [0, 1, 2], Points);
        guest.Until(() => Points().Length == 2, 10);
        MoveTo(guest, point + 20 * Vectors.Right);
        rig.Bed.Pass(5);

        AssertAllSee([master, guest], [0, 1, 2], Points);
        // The count kept in the room has to match the items after the change of master, or the
        // next refill would start from a wrong number.
        AssertAllSee([master, guest], 3, () => Multiplayer.Room!.Properties.Get<int>(RoomKeys.BonusCount));

        // Sorted, because the items may have been spawned in any order.
        static int[] Points() => [.. BonusDispatcher.Instance!.BonusItems.Select(item => item.info.pointIndex).Order()];
    }

    [Fact]
    public void Gold_that_two_vehicles_touch_at_once_goes_to_one()
    {
        using var rig = new BattleRig();
        // The delay keeps either player from hearing of the other's attempt before making his own.
        rig.Bed.Network.Delay = TimeSpan.FromMilliseconds(150);
        var (master, guest) = rig.Duel();
        var gold = master.Get(() => Spawn("Bonus_Gold", SpawnPoints.instance!.GetRandomPoint(1, 0, false).Position, 1));
        rig.Bed.Pass(1);

        // The guest asks first and the master second, yet the gold goes to the master and is
        // counted once.
        foreach (var player in (GameClient[])[guest, master])
            player.Do(() =>
                Dispatcher.Send(
                    EventId.TryingTakeItem,
                    new EventInfo_II(gold, BattleController.MyPlayerId),
                    Dispatcher.EventTargetType.ToAll
                )
            );
        rig.Bed.Pass(1);

        Assert.Equal((1, 0), (master.Get(EarnedGold), guest.Get(EarnedGold)));
    }

    [Fact]
    public void The_pot_is_dropped_by_its_leader_and_paid_once_to_who_carries_it_to_the_end()
    {
        using var rig = new BattleRig(tuning =>
        {
            Rules(tuning)["battleDuration"] = 35;
            Rules(tuning)["prolongTimeAddition"] = 20;
        });
        var (master, guest) = rig.Duel();
        // The guest is player 2. His gold is noted before the battle's award, to be compared at
        // the end.
        var gold = rig.Bed.Backend.Read(2).Gold;
        var remaining = master.Get(() => BattleController.TimeRemaining);

        // Two paid prolongations add 2 × 20 seconds and put 12 into the pot; the third will cost
        // 16.
        master.Do(Prolong);
        master.Do(Prolong);
        Assert.Equal(
            (remaining + 40, 16),
            master.Get(() => (BattleController.TimeRemaining, BattleController.Instance!.CurrentProlongPrice))
        );
        // Joins after the payments, so he can know the stake and the leader only from what the
        // battle passes on to newcomers.
        var late = rig.Enter(GameData.GameMode.Deathmatch, rig.InHangar())[0];
        GameClient[] all = [master, guest, late];
        AssertAllSee(all, (12, 2, false), Pot);

        // Away from the spawn points, or he might come back right on what he has dropped.
        MoveTo(guest, guest.Get(() => BonusPoints.GetClosestPoint(Vector3.Zero)!.Value.Position));
        rig.Bed.Pass(2);
        rig.Kill(master, guest);
        // The death leaves the stake at 12 but takes away the leader, until somebody picks up the
        // pot from the ground.
        AssertAllSee(all, (12, 0, false), Pot);
        MoveTo(guest, guest.Get(() => BonusDispatcher.Instance!.BonusItems.Single().SceneObject.Position));
        guest.Until(() => GoldRush.AwardPermission, 5);
        rig.Bed.Pass(1);
        // The guest alone has the permission to take the award; the others see him as leader with
        // theirs still false.
        AssertAllSee([master, late], (12, 2, false), Pot);
        Assert.InRange(guest.Get(() => BattleController.TimeRemaining), 28, 30);

        // The pot grows while it is carried.
        master.Do(Prolong);
        // Free time adds nothing to the stake, so the pot ends at 12 + 16 = 28, the sum paid out
        // below.
        master.Do(() => BattleController.Instance!.ProlongGameForFree(60));
        rig.PlayOut(guest);
        Assert.Equal((gold + 28, gold + 28), (rig.Bed.Backend.Read(2).Gold, guest.Get(() => ProfileInfo.Gold)));
        // After the payment nothing may remain, neither a stake and leader nor a pot lying on the
        // map.
        Assert.Equal(((0, 0, false), 0), master.Get(() => (Pot(), BonusDispatcher.Instance!.BonusItems.Count)));

        static void Prolong() => BattleController.Instance!.ProlongGameForMoney();
        static (int Stake, int Leader, bool MayTake) Pot() =>
            (GoldRush.TotalStake, GoldRush.Leader, GoldRush.AwardPermission);
    }

    [Fact]
    public void A_latecomer_drives_over_what_he_cannot_see_and_leaves_it_to_the_others()
    {
        using var rig = new BattleRig();
        var master = rig.Enter(GameData.GameMode.Deathmatch, rig.InHangar())[0];
        var place = master.Get(() => BonusPoints.GetClosestPoint(Vector3.Zero)!.Value.Position);
        // Spawned before the second player joins, which is what makes him a latecomer to this
        // item.
        master.Do(() => Spawn("Bonus_Attack", place, 0));
        var late = rig.Enter(GameData.GameMode.Deathmatch, rig.InHangar())[0];

        MoveTo(late, place);
        rig.Bed.Pass(3);
        Assert.Equal(1, master.Get(() => BonusDispatcher.Instance!.BonusItems.Count));

        // He is moved away first, so that the master alone can reach the item. The single effect
        // then shows that it was still there and still worked.
        MoveTo(late, place + 20 * Vectors.Right);
        MoveTo(master, place);
        master.Until(() => Own.effects.Count == 1, 5);
    }

    /// <summary>
    /// Reads the statistics of the client it runs in, so it has to be called through Get.
    /// </summary>
    static int EarnedGold() => (int)BattleStatisticsManager.BattleStats["EarnedGold"];

    /// <summary>
    /// Must run inside a client, here the master's. The id it returns is the one that a pickup
    /// event names.
    /// </summary>
    static int Spawn(string name, Vector3 place, int amount, int ownerId = 0) =>
        Multiplayer
            .SpawnForRoom(
                $"Jorvat/{name}",
                place,
                Quaternion.Identity,
                new BonusItem.BonusInfo(amount, 0, Multiplayer.Time, ownerId)
            )!
            .Id;

    /// <summary>
    /// The item appears where the master sees the player, so it is touched at once. The 0.6 seconds
    /// let the pickup finish before the next drop.
    /// </summary>
    static void Drop(BattleRig rig, GameClient master, string name, int onPlayer, int amount, int ownerId = 0)
    {
        master.Do(() => Spawn(name, Tank(onPlayer).SceneObject.Position, amount, ownerId));
        rig.Bed.Pass(0.6);
    }
}
