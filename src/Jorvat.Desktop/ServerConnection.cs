using Jorvat.Engine.Routines;
using Jorvat.Engine.Storage;
using Jorvat.Engine.Web;
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Foundation;
using Jorvat.Game.Platform;
using Jorvat.Relay.Transports;
using Jorvat.Server;
using RegionServer = Jorvat.Game.Backend.Server;

namespace Jorvat.Desktop;

/// <summary>Points the game at its server: the one that was asked for, those of the settings, or one inside this process.</summary>
public sealed class ServerConnection : IDisposable
{
    readonly FolderClaim claim;
    EmbeddedServer? embedded;

    ServerConnection(string playerFolder)
    {
        PlayerFolder = playerFolder;
        ErrorBox.PlayerFolder = playerFolder;
        claim = FolderClaim.Take(playerFolder);
        Precompiler.ReplayLastStart(playerFolder);
    }

    /// <summary>Each server has a folder of its own, since an account on one means nothing to another.</summary>
    public string PlayerFolder { get; }

    /// <summary>None when the server is elsewhere.</summary>
    public GameBackend? EmbeddedBackend => embedded?.Started.Backend;

    /// <summary>Reads "HOST", "HOST:PORT" or either after "https://".</summary>
    public static Uri? ParseAddress(string text)
    {
        var hasProtocol = text.Contains("://");
        if (
            !WebCall.TryParseAddress(hasProtocol ? text : $"http://{text}", out var address)
            || address is not { PathAndQuery: "/", UserInfo: "" }
        )
            return null;
        var hasPort = text.LastIndexOf(':') > text.LastIndexOf(']');
        return hasProtocol || hasPort ? address : new UriBuilder(address) { Port = ServerSettings.DefaultPort }.Uri;
    }

    /// <param name="embeddedSettings">What the embedded server starts from, if not from the defaults.</param>
    /// <exception cref="IOException">The player's folder is in use or takes no writing.</exception>
    public static ServerConnection Open(string dataFolder, Uri? server, ServerSettings? embeddedSettings = null)
    {
        var settings = ClientSettings.Current;
        if (server is not null)
        {
            settings.UseServer(server.Authority, server.Scheme);
            return new(Path.Combine(dataFolder, $"{server.IdnHost.Replace(':', '-')}_{server.Port}"));
        }
        if (settings.Servers.Values.Any(IsElsewhere))
            return new(Path.Combine(dataFolder, "regions"));

        var local = new ServerConnection(Path.Combine(dataFolder, "local"));
        var serverSettings = (embeddedSettings ?? new()) with
        {
            DataFolder = Path.Combine(local.PlayerFolder, "server"),
            SigningKey = settings.SigningKey,
            Clock = new WakefulClock(),
        };
        local.embedded = new(serverSettings);
        settings.UseServer(local.embedded.Address.Authority);
        settings.IsSolo = true;
        settings.SoloOutbox = serverSettings.OutboxFolder!;
        return local;
    }

    public HttpMessageHandler CreateWebHandler() =>
        embedded is null ? new WebHandler() : new EmbeddedWebHandler(embedded);

    /// <summary>Leads the game's relay connections to the host of whichever server the player chooses.</summary>
    /// <exception cref="ServerStartException">The embedded server could not start.</exception>
    public void AttachRelay()
    {
        var embeddedPort = embedded?.Started.RelayPort;
        RegionServer.RelayTransport = LinkToRelay;
        Multiplayer.Transport = () => LinkToRelay(ServerChooser.CurrentServer!);
        // Not at the choice: a stored server may be out of reach then, and answer only after the retry question.
        Dispatcher.Subscribe(
            EventId.ServerDataReceived,
            (_, _) => ServerChooser.CurrentServer?.ObtainRegionCode().Forget()
        );

        UdpLink LinkToRelay(RegionServer server) =>
            new(new Uri(server.Url).IdnHost, embeddedPort ?? server.RelayPort ?? ServerSettings.DefaultRelayPort)
            {
                IsWithinProcess = embeddedPort is not null,
            };
    }

    /// <summary>In solo play there is one server only, so the game need not ask for it.</summary>
    public void SettleChoice()
    {
        if (embedded is not null)
            SettingsStore.SetInt(ServerChooser.PREFS_KEY, (int)ClientSettings.Current.Servers.Keys.Single());
    }

    public void Dispose()
    {
        embedded?.Dispose();
        claim.Dispose();
    }

    static bool IsElsewhere(ServerAddress address) => ParseAddress(address.Host) is { IsLoopback: false };
}
