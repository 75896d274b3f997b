/*
 * Kills a client at chosen moments, restarts it on the same backend and checks that the player's
 * account and battle carry on. Each test plays steps, goes through KillAfter, and at the end lets
 * the client start up fully before comparing what it shows with what the backend has stored.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Playtest;
using Jorvat.Server;

namespace Jorvat.Tests.Robustness;

/// <summary>One player is killed again and again, each time a little further on.</summary>
public sealed class KilledClientTests
{
    [Fact]
    public void From_the_very_first_start_on_a_newcomer_comes_back_as_himself()
    {
        using var bed = new Testbed();
        var client = bed.Join(new() { Player = PlayerPreset.Newcomer, ChoosesServer = true });
        string[] moments =
        [
            "wait 0",
            "wait 2 click btnServer_Europe wait 2",
            "until scene Hangar",
            "follow Agreement click btnAccept",
            "until scene scnb wait 3",
        ];
        foreach (var steps in moments)
            KillAfter(client, steps);

        client.Play("until scene scnb");
        // Still profile 1, so none of the restarts made him a second account.
        Assert.Equal((1, true), client.Get(() => (ProfileInfo.profileId, ProfileInfo.EULA)));
    }

    [Fact]
    public void A_veteran_keeps_his_money_and_finds_the_next_battle()
    {
        using var bed = new Testbed();
        var client = bed.Join();
        string[] moments =
        [
            "until GameData.ServerDataReceived",
            "go home click btnArmory wait 1 click btnBuy",
            "go home battle 701 Team",
            "go home battle 701 Team hold Escape 0.1 click btnExitToHangar until scene Loading",
        ];
        foreach (var steps in moments)
            KillAfter(client, steps);

        client.Play("go home");
        var stored = bed.Backend.Read(1);
        Assert.Equal((1, stored.Silver), client.Get(() => (ProfileInfo.profileId, ProfileInfo.Silver)));
        // Two of the moments enter a battle, so a second id means that the one cut short did not
        // block the next.
        Assert.Equal(2, stored.Battle!.Id);
    }

    [Fact]
    public void A_kill_and_a_way_that_were_not_yet_reported_count_at_the_next_start()
    {
        using var bed = new Testbed();
        var client = bed.Join().Play("battle 701 Team");
        client.Do(() => Manager.BattleServer.Kill(victimId: -901, experience: 50));
        KillAfter(client, "hold W 2 wait 7");
        // The backend does not know of the kill yet, so the count of 1 below can only have been
        // reported after the restart.
        Assert.Equal(0, bed.Backend.Read(1).Battle!.Frags);

        client.Play("go home");
        var stored = bed.Backend.Read(1);
        Assert.Equal((1, false), (stored.Battle!.Frags, stored.Battle.Outcome!.IsProperBattleEnd));
        Assert.True(stored.Battle.Counters.Odometer > 0);
        Assert.Equal(stored.Silver, client.Get(() => ProfileInfo.Silver));
    }

    /// <summary>
    /// Restart only brings the client up again; the next steps wait or go home from there, wherever
    /// the last ones ended.
    /// </summary>
    static void KillAfter(GameClient client, string steps)
    {
        client.Play(steps).Kill();
        client.Restart();
    }
}
