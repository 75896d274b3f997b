/*
 * Sets up new players for the onboarding tests and reads back what happened to them. Bed opens a
 * server with short battles, Enlist joins a newcomer and records his tutorial signals, and
 * EnlistAt goes on from there by killing the game, editing the saved player and starting again.
 * Signals and TakeTrail tell the client's side, while FirstOpenTutorial reads the saved flags in
 * ascending order and gives null when none is open.
 */
using System.Runtime.CompilerServices;
using Jorvat.Game.Onboarding;
using Jorvat.Game.Signals;
using Jorvat.Playtest;
using Jorvat.Server;
using Jorvat.Server.Players;

namespace Jorvat.Tests.Onboarding;

/// <summary>A new player on a server with short battles, and what he was asked and reported.</summary>
static class Rookie
{
    const int Id = 1;

    /// <summary>
    /// One list for each client. Keys are held weakly, so a client that is no longer used can be
    /// collected together with its list.
    /// </summary>
    static readonly ConditionalWeakTable<GameClient, List<string>> Heard = [];

    public static Testbed Bed(int battleSeconds = 15) =>
        new(server: settings =>
            settings with
            {
                EditTuning = tuning => tuning["options"]!["GameData"]!["battleDuration"] = battleSeconds,
            }
        );

    public static GameClient Enlist(this Testbed bed, bool touch = false)
    {
        var player = bed.Join(new() { Player = PlayerPreset.Newcomer, TouchScreen = touch });
        var heard = Heard.GetOrCreateValue(player);
        player.Do(() =>
        {
            var bus = SignalManager.Bus;
            bus.Subscribe<BattleTutorialStepCompletedSignal>(done => heard.Add($"lesson{done.TutorialId}"));
            bus.Subscribe<BattleTutorialSkippedSignal>(() => heard.Add("skipped"));
            bus.Subscribe<EnterNickNameTutorialCompletedSignal>(done =>
                heard.Add(done.NickNameEntered ? "named" : "later")
            );
            bus.Subscribe<HangarTutorialStepCompletedSignal>(done => heard.Add($"next{done.TutorialId}"));
        });
        return player;
    }

    /// <summary>One who has done the tutorials before this one, and is on the main menu.</summary>
    public static GameClient EnlistAt(this Testbed bed, Tutorials due, Action<PlayerState>? prepare = null)
    {
        // Playing up to the agreement gives the server a player to edit, and the game is down
        // while the edit is made.
        var player = bed.Enlist().Play("follow Agreement");
        player.Kill();
        bed.Backend.Edit(
            Id,
            state =>
            {
                state.AcceptedAgreement = state.Today.BonusTaken = true;
                // With buyCamouflage due, vehicleUpgrade becomes true while buyCamouflage and
                // buyVehicle become false.
                foreach (var tutorial in Enum.GetValues<Tutorials>())
                    state.ClientData["CompletedTutorials"]![$"{tutorial}"] = tutorial < due;
                // Comes after the flags, so a caller can overwrite them, and before the award is
                // set, because it may change the experience.
                prepare?.Invoke(state);
                state.LastLevelUpAward = state.Level;
            }
        );
        return player.Restart();
    }

    public static string Signals(this GameClient player) => string.Join(' ', Heard.GetOrCreateValue(player));

    /// <summary>The cues followed since the last call, without the pages and windows that came between them.</summary>
    public static string TakeTrail(this GameClient player) =>
        player.Get(() =>
        {
            // Buttons and messages begin with a small letter, so btnBuy stays and DailyBonus drops
            // out; three other cues are kept by name. The text is complete before the trail is
            // cleared.
            var trail = string.Join(
                ' ',
                Newcomer.Trail.Where(cue =>
                    char.IsLower(cue[0]) || cue is Newcomer.Agreement or Newcomer.Battle or Newcomer.Results
                )
            );
            Newcomer.Trail.Clear();
            return trail;
        });

    /// <summary>As the server has it.</summary>
    public static Tutorials? FirstOpenTutorial(this Testbed bed) =>
        Enum.GetValues<Tutorials>()
            .Cast<Tutorials?>()
            .FirstOrDefault(tutorial => !(bool)bed.Backend.Read(Id).ClientData["CompletedTutorials"]![$"{tutorial}"]!);
}
