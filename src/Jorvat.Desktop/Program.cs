/*
 * Defines the command line and turns it into a running game. Main hands the parsed values to Play,
 * which opens the server connection, changes the shared client settings and then runs the host,
 * whose result becomes the exit code. The start failures that Play catches go through
 * RefuseToStart and end with code 1.
 */
using System.CommandLine;
using System.CommandLine.Parsing;
using System.Text.Json;
using Jorvat.Engine.Hosting;
using Jorvat.Engine.Storage;
using Jorvat.Game.Data;
using Jorvat.Scenes;
using Jorvat.Server;

namespace Jorvat.Desktop;

static class Program
{
    static readonly (int Width, int Height) WindowSize = (1280, 720);

    // Not async: the window and all drawing must stay on the thread that started.
    static int Main(string[] args)
    {
        ErrorBox.Prepare();
        var data = new Option<string>("--data")
        {
            Description = "The folder for the player's files.",
            DefaultValueFactory = _ => DefaultDataFolder(),
        };
        var server = new Option<Uri?>("--server")
        {
            Description = "Plays on that server, and not on one inside the game.",
            HelpName = "HOST[:PORT]",
            CustomParser = ParseServer,
        };
        var verbose = new Option<bool>("--verbose") { Description = "Prints the whole log, and not only its errors." };
        var practice = new Option<bool>("--practice-networks")
        {
            Description = "Offers the server's practice network in place of the social networks.",
        };
        var link = new Option<string?>("--link")
        {
            Description = "Opens a page as a link from the practice network would, such as jorvat://bank.",
        };
        var command = new RootCommand("Jorvat, a tank game.") { data, server, practice, link, verbose };
        command.SetAction(given =>
        {
            // Set before Play, so that the opening of the connection already falls under the
            // chosen log level.
            if (given.GetValue(verbose))
                DesktopHost.PrintedFrom = LogKind.Info;
            return Play(
                given.GetRequiredValue(data),
                given.GetValue(server),
                given.GetValue(practice),
                given.GetValue(link)
            );
        });
        // Without a termination timeout the library leaves Ctrl+C to the platform's usual
        // handling, and without its exception handler an error that Play does not catch leaves
        // Main unhandled.
        return command
            .Parse(args)
            .Invoke(
                new InvocationConfiguration { ProcessTerminationTimeout = null, EnableDefaultExceptionHandler = false }
            );
    }

    static int Play(string dataFolder, Uri? server, bool practiceNetworks, string? link)
    {
        try
        {
            // Declared inside the try, so the connection has released the player's folder and any
            // embedded server before a catch block reports the failure.
            using var connection = ServerConnection.Open(
                dataFolder,
                server,
                new() { PracticeNetworks = practiceNetworks }
            );
            // Open has already chosen the servers in these same settings; both changes must be
            // made before the host runs.
            if (practiceNetworks)
                ClientSettings.Current.UsePracticeNetworks();
            if (link is not null)
                ClientSettings.Current.AppLink = link;
            return DesktopHost.Run(
                connection.PlayerFolder,
                WindowSize,
                () =>
                {
                    // The relay's transport and the solo player's server choice must be in place
                    // before the game begins.
                    connection.AttachRelay();
                    connection.SettleChoice();
                    Launch.Begin();
                },
                web: connection.CreateWebHandler()
            );
        }
        catch (SettingsDamagedException damage)
        {
            return RefuseToStart(ErrorBox.Text("SettingsDamaged", damage.Folder));
        }
        catch (Exception error) when (error is ServerStartException or IOException or UnauthorizedAccessException)
        {
            // Among these is the IOException that Open gives when the player's folder is in use or
            // cannot be written.
            return RefuseToStart(error.Message);
        }
        catch (JsonException error)
        {
            return RefuseToStart($"{ClientSettings.FileName} cannot be read: {error.Message}");
        }
    }

    static int RefuseToStart(string reason)
    {
        Console.Error.WriteLine(ErrorBox.Text("CannotStart", reason));
        return 1;
    }

    static Uri? ParseServer(ArgumentResult given)
    {
        var address = ServerConnection.ParseAddress(given.Tokens[0].Value);
        // The added error makes Invoke report it instead of running the action, so a mistyped
        // address never reaches Play as null, which would mean no server was named.
        if (address is null)
            given.AddError("--server takes HOST or HOST:PORT.");
        return address;
    }

    /// <summary>
    /// DoNotVerify returns the path even where the folder does not exist yet. Otherwise the result
    /// would be empty, and the data would land in a Jorvat folder under the working directory.
    /// </summary>
    static string DefaultDataFolder() =>
        Path.Combine(
            Environment.GetFolderPath(
                Environment.SpecialFolder.LocalApplicationData,
                Environment.SpecialFolderOption.DoNotVerify
            ),
            "Jorvat"
        );
}
