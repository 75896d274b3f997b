using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using static Jorvat.Tests.Battle.BattleRig;

namespace Jorvat.Tests.Battle;

public sealed class RespawnTests
{
    [Fact]
    public void A_tank_comes_back_facing_where_its_player_looked()
    {
        using var rig = new BattleRig();
        var (killer, victim) = rig.Duel();
        rig.Kill(killer, victim);

        for (var turn = 0; turn < 3; turn++)
        {
            victim.Play("hold X 1 wait 1");
            var before = victim.Get(Sight);
            victim.Do(() => Own.MakeRespawn(forced: false, restoreLife: true, firstTime: false));
            rig.Bed.Pass(1.5);
            Assert.InRange(Vector3.Dot(before, killer.Get(() => Facing(Tank(2).SceneObject))), 0.95f, 1.01f);
            Assert.InRange(Vector3.Dot(before, victim.Get(Sight)), 0.95f, 1.01f);
        }

        static Vector3 Sight() => Facing(BattleCamera.Instance!.Cam.SceneObject);
        static Vector3 Facing(SceneObject body) => (body.Forward with { Y = 0 }).Normalized();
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
