using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using static Jorvat.Tests.Battle.BattleRig;

namespace Jorvat.Tests.Battle;

public sealed class RespawnTests
{
    [Fact]
    public void Tank_and_camera_come_back_facing_the_way_of_the_spawn_point()
    {
        using var rig = new BattleRig();
        var (killer, victim) = rig.Duel();

        for (var death = 0; death < 4; death++)
        {
            rig.Kill(killer, victim);
            Assert.InRange(killer.Get(() => Agreement(Tank(2).SceneObject)), 0.95f, 1.01f);
            Assert.InRange(victim.Get(() => Agreement(BattleCamera.Instance!.Cam.SceneObject)), 0.9f, 1.01f);
        }

        static float Agreement(SceneObject body)
        {
            var point = SpawnPoints
                .Points[0]
                .MinBy(point => Vector3.Distance(point.Position, Tank(2).SceneObject.Position))!;
            return Vector3.Dot(point.Place.Forward, body.Forward);
        }
    }

    [Fact]
    public void Who_is_dead_at_the_end_stays_dead_and_pays_for_no_haste()
    {
        using var rig = new BattleRig();
        var player = rig.Enter(GameData.GameMode.Deathmatch, rig.InHangar())[0];
        var gold = player.Get(() => ProfileInfo.Gold);
        Hit(player, 1, 100_000);
        player.Until(() => Own.m_isExploded);

        player.Do(() => BattleController.EndBattle(BattleController.EndBattleCause.BattleEnd));
        player.Do(() => StatTable.Instance!.OnHasten());
        rig.Bed.Pass(2.5);

        Assert.Equal((false, 0, gold), player.Get(() => (Own.IsAvailable, Own.Armor, ProfileInfo.Gold)));
    }
}
