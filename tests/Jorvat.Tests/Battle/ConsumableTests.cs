/*
 * Checks the consumables of a battle with two clients on a delayed network, the enemy as tank 1
 * and the user as tank 2. The constructor stocks the user and takes both into a deathmatch, and
 * each test then uses items through Use and compares what the two clients see. Time moves by
 * rig.Bed.Pass, so a test has to pass time before it can expect an item to be ready or its effect
 * to have reached the other side. StandBefore and Fire set up the aiming and shooting that some
 * items depend on.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Playtest;
using static Jorvat.Tests.Battle.BattleRig;

namespace Jorvat.Tests.Battle;

public sealed class ConsumableTests : IDisposable
{
    const int Repair = 1,
        Mine = 2,
        Shield = 3,
        Nitro = 4,
        HardShells = 5,
        Loader = 6,
        Mechanic = 7,
        Jammer = 8;

    readonly BattleRig rig = new();
    readonly GameClient enemy;
    readonly GameClient user;

    /// <summary>
    /// xUnit builds a new instance for each test, so both tests' stocks and delays start afresh
    /// here.
    /// </summary>
    public ConsumableTests()
    {
        rig.Bed.Network.Delay = TimeSpan.FromMilliseconds(60);
        (enemy, user) = (rig.InHangar(), rig.InHangar());
        // Account 2 is the user's, because he was the second to reach the hangar. Two of each item
        // let the final count tell one use from none.
        rig.Bed.Backend.Edit(2, account => Enumerable.Range(1, 8).ToList().ForEach(id => account.Consumables[id] = 2));
        // Has to be subscribed before Enter, which is when the room is joined. It gives the client
        // the same stock of two that the backend holds.
        user.Do(() =>
            Dispatcher.Subscribe(
                EventId.RelayJoinedRoom,
                (_, _) => BattleController.battleInventory = Enumerable.Range(1, 8).ToDictionary(id => id, _ => 2),
                priority: 4
            )
        );
        rig.Enter(GameData.GameMode.Deathmatch, enemy, user);
    }

    GameClient[] Both => [enemy, user];

    public void Dispose() => rig.Dispose();

    [Fact]
    public void Effects_act_once_on_every_client_and_are_spent_once()
    {
        Assert.False(Use(Nitro), "before its first delay");
        var (attack, rate, speed, armour) = user.Get(() => (Own.Attack, Own.ROF, Own.Speed, Own.MaxArmor));
        // Jammer needs a target, so the user must be aiming at the enemy before the items are
        // used.
        StandBefore(user, enemy);
        Assert.False(Use(Repair), "at full armour");
        // Leaves 10 points of armour. Repair is then expected to have given 700 after a second,
        // hence 710 below, or full armour if that is less.
        Hit(enemy, 2, armour - 10);
        rig.Bed.Pass(1);

        Assert.All([Repair, Nitro, HardShells, Loader, Jammer], id => Assert.True(Use(id)));
        Assert.False(Use(Nitro), "while it reloads");
        rig.Bed.Pass(1);
        AssertAllSee(
            Both,
            ((int)(attack * 1.35f), rate * 1.4f, speed * 1.4f, Math.Min(armour, 710)),
            () => (Tank(2).Attack, Tank(2).ROF, Tank(2).Speed, Tank(2).Armor)
        );
        // The enemy's expected values come from the user's own rate and speed, which holds only
        // while both drive equal tanks.
        AssertAllSee(Both, (rate * 0.7f, speed * 0.5f), () => (Tank(1).ROF, Tank(1).Speed));

        Assert.True(Use(Mechanic));
        rig.Bed.Pass(6);
        // Seven seconds after Jammer was used the enemy is back to normal. Rounding ignores the
        // small remainders that multiplying and dividing floats can leave.
        AssertAllSee(
            Both,
            (MathF.Round(rate), MathF.Round(speed)),
            () => (MathF.Round(Tank(1).ROF), MathF.Round(Tank(1).Speed))
        );
        rig.Bed.Pass(15);
        AssertAllSee(
            Both,
            (MathF.Round(rate), MathF.Round(speed), armour, 0),
            () => (MathF.Round(Tank(2).ROF), MathF.Round(Tank(2).Speed), Tank(2).Armor, Tank(2).Regeneration)
        );
        // Mine and Shield were not used and stay at 2. The refused tries of Nitro and Repair cost
        // nothing, so the other six items went down by exactly one.
        Assert.Equal(
            [1, 2, 2, 1, 1, 1, 1, 1],
            rig.Bed.Backend.Read(2).Consumables.OrderBy(entry => entry.Key).Select(entry => entry.Value)
        );
    }

    [Fact]
    public void A_mine_spares_its_owner_and_hurts_an_enemy_once_it_is_armed()
    {
        rig.Bed.Pass(5);
        var (place, blast) = user.Get(() => (Own.SceneObject.Position, (int)(Own.Attack * 2.5f)));
        Assert.True(Use(Mine));
        rig.Bed.Pass(4);
        // The owner still stands where he laid the mine, and after four seconds it is there and
        // has hurt nobody.
        AssertAllSee(Both, (0, 0, 1), Damages);

        // Sends the owner to the spawn point farthest from the mine, so that he is clear of the
        // place when the enemy is put on it.
        MoveTo(
            user,
            user.Get(() => SpawnPoints.Points[0].MaxBy(point => Vector3.Distance(point.Position, place))!.Position)
        );
        rig.Bed.Pass(1);
        MoveTo(enemy, place);
        rig.Bed.Pass(4);

        AssertAllSee(Both, (blast, 0, 0), Damages);

        static (int Enemy, int User, int Mines) Damages() =>
            (Tank(1).MaxArmor - Tank(1).Armor, Tank(2).MaxArmor - Tank(2).Armor, Stage.FindAll<Landmine>().Length);
    }

    [Fact]
    public void A_shield_stops_shells_while_it_lasts()
    {
        StandBefore(enemy, user);
        Assert.True(Use(Shield));
        rig.Bed.Pass(1);
        Fire();
        AssertAllSee(Both, (true, 1), State);
        Assert.False(user.Get(() => Own.Target == Own), "aims at his own shield");

        // The shield has run out by now, so the same shot that it stopped before must cost armour.
        rig.Bed.Pass(6);
        Fire();
        AssertAllSee(Both, (false, 0), State);

        static (bool IsWhole, int Shields) State() =>
            (Tank(2).Armor == Tank(2).MaxArmor, Stage.FindAll<ShieldItem>().Length);
    }

    bool Use(int id) => user.Get(() => Own.UseConsumable(id));

    void Fire()
    {
        // Asks for a shot until the gun accepts one, as it may still be reloading, then gives the
        // shell a second to land.
        enemy.Until(() => Own.turretController.PrimaryFire(), 5);
        rig.Bed.Pass(1);
    }

    void StandBefore(GameClient shooter, GameClient target)
    {
        // Eight seconds also outlast the first delay of the items, so a caller can use one
        // straight afterwards.
        rig.Bed.Pass(8);
        MoveTo(target, shooter.Get(() => Own.SceneObject.Position + 16 * Own.Turret.Forward));
        shooter.Until(() => Own.Target != null, 10);
    }
}
