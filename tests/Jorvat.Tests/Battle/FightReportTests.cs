/*
 * Plays a short deathmatch of three clients and compares the backend's record of each account with
 * what was done. One player wounds a victim, another finishes him, and the victim then takes
 * revenge, so frags, assists, last killer and revenge all arise from one chain. The first player
 * also reports pickups, a consumable and a bought bonus. Time is then passed before the accounts
 * are read.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Signals;
using static Jorvat.Tests.Battle.BattleRig;

namespace Jorvat.Tests.Battle;

/// <summary>What happens on the map, and what the backend makes of the client's reports of it.</summary>
public sealed class FightReportTests
{
    [Fact]
    public void The_backend_counts_and_pays_what_each_player_has_done()
    {
        using var rig = new BattleRig(tuning => tuning["battles"]!["pay"]!["silverPerKill"] = 1000);
        var (first, second, third) = (rig.InHangar(), rig.InHangar(), rig.InHangar());
        rig.Bed.Backend.Edit(1, account => account.Consumables[5] = 2);
        // A player's id in the battle is not the one that the backend knows him by.
        rig.Enter(GameData.GameMode.Deathmatch, third, first, second);

        var armour = second.Get(() => Own.MaxArmor);
        // Battle ids follow the order of Enter, so 3 is the second player. Two fifths of his
        // armour earn the first player an assist when the third kills him.
        Hit(first, 3, armour * 2 / 5);
        rig.Bed.Pass(1);
        rig.Kill(third, second);
        rig.Kill(second, third);
        first.Do(() =>
        {
            Dispatcher.Send(EventId.ItemTaken, new BonusTaken(BonusType.Silver, 37, BattleController.MyPlayerId));
            Dispatcher.Send(EventId.ItemTaken, new BonusTaken(BonusType.Reload, 3, BattleController.MyPlayerId));
            Manager.BattleServer.UseConsumable(5);
            Manager.BattleServer.BuyRespawnBonus(BonusType.Attack, 1);
        });
        rig.Bed.Pass(25);

        // The assist pays its share of the 1000 per kill. With armour of 1000 the hit is 400 and
        // the pay 400; the division repeats that of the hit, so both round alike.
        var assistPay = 1000 * (armour * 2 / 5) / armour;
        Assert.Equal($"frags 0, deaths 0, assists 1, by , revenge False, silver {assistPay + 37}", Account(1));
        Assert.Equal("frags 1, deaths 1, assists 0, by 3, revenge True, silver 0", Account(2));
        Assert.Equal("frags 1, deaths 1, assists 0, by 2, revenge False, silver 0", Account(3));
        // Index counts from 0 and accounts from 1, hence id + 1.
        foreach (var (id, player) in new[] { first, second, third }.Index())
            Assert.Equal(player.Get(() => Own.statistics.score), rig.Bed.Backend.Read(id + 1).Battle!.Experience);
        var spender = rig.Bed.Backend.Read(1);
        Assert.Equal(
            (1, 1, 1),
            (spender.Consumables[5], spender.Battle!.Pickups["Reload"], spender.Battle.BonusesBought)
        );

        string Account(int id)
        {
            var battle = rig.Bed.Backend.Read(id).Battle!;
            return $"frags {battle.Frags}, deaths {battle.Deaths}, assists {battle.Assists}, by {battle.LastKiller}, "
                + $"revenge {battle.TookRevenge}, silver {battle.Silver}";
        }
    }
}
