/*
 * Checks the statistics page shown after a battle without playing one. Each test waits for the
 * main menu, puts a made-up result into Manager.BattleServer and calls Show, which must come after
 * the result is set. The labels, the prize and the share button are then read from the page.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Playtest;

namespace Jorvat.Tests.Hud;

public sealed class AfterBattleTests
{
    /// <summary>
    /// The cases also fix which reason wins. A battle cut short or short of players hides the prize
    /// even from first place. Place 11 has no line but still a prize, and in the team case the
    /// outcome is named instead of the place.
    /// </summary>
    [Fact]
    public void The_result_line_names_the_outcome_and_only_a_prize_winner_sees_a_prize()
    {
        (bool Team, bool Proper, bool Enough, int Place, string Line, bool Prize)[] cases =
        [
            (true, false, true, 1, "The battle was cut short", false),
            (false, true, false, 1, "Too few players for a prize", false),
            (false, true, true, 3, "3rd place. Your prize:", true),
            (false, true, true, 11, "", true),
            (true, true, true, 1, "Defeat", false),
        ];
        using var bed = new Testbed();
        var player = bed.Join().Play("until page MainMenu");

        // One client goes through all the cases, so each Show must also undo the one before: the
        // fourth case leaves a prize on display that the fifth must hide.
        foreach (var (team, proper, enough, place, line, prize) in cases)
        {
            player.Do(() =>
            {
                GameData.Mode = team ? GameData.GameMode.Team : GameData.GameMode.Deathmatch;
                Manager.BattleServer.result = new()
                {
                    isProperBattleEnd = proper,
                    isEnoughPlayers = enough,
                    place = place,
                };
                AfterBattleStatistic.Show();
            });
            Assert.Equal(
                (line, prize),
                (
                    player.Reads("lblBattleResult"),
                    player.Get(() => AfterBattleStatistic.Instance!.winnerReward.IsActive)
                )
            );
        }

        // The mode is still Team from the last case, so the friendly score is raised before the
        // page is shown with an award.
        player.Do(() =>
        {
            typeof(ScoreCounter).GetProperty(nameof(ScoreCounter.FriendTeamScore))!.SetValue(null, 5f);
            Manager.BattleServer.result = new()
            {
                isProperBattleEnd = true,
                isEnoughPlayers = true,
                award = new(450, ProfileInfo.PriceCurrency.Silver),
            };
            AfterBattleStatistic.Show();
        });
        // The amount must follow one colour code of eight hexadecimal digits, with nothing before
        // or after.
        Assert.Matches("^\\^C[0-9A-F]{8}450$", player.Get(() => AfterBattleStatistic.Instance!.lblWinnerReward.Text));
    }

    /// <summary>
    /// Six hits in eight shots make 75 per cent. The two in hitsSaclos must stay out, or the page
    /// would show 8 hits and 100 per cent. With no shots there is no accuracy to work out, and even
    /// the heading is left out.
    /// </summary>
    [Theory]
    [InlineData(8, 6, "Your battle|Accuracy, %|75|Hits|6|Shots|8"), InlineData(0, 0, "")]
    public void Figures_count_shell_hits_and_a_post_without_a_network_frees_its_button(
        int shots,
        int hits,
        string figures
    )
    {
        using var bed = new Testbed();
        var player = bed.Join().Play("until page MainMenu");
        player.Do(() =>
        {
            Manager.BattleServer.result = new()
            {
                shoots = shots,
                hits = hits,
                hitsSaclos = 2,
            };
            AfterBattleStatistic.Show();
            AfterBattleStatistic.Instance!.OnShareButtonPress();
        });
        // The button is blocked as soon as it is pressed, and within three seconds it must work
        // again although the post could not be sent.
        Assert.False(player.Get(() => AfterBattleStatistic.Instance!._shareButton.Activated));

        player.Play("wait 3");

        Assert.True(player.Get(() => AfterBattleStatistic.Instance!._shareButton.Activated));
        // Only running labels are joined, in the order found, so hidden rows do not count and the
        // order of the figures is checked too.
        Assert.Equal(
            figures,
            player.Get(() =>
                string.Join(
                    "|",
                    AfterBattleStatistic
                        .Instance!.battleStatisticFrame.SceneObject.GetAllBelow<Label>()
                        .Where(label => label.IsRunning)
                        .Select(label => label.Text)
                )
            )
        );
    }
}
