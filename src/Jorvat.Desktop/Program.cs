using System.CommandLine;
using Jorvat.Scenes;

namespace Jorvat.Desktop;

static class Program
{
    static readonly (int Width, int Height) WindowSize = (1280, 720);

    // Not async: the window and all drawing must stay on the thread that started.
    static int Main(string[] args)
    {
        var data = new Option<string>("--data")
        {
            Description = "The folder for the player's files.",
            DefaultValueFactory = _ => DefaultDataFolder(),
        };
        var command = new RootCommand("Jorvat, a tank game.") { data };
        command.SetAction(given => DesktopHost.Run(given.GetRequiredValue(data), WindowSize, Catalogue.Register));
        return command.Parse(args).Invoke(new InvocationConfiguration { ProcessTerminationTimeout = null });
    }

    static string DefaultDataFolder() =>
        Path.Combine(
            Environment.GetFolderPath(
                Environment.SpecialFolder.LocalApplicationData,
                Environment.SpecialFolderOption.DoNotVerify
            ),
            "Jorvat"
        );
}
