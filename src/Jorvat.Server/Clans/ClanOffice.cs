using System.Text.RegularExpressions;
using Jorvat.Server.Players;
using Jorvat.Server.Storage;

namespace Jorvat.Server.Clans;

/// <summary>What one player may do with clans. Each act returns what stands in its way, and then has changed nothing.</summary>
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
        (name, slogan) = (Tidy(name), Tidy(slogan));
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
        if (ObstacleToJoining(clan) is { } obstacle)
            return obstacle;
        if (!HasAppliedTo(clanId))
            database.AddClanRequest(clanId, player.Id, backend.Now);
        return null;
    }

    /// <summary>Any member may answer an application, and take in whom the clan has just turned down by mistake.</summary>
    public ClanObstacle? Approve(int requestId)
    {
        if (RequestToOwnClan(requestId) is not { } request || (request.IsRejected && !MayStillBeApproved(request)))
            return ClanObstacle.NotAllowed;
        if (database.MembersOf(request.Clan).Count >= MaxMembers)
            return ClanObstacle.ClanIsFull;
        database.AddMember(request.Clan, request.Player);
        OutdateProfileOf(request.Player);
        return null;
    }

    public ClanObstacle? Reject(int requestId)
    {
        if (RequestToOwnClan(requestId) == null)
            return ClanObstacle.NotAllowed;
        database.RejectClanRequest(requestId);
        return null;
    }

    /// <summary>Anyone may remove himself; only the leader may remove others.</summary>
    public ClanObstacle? Remove(int member)
    {
        if (database.ClanIdOf(player.Id) is not { } clan || database.ClanIdOf(member) != clan)
            return ClanObstacle.NotAllowed;
        if (member != player.Id && database.MembersOf(clan)[0] != player.Id)
            return ClanObstacle.NotAllowed;
        database.RemoveMember(clan, member);
        OutdateProfileOf(member);
        return null;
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
