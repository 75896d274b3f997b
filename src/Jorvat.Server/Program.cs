/*
 * Turns command-line options into ServerSettings and runs one server until the process is told to
 * stop. Main declares the options and leaves it to System.CommandLine to parse and check them,
 * then to call Serve with a token that is cancelled on termination. What Serve returns becomes the
 * exit code: 0 after a stop, 1 when the server could not start.
 */
using System.CommandLine;
using System.Net;
using Jorvat.Server.Hosting;

namespace Jorvat.Server;

/// <summary>The stand-alone server's command line.</summary>
static class Program
{
    static Task<int> Main(string[] args)
    {
        var data = new Option<string>("--data")
        {
            Description = "Folder of the database, the outbox and changed tuning files",
            HelpName = "DIR",
            DefaultValueFactory = _ => "jorvat-server",
        };
        var listen = new Option<string>("--listen")
        {
            Description = "Address to listen on; 0.0.0.0 lets other computers in",
            HelpName = "ADDRESS",
            DefaultValueFactory = _ => "127.0.0.1",
        };
        // Validators run before the action, so IPAddress.Parse below meets only text that TryParse
        // has accepted. A host name such as localhost is refused.
        listen.Validators.Add(result =>
        {
            if (!IPAddress.TryParse(result.GetValueOrDefault<string>(), out _))
                result.AddError("--listen takes an IP address.");
        });
        var port = PortOption("--port", "TCP port of the backend", ServerSettings.DefaultPort);
        var relayPort = PortOption("--relay-port", "UDP port of the relay", ServerSettings.DefaultRelayPort);
        var practice = new Option<bool>("--practice-networks")
        {
            Description = "Opens the practice network, which stands in for the social networks",
        };

        var command = new RootCommand("The Jorvat server: players, shops and battle rooms.")
        {
            data,
            listen,
            port,
            relayPort,
            practice,
        };
        command.SetAction(
            (line, stop) =>
                Serve(
                    new ServerSettings
                    {
                        DataFolder = line.GetRequiredValue(data),
                        Listen = IPAddress.Parse(line.GetRequiredValue(listen)),
                        Port = line.GetValue(port),
                        RelayPort = line.GetValue(relayPort),
                        PracticeNetworks = line.GetValue(practice),
                        Log = new BackgroundLog(Console.Error).Write,
                        SigningKey = Environment.GetEnvironmentVariable(ServerSettings.SigningKeyVariable)
                            is { Length: > 0 } key
                            ? key
                            : ServerSettings.DefaultSigningKey,
                    },
                    stop
                )
        );
        // On Ctrl+C or a termination signal the token is cancelled, and Serve then has five
        // seconds to dispose of the server before the process ends without it.
        return command.Parse(args).InvokeAsync(new() { ProcessTerminationTimeout = TimeSpan.FromSeconds(5) });
    }

    /// <summary>
    /// The type ushort keeps a port within 0 to 65535; anything else is a parse error, and the
    /// server is not started.
    /// </summary>
    static Option<ushort> PortOption(string name, string description, ushort standard) =>
        new(name)
        {
            Description = description + "; 0 takes a free one",
            HelpName = "N",
            DefaultValueFactory = _ => standard,
        };

    static async Task<int> Serve(ServerSettings settings, CancellationToken stop)
    {
        try
        {
            using var server = JorvatServer.Start(settings);
            // Both come from the running server and not from the settings, where port 0 does not
            // tell which one was taken.
            Console.WriteLine($"Listening on {server.Address} with the relay on UDP port {server.RelayPort}.");
            // Cancellation is the normal way out. SuppressThrowing ends the wait without an
            // exception, so 0 is returned and the server is disposed of on the way.
            await Task.Delay(Timeout.Infinite, stop).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            return 0;
        }
        catch (ServerStartException error)
        {
            Console.Error.WriteLine(error.Message);
            return 1;
        }
    }
}
