using System.Net;
using Jorvat.Relay.Hub;
using Jorvat.Relay.Wire;
using Jorvat.Server.Calls;
using Jorvat.Server.Hosting;
using Jorvat.Server.Pages;
using Jorvat.Server.Platoons;
using Jorvat.Server.Players;
using Jorvat.Server.Practice;
using Jorvat.Server.Scores;
using Jorvat.Server.Storage;
using Jorvat.Server.Tuning;
using Jorvat.Server.Wire;

namespace Jorvat.Server;

/// <summary>The backend without its transport: takes a request, runs it as one transaction, and returns the answer.</summary>
public sealed class GameBackend : IDisposable
{
    /// <summary>The largest request body, in bytes.</summary>
    public const int MaxBody = 256 * 1024;

    readonly Random random;
    readonly FailureLog failures;
    long revision;

    public GameBackend(ServerSettings settings)
    {
        settings = settings with { Clock = new GameClock(settings.Clock) };
        Settings = settings;
        NewPlayers = settings.NewPlayers;
        failures = new(settings.Log, settings.Clock);
        random = settings.Seed is { } seed ? new Random(seed) : new Random();
        Tuning = TuningFiles.Load(settings);
        var squads = Tuning.Options.Platoons;
        Platoons = new(settings.Clock, TimeSpan.FromSeconds(squads?.Lifetime ?? 0), squads?.MaxPlayers ?? 0);
        Database = Database.Open(settings.DataFolder);
        Tournament = new Tournament(Database, Tuning, Now);
        Outbox = new Outbox(settings.OutboxFolder, Database);
    }

    public PlayerPreset NewPlayers { get; set; }

    internal ServerSettings Settings { get; }
    internal GameTuning Tuning { get; }
    internal Database Database { get; }
    internal Tournament Tournament { get; }
    internal Outbox Outbox { get; }
    internal PlatoonRegister Platoons { get; }

    /// <summary>From which the pages make the keys of their forms.</summary>
    internal string FormSecret { get; } = Secrets.Create();

    /// <summary>Of all clients together, since a report needs no player.</summary>
    internal Allowance ClientReports { get; } = new();

    internal HomeAllowances HomeAllowances { get; } = new();
    internal Passwords Passwords { get; set; } = new();
    internal int RelayPort { get; set; }
    internal Moment Now => new(Settings.Clock.GetUtcNow());

    /// <summary>A way in for an <see cref="HttpClient"/> of this process, which answers before the call returns.</summary>
    /// <param name="address">Where its players seem to come from.</param>
    public HttpMessageHandler CreateHandler(IPAddress? address = null) =>
        new InProcessHandler(this, address ?? IPAddress.Loopback);

    /// <summary>For the relay beside this backend. A squad's members look for their captain, and nobody else for anybody.</summary>
    public HubSettings RelayRules =>
        new(IsSessionOf)
        {
            Region = Settings.RegionCode,
            MayEnter = MayEnterRoom,
            MayFind = Platoons.AreMates,
        };

    /// <summary>Whether the pass is for a session of that player. The relay admits nobody else.</summary>
    /// <remarks>An id has one spelling, or "07" and "+7" would each get a user's share of connections.</remarks>
    public bool IsSessionOf(string userId, string pass) =>
        int.TryParse(userId, out var id)
        && userId == $"{id}"
        // An older game shows the session's token itself.
        && Database.Admits(id, Secrets.IsWellFormed(pass) ? RelayProtocol.PassFor(pass) : pass);

    /// <summary>Whether the relay may let a user into a room. It takes no lock.</summary>
    public bool MayEnterRoom(string userId, string roomName) => Platoons.Admits(userId, roomName);

    /// <summary>A copy of a player as stored by the last call.</summary>
    public PlayerState Read(int playerId) => Database.Transact(() => Database.LoadPlayer(playerId));

    /// <summary>Changes a player. A running client gets the new profile with its next save.</summary>
    public void Edit(int playerId, Action<PlayerState> change)
    {
        Tournament.CloseFinishedWeek(Now);
        Database.Transact(() =>
        {
            var player = Database.LoadPlayer(playerId);
            Upkeep.CatchUp(player, Tuning, Now, random);
            change(player);
            player.ClientCopyIsStale = true;
            Database.SavePlayer(player);
        });
    }

    public void Dispose() => Database.Dispose();

    /// <summary>Inside a transaction. The clock's part in it makes it go on growing after a restart.</summary>
    internal long NextRevision() => revision = Math.Max(revision + 1, (long)(Now.Stamp * 1000));

    internal int MaxBodyOf(string path) =>
        Settings.PracticeNetworks && PictureUploads.IsUpload(path) ? PictureUploads.MaxBody : MaxBody;

    /// <summary>Answers on the caller's thread.</summary>
    internal WireAnswer Answer(WireRequest request)
    {
        Outcome outcome = Begin(request);
        while (outcome is PieceOfWork work)
            outcome = Do(work, request);
        return (WireAnswer)outcome;
    }

    internal PieceOfWork Begin(WireRequest request) => new(Lane.Calls, () => Serve(request));

    internal Outcome Do(PieceOfWork work, WireRequest request)
    {
        try
        {
            return work.Run();
        }
        catch (Exception error) when (Database.IsOutOfOrder(error))
        {
            // To the client this is an outage: it tells the player and keeps what it has to send.
            failures.Write(kind: "outage", $"The data folder cannot be used: {error.Message}");
            return WireAnswer.Rejected(HttpStatusCode.ServiceUnavailable, ErrorCode.ServerError);
        }
        catch (Exception error)
        {
            failures.Write($"{request.Path.ReplaceLineEndings(" ")} failed", error);
            return WireAnswer.Rejected(HttpStatusCode.InternalServerError, ErrorCode.ServerError);
        }
    }

    Outcome Serve(WireRequest request)
    {
        if (request.Body.Count > MaxBodyOf(request.Path))
            return WireAnswer.Rejected(HttpStatusCode.RequestEntityTooLarge);
        Tournament.CloseFinishedWeek(Now);
        if (request.Method == "POST" && Routes.Find(request.Path) is { } route)
            return Signatures.IsSigned(request, Settings.SigningKey)
                ? new SignedCall(this, random, route, request).Run()
                : WireAnswer.Rejected(HttpStatusCode.Forbidden);
        return ServePage(request);
    }

    WireAnswer ServePage(WireRequest request)
    {
        if (request.Path == "/options/relay")
            return WireAnswer.Json(new { Region = Settings.RegionCode, RelayPort });
        if (VisitCookie.Exchange(this, request) is { } admission)
            return admission;
        if (Settings.PracticeNetworks && new PracticeSite(this, request).Answer() is { } practice)
            return practice;
        return new WebSite(this).Answer(request);
    }
}
