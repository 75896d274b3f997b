/*
 * Fires real shots between clients that share one battle on a FiringRange, and checks the damage,
 * deaths, respawns and statistics that follow. Players are numbered in the order in which they
 * join, so the shooter, who joins first, is Tank(1) and the target Tank(2). Code that touches the
 * battle runs inside a client through Do or Get, and Agreed reads a value on all of them and fails
 * when they differ. Obstacles are built in the shooter's client alone.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Platform;
using Jorvat.Game.Vehicle;
using Jorvat.Scenes.Presentation;
using Jorvat.Spares.Vehicle;
using static Jorvat.Tests.Vehicle.FiringRange;

namespace Jorvat.Tests.Vehicle;

public class GunneryTests
{
    [Theory]
    [InlineData(0, 0), InlineData(200, 0.05)]
    public void Equals_need_four_to_eight_hits_and_everyone_sees_the_same_death_and_respawn(int delayMs, double loss)
    {
        using var range = new FiringRange();
        // Set before anyone joins, so joining and placing also go through the slow and lossy
        // network.
        range.Bed.Network.Delay = TimeSpan.FromMilliseconds(delayMs);
        range.Bed.Network.Loss = loss;
        var shooter = range.Join(0, -20);
        var victim = range.Join(0, 20, yaw: 180);
        var full = range.Agreed(() => Tank(2).Armor);

        var hits = 0;
        // Every shot must lower the armour, or the assertion inside stops a loop that would
        // otherwise not end.
        for (var armour = full; armour > 0; hits++)
        {
            range.Fire(shooter);
            var left = range.Agreed(() => Tank(2).Armor);
            Assert.True(left < armour, $"Shot {hits + 1} did nothing.");
            // While the victim lives, the damage noted for player 1 is the sum of all hits so far;
            // death empties the record, hence 0.
            Assert.Equal(left > 0 ? full - left : 0, range.Agreed(() => Tank(2).KillersDamage.GetValueOrDefault(1)));
            armour = left;
        }

        Assert.InRange(hits, 4, 8);
        // One pair of models fights here, so the same range is also checked by calculation for all
        // models.
        Assert.All(shooter.Get(PlainHitsOfEveryModel), needed => Assert.InRange(needed, 4, 8));
        Assert.Equal((1, 1), range.Agreed(() => (Tank(1).statistics.kills, Tank(2).statistics.deaths)));
        // The damage taken equals the full armour, so the last hit counts only for what was left.
        Assert.Equal((full, hits), victim.Get(() => (Counted("TakenDamage"), Counted("TakenHits"))));
        Assert.Equal((false, false, 1), range.Agreed(() => (Tank(2).IsAvailable, Tank(2).IsVisible, Wrecks())));

        // The range's respawn time is too long to wait for, so the victim's client asks for the
        // respawn itself.
        victim.Do(() => Own.MakeRespawn(forced: false, restoreLife: true, firstTime: false));
        range.Bed.Pass(2.5);
        Assert.Equal((true, full, 0), range.Agreed(() => (Tank(2).IsAvailable, Tank(2).Armor, Wrecks())));
    }

    [Fact]
    public void A_team_mate_stops_a_shell_unhurt()
    {
        using var range = new FiringRange();
        // The roles rest on the order of joining: the first and the third must land in one team,
        // the second in the other.
        var shooter = range.Join(0, -20, mode: GameData.GameMode.Team);
        range.Join(0, 20, mode: GameData.GameMode.Team);
        var mate = range.Join(0, 0, mode: GameData.GameMode.Team);

        range.Fire(shooter);
        Assert.Equal((false, false), range.Agreed(Hurt));

        // Shooter and enemy stay where they are; with the mate 30 units out of the line, the same
        // shot must now reach the enemy.
        range.Place(mate, 30, 0);
        range.Fire(shooter);
        Assert.Equal((true, false), range.Agreed(Hurt));

        static (bool Enemy, bool Mate) Hurt() => (Tank(2).Armor < Tank(2).MaxArmor, Tank(3).Armor < Tank(3).MaxArmor);
    }

    [Fact]
    public void What_a_shell_meets_decides_the_damage()
    {
        using var range = new FiringRange();
        var shooter = range.Join(0, -20);
        var victim = range.Join(0, 20, yaw: 90);
        float attack = shooter.Get(() => Own.Attack);
        // Each client holds its own copy of a player's data, so the flag is cleared both at the
        // victim and in the shooter's copy.
        victim.Do(() => Own.data.newbie = false);
        shooter.Do(() => Tank(2).data.newbie = false);

        AssertShare(1);

        // Whoever is in the sights can be hit, even when only the top of his hull shows over a wall.
        shooter.Do(() => Obstacle(breaks: false, z: 17, height: Tank(2).BodyMeshBounds.Max.Y - 0.25f));
        range.Bed.Tick();
        Assert.True(shooter.Get(() => Own.TargetAimed));
        AssertShare(1);
        shooter.Do(ClearObstacle);

        // Turned to yaw 0, the victim looks the same way as the shooter and shows him its rear,
        // where a hit counts 1.85 times.
        range.Place(victim, 0, 20, yaw: 0);
        Assert.True(shooter.Get(() => Own.aimingController.CritZoneAimed));
        AssertShare(1.85f);

        // Changing only the shooter's copy is enough to halve the damage, so it is the shooter's
        // client that decides this share.
        shooter.Do(() => Tank(2).data.newbie = true);
        AssertShare(1.85f / 2);

        // A fence in the way breaks and lets the shell through; a wall does not, wherever in the map it stands.
        shooter.Do(() => Obstacle(breaks: true));
        AssertShare(1.85f / 2);
        Assert.False(shooter.Get(() => Stage.Find<CrashableObjectDisappear>() != null));
        shooter.Do(() => Obstacle(breaks: false));
        AssertShare(0);
        shooter.Do(ClearObstacle);

        victim.Do(() => Multiplayer.Spawn("Jorvat/Shield", Own.SceneObject.Position, Quaternion.Identity, 2, 3));
        range.Bed.Pass(0.5);
        AssertShare(0);

        // Restores the victim's armour first, so that each shot is measured from full, then allows
        // 10 percent either way and 1 more below. For a share of 0 the range is -1 to 0, so any
        // damage fails.
        void AssertShare(float share)
        {
            victim.Do(() => Own.TakeHealthBonus());
            range.Bed.Pass(0.2);
            range.Fire(shooter);
            float damage = range.Agreed(() => Tank(2).MaxArmor - Tank(2).Armor);
            Assert.InRange(damage, attack * share * 0.9f - 1, attack * share * 1.1f);
        }
    }

    [Fact]
    public void A_newcomer_sees_a_damaged_vehicle_as_it_is_and_a_dead_one_when_it_respawns()
    {
        using var range = new FiringRange();
        var damaged = range.Join(0, 0);
        var dead = range.Join(10, 0);
        // Both events happen before the third player joins, so he can learn of them only from what
        // is sent to a newcomer.
        damaged.Do(() => Own.AnnounceDamage(100, 2, ShellType.Usual, default));
        dead.Do(() => Own.AnnounceDamage(Own.Armor, 1, ShellType.Usual, default));

        range.Join(20, 0);

        Assert.Equal(100, range.Agreed(() => Tank(1).MaxArmor - Tank(1).Armor));
        Assert.Equal((false, false), range.Agreed(() => (Tank(2).IsAvailable, Tank(2).IsVisible)));
        dead.Do(() => Own.MakeRespawn(forced: false, restoreLife: true, firstTime: false));
        range.Bed.Pass(1.5);
        Assert.Equal((true, true), range.Agreed(() => (Tank(2).IsAvailable, Tank(2).IsVisible)));
    }

    /// <summary>
    /// Hits that a model needs against its own kind, without bonuses: armour 600, damage 50 and a
    /// ratio of 2 would give 600 / 50 / 2 = 6. Fractions are kept.
    /// </summary>
    static float[] PlainHitsOfEveryModel() =>
        [
            .. BakedModels
                .VehicleNames.Select(name => ShopItemPool<VehicleInfo>.Instance!.GetItemById(BakedModels.IdOf(name))!)
                .Select(model => model.baseArmor / model.baseDamage / GameData.normDamageRatio),
        ];

    static int Counted(string name) => (int)BattleStatisticsManager.BattleStats[name];

    static int Wrecks() => Stage.FindAll<GraveYard>().Count(yard => yard.crashedVehicle.IsActive);

    static void ClearObstacle() => Stage.Find<Map>()!.SceneObject.Child("Obstacle")!.Destroy();

    /// <summary>
    /// The box is centred at the tanks' level and twice the given height, so its top is that height
    /// above them. A breakable one is a trigger under a separate Fence object; a solid one hangs
    /// below the map, where ClearObstacle looks for it.
    /// </summary>
    static void Obstacle(bool breaks, float z = 0, float height = 4)
    {
        var box = new SceneObject("Obstacle") { Position = new(0, Height, z) };
        box.Add(new BoxCollider { Size = new(6, height * 2, 0.3f), IsTrigger = breaks });
        if (breaks)
            box.Add(new CrashTriggerCollision { crashableObjects = [box.Add<CrashableObjectDisappear>()] });
        box.Spawn(breaks ? SceneObject.Create("Fence") : Stage.Find<Map>()!.SceneObject);
    }
}
