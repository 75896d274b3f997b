/*
 * Reads the command line and runs the game in one of two ways, reporting success or failure
 * through the exit code. Main declares the options, gathers those that concern the client into
 * ClientOptions, and picks the way by the weather option. Play takes one client through the given
 * steps in a Testbed and stops at the first failure. Roam sends players through one Expedition per
 * seed and adds up their tallies and findings.
 */
using System.CommandLine;
using System.Diagnostics;
using Jorvat.Playtest.Weather;
using Jorvat.Server;

namespace Jorvat.Playtest;

/// <summary>Plays the real game by script, on a simulated clock.</summary>
static class Program
{
    static int Main(string[] arguments)
    {
        // Any other value is refused while parsing, before the action below runs.
        var player = new Option<string>("--player") { DefaultValueFactory = _ => "veteran" }.AcceptOnlyFromAmong(
            "new",
            "veteran"
        );
        var size = new Option<string>("--size") { HelpName = "WxH", DefaultValueFactory = _ => "1280x720" };
        var seed = new Option<int>("--seed") { DefaultValueFactory = _ => 1 };
        var locale = new Option<string>("--locale") { DefaultValueFactory = _ => "en-US" };
        var touch = new Option<bool>("--touch") { Description = "The device has a touch screen." };
        var chooser = new Option<bool>("--chooser") { Description = "Starts with no server chosen." };
        var practice = new Option<bool>("--practice-networks") { Description = "Opens the practice network." };
        var weather = new Option<double>("--weather")
        {
            HelpName = "MINUTES",
            Description = "Roams through bad weather for so long, in place of playing steps.",
        };
        var players = new Option<int>("--players") { DefaultValueFactory = _ => 1, Description = "How many roam." };
        var seeds = new Option<int>("--seeds")
        {
            DefaultValueFactory = _ => 1,
            Description = "How many seeds, one after another.",
        };
        var verbose = new Option<bool>("--verbose") { Description = "Prints the whole log." };
        var steps = new Argument<string[]>("STEP") { Description = string.Join(", ", Steps.All) };
        var command = new RootCommand("Plays Jorvat by script.")
        {
            player,
            size,
            seed,
            locale,
            touch,
            chooser,
            practice,
            weather,
            players,
            seeds,
            verbose,
            steps,
        };
        command.SetAction(given =>
        {
            // The text must split into exactly two whole numbers: 1280x720 passes, while 1280 or
            // 1280x720x2 ends with exit code 1 before a game is started.
            if (
                given.GetRequiredValue(size).Split('x') is not [var w, var h]
                || !int.TryParse(w, out var width)
                || !int.TryParse(h, out var height)
            )
                return Fail("A size is written as 1280x720.");
            var options = new ClientOptions
            {
                Player = given.GetValue(player) == "new" ? PlayerPreset.Newcomer : PlayerPreset.Veteran,
                Width = width,
                Height = height,
                Locale = given.GetRequiredValue(locale),
                TouchScreen = given.GetValue(touch),
                ChoosesServer = given.GetValue(chooser),
                PracticeNetworks = given.GetValue(practice),
                Verbose = given.GetValue(verbose),
            };
            // Without the weather option the value is 0, which leads to Play. Roaming ignores the
            // steps, and playing ignores the counts of seeds and players.
            return given.GetValue(weather) is > 0 and var minutes
                ? Roam(options, given.GetValue(seed), given.GetValue(seeds), given.GetValue(players), minutes)
                : Play(options, given.GetValue(seed), given.GetValue(steps) ?? []);
        });
        // What the action returns becomes the exit code of the process.
        return command.Parse(arguments).Invoke();
    }

    static int Play(ClientOptions options, int seed, string[] steps)
    {
        // Only a PlaytestException is turned into a short message and exit code 1. Other
        // exceptions leave this method, and the testbed is disposed either way.
        try
        {
            // The practice setting goes to the server here and to the client within the options,
            // so both sides agree on it.
            using var testbed = new Testbed(
                seed,
                server => server with { PracticeNetworks = options.PracticeNetworks }
            );
            testbed.Join(options).Play(steps).Quit();
            return 0;
        }
        catch (PlaytestException failure)
        {
            return Fail(failure.Message);
        }
    }

    static int Roam(ClientOptions options, int firstSeed, int seeds, int players, double minutes)
    {
        var total = new Tally();
        var findings = 0;
        // A first seed of 5 with 3 seeds plays 5, 6 and 7. Each gets an Expedition of its own,
        // which is disposed at the end of its round, after its figures have been read.
        for (var seed = firstSeed; seed < firstSeed + seeds; seed++)
        {
            using var expedition = new Expedition(seed, players, options);
            // Real time, unlike the minutes, which are handed to the expedition. The count starts
            // after the expedition is built.
            var started = Stopwatch.GetTimestamp();
            expedition.Play(minutes);
            options.Print(
                $"seed {seed} players {players} findings {expedition.Findings} {expedition.Tally.Summary} took {Stopwatch.GetElapsedTime(started).TotalSeconds:0} s"
            );
            total.Add(expedition.Tally);
            findings += expedition.Findings;
        }
        options.Print($"{total}\n{total.Summary} findings {findings}");
        // Findings do not stop the seeds that follow. They count only here, where a single one in
        // any seed makes the exit code 1.
        return findings == 0 ? 0 : 1;
    }

    /// <summary>
    /// Writes to the error stream, apart from regular output, and returns the exit code so that
    /// callers can fail in one statement.
    /// </summary>
    static int Fail(string message)
    {
        Console.Error.WriteLine(message);
        return 1;
    }
}
