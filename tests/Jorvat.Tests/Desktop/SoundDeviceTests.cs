/*
 * Checks how the game follows a sound server that comes, goes or hangs. The game runs in a child
 * process that prints a line only when its state changes, so each ReadLine waits for the effect of
 * the step before it.
 */
using Jorvat.Playtest;

namespace Jorvat.Tests.Desktop;

public sealed class SoundDeviceTests
{
    [Fact]
    public void Sound_joins_the_game_when_its_server_answers_and_again_when_it_is_replaced_and_never_holds_up_the_end()
    {
        using var display = new VirtualDisplay();
        using var folder = new ScratchFolder();
        Directory.CreateDirectory(folder.Path);
        using var first = new SoundServer(folder.Path);
        // The server is stopped before the game starts, so its socket exists but nobody answers.
        first.Freeze();
        using var game = ChildProgram.Method(display.Name, TellWhatIsHeard, first.Address);
        Assert.Equal("silence", game.ReadLine());
        first.Thaw();
        Assert.Equal("sound", game.ReadLine());

        first.Kill();
        Assert.Equal("silence", game.ReadLine());
        // The new server uses the same socket path, so the address given to the game still holds.
        using var second = new SoundServer(folder.Path);
        Assert.Equal("sound", game.ReadLine());

        // This third silence makes the game quit while the server hangs, and the exit must not
        // wait for an answer.
        second.Freeze();
        Assert.Equal("silence", game.ReadLine());
        game.AssertEndsWell();
        Assert.Equal("", game.Errors);
    }

    [Fact]
    public void A_server_without_a_sound_card_leaves_the_game_silent_until_one_is_plugged_in()
    {
        using var display = new VirtualDisplay();
        using var folder = new ScratchFolder();
        Directory.CreateDirectory(folder.Path);
        using var server = new SoundServer(folder.Path, hasCard: false);
        using var game = ChildProgram.Method(display.Name, TellWhatIsHeard, server.Address);
        Assert.Equal("silence", game.ReadLine());
        // Two rounds add two silences to the one at the start, which makes the three that end the
        // game.
        for (var i = 0; i < 2; i++)
        {
            server.PlugIn();
            Assert.Equal("sound", game.ReadLine());
            server.Unplug();
            Assert.Equal("silence", game.ReadLine());
        }
        game.AssertEndsWell();
    }

    /// <summary>Prints each change, and quits in the third silence.</summary>
    static void TellWhatIsHeard()
    {
        var silences = 0;
        Narrator.Tell(
            () => Mixer.HasDevice ? "sound" : "silence",
            heard =>
            {
                if (heard == "silence" && ++silences == 3)
                    App.Quit();
            }
        );
    }
}
