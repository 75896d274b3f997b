/*
 * Presses at random through the monkey command, and checks at two delicate moments of loading that
 * nothing can be pressed. The random runs differ in player, input, locale and starting place, and
 * each must still find its way home and into a battle. The loading tests count what ScreenReport
 * finds pressable while the hangar has only just appeared.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Server;

namespace Jorvat.Tests.Robustness;

/// <summary>The short form of "monkey 20000" in the hangar and "monkey 5000" in battle.</summary>
public sealed class MonkeyTests
{
    [Theory]
    [InlineData(PlayerPreset.Newcomer, false, "en-US", "wait 7 monkey 1000")]
    [InlineData(PlayerPreset.Veteran, false, "en-US", "until page MainMenu monkey 600")]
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
        // The way home and the battle are part of the test: a monkey that leaves the game stuck on
        // some page fails here.
        client.Play($"{steps} go home battle 701 Team");
        Assert.True(client.Get(() => BattleController.PlayerInBattle));
    }

    [Fact]
    public void Neither_a_press_nor_the_back_key_gets_through_the_splash_of_a_tall_window()
    {
        using var bed = new Testbed();
        var client = bed.Join(new() { Width = 960, Height = 720 }).Play("until scene Hangar wait 0.1 hold Escape 0");
        // The splash must still be up, or a count of zero would say nothing about what it covers.
        Assert.Equal((true, 0), client.Get(() => (KorvixSplashScreen.IsShowed, ScreenReport.Pressables().Count)));
    }

    [Fact]
    public void A_message_while_loading_does_not_lay_the_unfinished_hangar_bare()
    {
        using var bed = new Testbed();
        var client = bed.Join().Play("wait 1");
        client.Do(() => MessageBox.Show(MessageBox.Type.Info, "A late answer"));
        // The box is closed while loading still goes on, so only the state after it, in the new
        // hangar, is judged.
        client.Play("click btnOk until scene Hangar wait 0.1");
        Assert.Equal(0, client.Get(() => ScreenReport.Pressables().Count));
    }
}
