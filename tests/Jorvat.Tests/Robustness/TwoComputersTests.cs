/*
 * Plays one profile on two clients at once and checks that the first one's battle still counts and
 * is paid. The second client takes over the first one's device id before it starts to play, which
 * makes both the same player. Then the kills are reported, it is checked who is still in a room,
 * and the first battle is ended.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Playtest;

namespace Jorvat.Tests.Robustness;

public sealed class TwoComputersTests
{
    [Theory]
    [InlineData("until page MainMenu", false)]
    [InlineData("battle 702 Team", true)]
    // Of two games in one room the later one leaves.
    [InlineData("battle 701 Team", false)]
    public void Whatever_a_player_does_on_another_computer_his_battle_goes_on_and_is_paid(string steps, bool bothFight)
    {
        using var bed = new Testbed();
        var first = bed.Join().Play("battle 701 Team");
        var device = first.Get(() => SettingsStore.GetText(ProfileInfo.DeviceGuidKey));
        var second = bed.Join();
        // Has to come before the second client's first steps, since it decides which player that
        // client becomes.
        second.Do(() => SettingsStore.SetText($"GUID_{WorldRegion.Europe}", device));
        second.ExpectedFaults.Add("The connection to the relay was lost");
        second.Play($"{steps} wait 5");

        Report(first);
        if (bothFight)
            Report(second);
        Assert.Equal((true, bothFight), (IsFighting(first), IsFighting(second)));

        // Read after everything the second client did, so the rise below comes from the end of the
        // first battle.
        var silver = bed.Backend.Read(1).Silver;
        first.Do(() => Manager.BattleServer.EndBattle("FailureDisconnect"));
        first.Until(() => !Manager.BattleServer.IsWaitingForBattleEnd);
        // Just the one kill that the first client reported itself; the second one's does not mix
        // in.
        Assert.Equal(1, first.Get(() => Manager.BattleServer.result.frags));
        Assert.True(bed.Backend.Read(1).Silver > silver);

        static void Report(GameClient client)
        {
            client.Do(() => Manager.BattleServer.Kill(victimId: -901, experience: 50));
            client.Play("wait 25");
        }

        static bool IsFighting(GameClient client) => client.Get(() => Multiplayer.InRoom);
    }
}
