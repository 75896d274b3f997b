/*
 * Holds the state that backend calls share and starts them. OnCreated must run before the static
 * members are used, since Instance throws until then; it also picks a server if none is chosen.
 * Callers make a request with CreateRequest or CreateQuery, fill its form and pass it to
 * StartAsyncRequest. While the request is being completed it reads SessionToken, raises RequestNum
 * and signs itself with computeHash.
 */
using System.Security.Cryptography;
using System.Text;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Backend;

/// <summary>The hub of all backend calls: the chosen server, the session, and the object that exchanges run on.</summary>
public sealed partial class Manager : Component
{
    public const string signatureHeader = "X-SIGNATURE";

    static Manager? instance;

    /// <summary>The regions that the settings give a host.</summary>
    readonly List<Server> servers =
    [
        .. ClientSettings
            .Current.Servers.Where(entry => entry.Value.Host.Length > 0)
            .OrderBy(entry => entry.Key)
            .Select(entry => new Server(entry.Key, entry.Value.Protocol, entry.Value.Host, RelayPostfixOf(entry.Key))),
    ];

    /// <summary>
    /// Null until Region is set or OnCreated finds a server. Meanwhile Protocol, Server and
    /// RelayPostfix are empty, and CurrentServer is no usable address.
    /// </summary>
    Server? chosen;

    public static Manager Instance =>
        instance ?? throw new InvalidOperationException("The backend hub has not been created.");
    public static BattleServer BattleServer => Instance.SceneObject.Require<BattleServer>();

    public static string Protocol => Instance.chosen?.protocol ?? "";

    /// <summary>The chosen server's host.</summary>
    public static string Server => Instance.chosen?.domain ?? "";
    public static string RelayPostfix => Instance.chosen?.RelayPostfix ?? "";
    public static string CurrentServer => $"{Protocol}://{Server}";
    /// <summary>
    /// The setter also hands the token to Multiplayer, so both change together. While it is empty,
    /// requests carry no "token" field.
    /// </summary>
    public static string SessionToken
    {
        get;
        set => Multiplayer.SessionToken = field = value;
    } = "";
    /// <summary>
    /// Raised before use, so after 0 the next request is number 1.
    /// </summary>
    public static int RequestNum { get; set; }

    /// <summary>
    /// Reads as Europe while nothing is chosen. Setting a region without a host throws before the
    /// assignment, so the earlier choice stays.
    /// </summary>
    public WorldRegion Region
    {
        get => chosen?.region ?? WorldRegion.Europe;
        set =>
            chosen =
                servers.Find(server => server.region == value)
                ?? throw new ArgumentException($"There is no server for {value}.", nameof(value));
    }

    public List<Server> GetAvailableServers() =>
        servers.FindAll(server => server.region != WorldRegion.Debug || App.IsDevelopmentBuild);

    /// <summary>
    /// The address is put together here, so a later change of Region does not redirect a request
    /// that already exists.
    /// </summary>
    public Request CreateRequest(string path) => new(CurrentServer + path, GameData.GameCentre);

    /// <summary>For what only reads.</summary>
    public Request CreateQuery(string path) => new(CurrentServer + path, GameData.GameCentre) { IsQuery = true };

    /// <summary>Sends a request from the hub's object, so that it outlives the scene that asked.</summary>
    public static void StartAsyncRequest(
        Request request,
        Request.WWWResultCallback? success = null,
        Request.WWWResultCallback? failure = null
    ) => Instance.StartRoutine(request.Call(success, failure));

    /// <summary>
    /// Gives 128 lowercase hex digits. Requests are signed and answers checked with it, so a change
    /// must match what the backend computes.
    /// </summary>
    public static string computeHash(string data) =>
        Convert.ToHexStringLower(SHA512.HashData(Encoding.UTF8.GetBytes(data)));

    public static string LocalizeServerErrCode(Error code) => LocalizeServerErrCode((int)code);

    public static string LocalizeServerErrCode(int code)
    {
        // Texts may not be loaded when an early call fails, hence the plain wording. Later a code
        // without a text of its own, say 7 without "serverErrCode_7", falls back to the general
        // message.
        if (!Localizer.Loaded)
            return $"Error {code}";
        var key = $"serverErrCode_{code}";
        return Localizer.ContainsKey(key) ? Localizer.GetText(key) : Localizer.GetText("ApplicationError", code);
    }

    public static WebCall GetEngineWebRequestGetTexture(string url) => EngineWebRequestWrapper.GetTextureRequest(url);

    public Task OnServersCheck() => StartRoutine(DomainChecker.CheckDomains(GameData.CurInterface)).AsTask();

    protected override void OnCreated()
    {
        if (!this.BecomeSole(ref instance))
            return;
        SceneObject.GetOrAdd<BattleServer>();
        // With nothing chosen, Region reads as Europe, so this looks for the European server and
        // leaves null if the settings have none. A region set earlier is kept.
        chosen ??= servers.Find(server => server.region == Region);
    }

    static string RelayPostfixOf(WorldRegion region) =>
        region switch
        {
            WorldRegion.Debug => "d",
            WorldRegion.Asia => "a",
            _ => "e",
        };
}
