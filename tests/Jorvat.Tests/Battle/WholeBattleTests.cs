/*
 * Plays whole battles with several clients on one rig and checks that they agree on what happened.
 * The tests bring clients from the hangar into a room, strike blows through chosen clients, and
 * compare views by running the small readers at the end of the class inside each client. Player
 * ids follow the order of entry, so the client at index 0 is player 1, the first master. Results
 * and pay are read from the backend once the players' time is over.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Hud;
using Jorvat.Game.Vehicle;
using Jorvat.Playtest;
using Jorvat.Tests.Hud;
using static Jorvat.Game.Data.GameData;
using static Jorvat.Tests.Battle.BattleRig;

namespace Jorvat.Tests.Battle;

public sealed class WholeBattleTests
{
    /// <summary>
    /// What becomes of player 1 in the middle of the fight: he plays on, leaves in good order, or
    /// is gone without a word.
    /// </summary>
    public enum Master
    {
        Stays,
        Leaves,
        IsKilled,
    }

    [Theory]
    [InlineData(GameMode.Team, 0, 0, Master.Stays)]
    [InlineData(GameMode.Deathmatch, 0, 0, Master.IsKilled)]
    [InlineData(GameMode.Team, 200, 0.05, Master.Leaves)]
    [InlineData(GameMode.Deathmatch, 200, 0.05, Master.Leaves)]
    public void Four_players_agree_on_the_fight_and_each_is_paid_once(
        GameMode mode,
        int delayMs,
        double loss,
        Master fate
    )
    {
        using var rig = new BattleRig(tuning =>
        {
            Rules(tuning)["battleDuration"] = 70;
            tuning["options"]!["BonusesData"]!["experienceChance"] = 0;
        });
        rig.Bed.Network.Delay = TimeSpan.FromMilliseconds(delayMs);
        rig.Bed.Network.Loss = loss;
        GameClient[] all = [rig.InHangar(), rig.InHangar(), rig.InHangar(), rig.InHangar()];
        var silverBefore = all.Select((_, i) => rig.Bed.Backend.Read(i + 1).Silver).ToArray();

        // Teams fill in turn, so odd and even ids are enemies in either mode.
        rig.Enter(mode, all[..3]);
        Hit(all[1], 1, 100_000);
        Hit(all[1], 3, 100_000);
        Hit(all[0], 2, 150);
        // The fourth player enters after the first blows, so he has to learn of them from the room
        // and not by seeing them happen.
        rig.Enter(mode, all[3]);
        // "2:2/0-150" reads as player 2 with two kills, no death and 150 armour missing. Full
        // armour adds nothing to the text.
        AssertAllSee(all, "1:0/1 2:2/0-150 3:0/1 4:0/0", Fight);
        AssertAllSee(
            all,
            mode == GameMode.Team ? "0101" : "0000",
            () => string.Concat(Rows().Select(row => row.teamId))
        );

        if (fate == Master.Leaves)
            all[0]
                .Do(() =>
                {
                    Manager.BattleServer.EndBattle(BattleConnectManager.NORMAL_DISCONNECT_CAUSE);
                    BattleController.ExitToHangar(true, "no cause");
                });
        else if (fate == Master.IsKilled)
            all[0].Kill();
        var stayers = fate == Master.Stays ? all : all[1..];
        var count = stayers.Length;
        // When player 1 has gone three vehicles are left, and the fight resumes only after player
        // 4 has seen that.
        all[3].Until(() => BattleController.allVehicles.Count == count);
        rig.Kill(all[2], all[3]);
        Hit(all[3], 3, 70);
        rig.Bed.Pass(3);

        AssertAllSee(stayers, (fate == Master.Stays ? "1:0/1 " : "") + "2:2/0-150 3:1/1-70 4:0/1", Fight);
        var scores = all[1].Get(() => Rows().Select(row => row.score).ToArray());
        AssertAllSee(stayers, scores, () => Rows().Select(row => row.score).ToArray());
        // Counted from the end, the indexes hold with or without a row for player 1: ^3 is player
        // 2 with two kills, ^2 is player 3 with one.
        Assert.True(scores[^3] > scores[^2] && scores[^2] > 0, string.Join(' ', scores));
        // Whoever joins late reads the same, also of what was earned by a player who has left since.
        if (mode == GameMode.Team)
            AssertAllSee(stayers, (scores[^2], scores[^3]), TeamScores);

        foreach (var player in stayers)
            rig.PlayOut(player);
        // In a team game the place is the one within the team: 2 comes before 4, while 3 is first
        // of his own side. In a deathmatch the three are ranked together.
        int[] places = mode == GameMode.Team ? [1, 1, 2] : [1, 2, 3];
        foreach (var id in (int[])[2, 3, 4])
        {
            var account = rig.Bed.Backend.Read(id);
            var outcome = account.Battle!.Outcome!;
            Assert.Equal(places[id - 2], outcome.Place);
            // Player 3's team loses, so in a team game he gets no award although he holds first
            // place in it.
            Assert.Equal(mode == GameMode.Deathmatch || id != 3, outcome.Award.Value > 0);
            Assert.Equal(4 - id, account.Battle.Frags);
            var quest = account.Battle.Quest is { IsComplete: true } done ? done.Quest.Reward.Value : 0;
            // The sum must match the silver read before the battle to the last coin, so a payment
            // that is missing or made twice fails here. A quest adds its reward just when it is
            // complete.
            Assert.Equal(silverBefore[id - 1] + outcome.Silver + outcome.Award.Value + quest, account.Silver);
            Assert.Equal(account.Silver, all[id - 1].Get(() => ProfileInfo.Silver));
        }
    }

    [Fact]
    public void Nothing_scores_for_a_player_whose_time_is_up_though_his_friend_fights_on()
    {
        using var rig = new BattleRig(tuning => Rules(tuning)["battleDuration"] = 40);
        var players = rig.Enter(GameMode.Team, rig.InHangar(), rig.InHangar(), rig.InHangar());
        var (me, foe, friend) = (players[0], players[1], players[2]);
        rig.Kill(foe, me);
        rig.Bed.Network.Delay = TimeSpan.FromMilliseconds(200);
        me.Until(() => BattleController.IsBattleFinished);
        var lost = me.Get(TeamScores);

        // The friend entered later and still has time left. His 500 points and the kill reported
        // to my client both come after my own end, so neither may change my result.
        friend.Do(() => ScoreCounter.ScoreInto(Own, 500));
        me.Do(() => Dispatcher.Send(EventId.TankKilled, new EventInfo_II(2, 1)));
        me.Until(() => StatTable.State == StatTable.TableState.BattleEnd);

        Assert.Equal((lost, "Defeat"), (me.Get(TeamScores), me.Reads("Verdict")));
        Assert.True(me.Sees("lblOthersPlayOn"));
        Assert.Equal((500, lost.Even), friend.Get(TeamScores));
        friend.Until(() => StatTable.State == StatTable.TableState.BattleEnd);
        Assert.False(friend.Sees("lblOthersPlayOn"));
        me.Until(() => !GameData.InBattle);
        var battle = rig.Bed.Backend.Read(1).Battle!;
        Assert.Equal((0, 0), (battle.Frags, battle.Outcome!.Award.Value));
    }

    [Fact]
    public void A_friend_who_fights_on_stands_in_the_result_and_not_a_bot_whose_seat_he_has()
    {
        using var rig = new BattleRig(tuning => Rules(tuning)["battleDuration"] = 20);
        var me = rig.Enter(GameMode.Team, rig.InHangar(), rig.InHangar(), rig.InHangar())[0];
        me.Do(() =>
        {
            for (var bot = 901; bot <= 905; bot++)
                BattleStatisticsManager.Instance!.OutOfTimeVehicles[bot] = new()
                {
                    playerId = bot,
                    playerName = $"Bot{bot}",
                    teamId = Own.data.teamId,
                    isBot = true,
                    score = bot,
                };
        });
        me.Until(() => StatTable.State == StatTable.TableState.BattleEnd);

        var names = me.Get(() =>
            Stage
                .FindAll<StatTableRow>()
                .Where(row => row.IsRunning)
                .Select(row => row.lblPlayerName!.PlainText)
                .ToArray()
        );
        // My team has five rows. Players 1 and 3 keep theirs, so the three best bots fit, and 901
        // and 902 with the lowest scores drop out. Player 2 is the enemy.
        Assert.Equal(["Bot903", "Bot904", "Bot905", "Tanker1", "Tanker2", "Tanker3"], names.Order());
    }

    [Fact]
    public void A_second_battle_starts_clean()
    {
        using var rig = new BattleRig(tuning => Rules(tuning)["battleDuration"] = 15);
        var (master, guest) = rig.Duel();
        guest.Do(() =>
            Own.ApplyEffect(
                new(
                    -1,
                    VehicleEffect.ParameterType.Regeneration,
                    VehicleEffect.ModifierType.Sum,
                    50,
                    100,
                    0,
                    BonusType.Health,
                    IECell.IEIcon.None,
                    -1
                )
            )
        );
        rig.Kill(guest, master);
        foreach (var player in (GameClient[])[master, guest])
        {
            rig.PlayOut(player);
            player.Do(() => BattleController.ExitToHangar(true, "no cause"));
            player.Until(() => HangarController.Instance is { IsInitialized: true });
        }
        // The first battle must leave values other than zero behind, or the zeros of the second
        // would prove nothing.
        Assert.Equal((1, 1, 15), guest.Get(() => (Stat("Frags"), Stat("ProperEndBattle"), Stat("PlayedTime"))));

        // The guest goes in first this time and so becomes player 1.
        var players = rig.Enter(GameMode.Team, guest, master);

        AssertAllSee(players, "1:0/0 2:0/0", Fight);
        AssertAllSee(players, (0, 0f, 0), () => (Own.Regeneration, ScoreCounter.FriendTeamScore, Stat("Frags")));
    }

    static int Stat(string name) => (int)BattleStatisticsManager.BattleStats[name];

    /// <summary>Of the players with odd ids, and of the others.</summary>
    static (int Odd, int Even) TeamScores()
    {
        // Turns own and enemy scores into one view for both teams: own 10 and enemy 30 for player
        // 1, and own 30 and enemy 10 for player 2, both give (10, 30).
        var (own, enemy) = ((int)ScoreCounter.FriendTeamScore, (int)ScoreCounter.EnemyTeamScore);
        return BattleController.MyPlayerId % 2 == 1 ? (own, enemy) : (enemy, own);
    }

    /// <summary>
    /// Sorting by id gives the rows the same order in each client, which comparing them and picking
    /// scores by index depends on.
    /// </summary>
    static IEnumerable<PlayerStat> Rows() => BattleController.GameStat!.Values.OrderBy(row => row.playerId);

    /// <summary>Each player as id:kills/deaths, followed by the armour he lacks.</summary>
    static string Fight() =>
        string.Join(
            ' ',
            Rows()
                .Select(row =>
                    $"{row.playerId}:{row.kills}/{row.deaths}{Tank(row.playerId).Armor - Tank(row.playerId).MaxArmor:+0;-0;#}"
                )
        );
}
