/*
 * Lets long stretches of time pass over a client, once with nobody at the controls and once across
 * midnight. Both tests compare what the client shows with what was there before or with what the
 * server has stored for player 1. The second moves the testbed's clock first with Skip, before
 * anyone has joined, and then with Pass, while the client runs.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Tests.Battle;

namespace Jorvat.Tests.Robustness;

/// <summary>A returning player who leaves the game running.</summary>
public sealed class LongDayTests
{
    [Fact]
    public void An_idle_player_is_told_that_the_game_closes_and_comes_back_as_himself()
    {
        using var bed = new Testbed();
        var client = bed.Join().Play("until page MainMenu click btnArmory wait 1 click btnBuy wait 1");
        var silver = client.Get(() => ProfileInfo.Silver);
        client.Do(() => Time.Scale = 20);
        client.Until(() => MessageBox.IsShown, limitSeconds: 31);

        Assert.Contains("the game will close", client.Get(() => MessageBox.Instance!.data!.text));
        client.Play("click btnOk until App.HasQuit").Restart().Play("go home");
        // The same id and the same silver show that the restart found the old profile and began no
        // new one.
        Assert.Equal((1, silver), client.Get(() => (ProfileInfo.profileId, ProfileInfo.Silver)));
    }

    [Theory]
    [InlineData("click btnArmory"), InlineData("battle 701 Team")]
    public void Midnight_brings_the_new_day_wherever_the_player_is(string steps)
    {
        using var bed = new Testbed(server: settings =>
            settings with
            {
                EditTuning = tuning => BattleRig.Rules(tuning)["battleDuration"] = 25,
            }
        );
        var midnight = new DateTimeOffset(bed.Clock.GetUtcNow().Date.AddDays(1), TimeSpan.Zero);
        // Leaves 35 seconds before midnight, in which the client must load and take its steps.
        bed.Skip(midnight - bed.Clock.GetUtcNow() - TimeSpan.FromSeconds(35));
        var client = bed.Join().Play($"until page MainMenu {steps}");
        var day = bed.Backend.Read(1).Today.Number;
        // Had midnight passed already, day would be the new day's number and the comparison with
        // day + 1 would mean nothing.
        Assert.True(bed.Clock.GetUtcNow() < midnight);

        // Ends 15 seconds after midnight, however much of the 35 seconds the steps have used.
        bed.Pass((midnight - bed.Clock.GetUtcNow()).TotalSeconds + 15);
        client.Play("go home battle 701 Team");
        var player = bed.Backend.Read(1);
        Assert.Equal(day + 1, player.Today.Number);
        Assert.Contains("/player/getDailyBonus", client.Web.Calls);
        Assert.Equal((player.Silver, player.Gold), client.Get(() => (ProfileInfo.Silver, ProfileInfo.Gold)));
    }
}
