using System.Text.RegularExpressions;
using Jorvat.Server.Players;
using Jorvat.Server.Storage;

namespace Jorvat.Server.Clans;

/// <summary>
/// What one player may do with clans. Each act returns what stands in its way, and then has changed nothing. An act that
/// is repeated, since its answer was lost or its page is loaded again, succeeds and changes nothing either.
/// </summary>
sealed partial class ClanOffice(GameBackend backend, PlayerState player)
{
    public const int MinName = 3;
    public const int MaxName = 16;
    public const int MaxSlogan = 60;

    readonly Database database = backend.Database;

    public int MinLevel => backend.Tuning.Options.GameData.AccountManagementMinLevel;
    public int MaxMembers => backend.Tuning.Options.ClanSettings.MaxMembers;

    /// <summary>What keeps the player from founding or joining any clan.</summary>
    public ClanObstacle? ObstacleToAnyClan =>
        database.ClanIdOf(player.Id) != null ? ClanObstacle.AlreadyInClan
        : player.Level < MinLevel ? ClanObstacle.LevelTooLow
        : null;

    /// <summary>A name is part of its page's address, so it holds no slash and no percent sign.</summary>
    [GeneratedRegex($@"^{Letters.Visible}(?:{Letters.Visible}|[ _.'!-])*\z")]
    private static partial Regex NameLetters { get; }

    public ClanObstacle? Found(string name, string slogan, string emblem)
    {
        name = Tidy(name);
        slogan = Tidy(slogan);
        if (Leads(database.ClanOf(player.Id), name))
            return null;
        if (ObstacleToAnyClan is { } obstacle)
            return obstacle;
        if (name.Length is < MinName or > MaxName || !NameLetters.IsMatch(name))
            return ClanObstacle.InvalidName;
        if (slogan.Length > MaxSlogan || slogan.Any(char.IsControl))
            return ClanObstacle.InvalidSlogan;
        if (!ClanEmblems.Names.Contains(emblem))
            return ClanObstacle.NotAllowed;
        if (database.FindClan(name) != null)
            return ClanObstacle.NameTaken;

        database.AddMember(database.AddClan(name, slogan, emblem), player.Id);
        OutdateProfileOf(player.Id);
        return null;
    }

    public ClanObstacle? ObstacleToJoining(ClanRecord clan) =>
        ObstacleToAnyClan
        ?? (
            clan.MembersCount >= MaxMembers ? ClanObstacle.ClanIsFull
            : SecondsToWait(clan.Id) > 0 ? ClanObstacle.RejectedLately
            : null
        );

    /// <summary>Until a player whom the clan has turned down may apply again.</summary>
    public long SecondsToWait(int clan) =>
        database.FindClanRequest(clan, player.Id) is { IsRejected: true } request ? SecondsLeft(request) : 0;

    /// <summary>Those whom the player's clan has turned down lately. A member may still change his mind.</summary>
    public List<ClanRequest> TurnedDown =>
        database.ClanIdOf(player.Id) is { } clan ? database.RejectedClanRequests(clan).FindAll(MayStillBeApproved) : [];

    public bool HasAppliedTo(int clan) => database.FindClanRequest(clan, player.Id) is { IsRejected: false };

    public ClanObstacle? Apply(int clanId)
    {
        if (database.FindClan(clanId) is not { } clan)
            return ClanObstacle.NoSuchClan;
        if (database.ClanIdOf(player.Id) == clanId)
            return null;
        if (ObstacleToJoining(clan) is { } obstacle)
            return obstacle;
        if (!HasAppliedTo(clanId))
            database.AddClanRequest(clanId, player.Id, backend.Now);
        OutdateProfileOf(player.Id);
        return null;
    }

    /// <summary>Any member may answer an application, and take in whom the clan has just turned down by mistake.</summary>
    public ClanObstacle? Approve(int requestId)
    {
        if (RequestToOwnClan(requestId) is not { } request)
            return ClanObstacle.NotAllowed;
        if (database.ClanIdOf(request.Player) == request.Clan)
            return null;
        if (request.IsRejected && !MayStillBeApproved(request))
            return ClanObstacle.NotAllowed;
        if (database.MembersOf(request.Clan).Count >= MaxMembers)
            return ClanObstacle.ClanIsFull;
        database.AddMember(request.Clan, request.Player);
        OutdateProfileOf(request.Player);
        return null;
    }

    public ClanObstacle? Reject(int requestId)
    {
        if (RequestToOwnClan(requestId) is not { } request || database.ClanIdOf(request.Player) == request.Clan)
            return ClanObstacle.NotAllowed;
        database.RejectClanRequest(requestId);
        OutdateProfileOf(request.Player);
        return null;
    }

    /// <summary>The clan is named, so that a page that is loaded again later does not lead out of the next one.</summary>
    public ClanObstacle? Leave(int clan)
    {
        if (database.ClanIdOf(player.Id) == clan)
            RemoveFrom(clan, player.Id);
        return null;
    }

    /// <summary>Only the leader may remove others.</summary>
    public ClanObstacle? Remove(int member)
    {
        if (member == player.Id || database.ClanIdOf(player.Id) is not { } clan || !IsLeader(clan))
            return ClanObstacle.NotAllowed;
        var held = database.ClanIdOf(member);
        if (held == clan)
            RemoveFrom(clan, member);
        return held == null || held == clan ? null : ClanObstacle.NotAllowed;
    }

    bool IsLeader(int clan) => database.MembersOf(clan)[0] == player.Id;

    bool Leads(ClanRecord? clan, string name) => clan?.Name == name && IsLeader(clan.Id);

    void RemoveFrom(int clan, int member)
    {
        database.RemoveMember(clan, member);
        OutdateProfileOf(member);
    }

    static string Tidy(string text) => string.Join(' ', text.Split(' ', StringSplitOptions.RemoveEmptyEntries));

    /// <summary>The game tells an applicant that he may try again after the time of a chat ban.</summary>
    long SecondsLeft(ClanRequest request) =>
        backend.Now.Unix - request.Created is >= 0 and var age
            ? backend.Tuning.Options.Chat.ModeratorAvailableBanTime - age
            : 0;

    /// <summary>After the wait he may have changed his mind, and can say so himself.</summary>
    bool MayStillBeApproved(ClanRequest turnedDown) =>
        SecondsLeft(turnedDown) > 0 && database.ClanIdOf(turnedDown.Player) == null;

    ClanRequest? RequestToOwnClan(int id) =>
        database.FindClanRequest(id) is { } request && request.Clan == database.ClanIdOf(player.Id) ? request : null;

    void OutdateProfileOf(int id)
    {
        if ((id == player.Id ? player : database.FindPlayer(id)) is not { } affected)
            return;
        affected.ClientCopyIsStale = true;
        database.SavePlayer(affected);
    }
}
