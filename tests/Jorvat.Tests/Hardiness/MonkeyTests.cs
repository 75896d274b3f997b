/*
 * Lets random presses loose on a client, once in the hangar and once on a touch screen in a team
 * battle, then checks that the player can still get into a fight.
 */
using Jorvat.Playtest;
using Jorvat.Server;

namespace Jorvat.Tests.Hardiness;

/// <summary>The short form of "monkey 20000" in the hangar and "monkey 5000" in battle.</summary>
public sealed class MonkeyTests
{
    [Theory]
    [InlineData(PlayerPreset.Veteran, false, "en-US", "until page MainMenu monkey 1000")]
    [InlineData(PlayerPreset.Veteran, true, "ru-RU", "battle 702 Team monkey 300")]
    public void Random_presses_log_no_fault_and_leave_the_way_to_a_battle_open(
        PlayerPreset player,
        bool touch,
        string locale,
        string steps
    )
    {
        using var bed = new Testbed();
        var client = bed.Join(
            new()
            {
                Player = player,
                TouchScreen = touch,
                Locale = locale,
            }
        );
        // Going home and entering another battle fails if the presses left something in the way.
        client.Play($"{steps} go home battle 701 Team");
        Assert.True(client.Get(() => BattleController.PlayerInBattle));
    }
}
