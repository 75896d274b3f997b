using Dapper;
using Jorvat.Server.Clans;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Storage;

// Ids of clans and requests are never used again. Members are numbered as they join, and the first one leads.
sealed partial class Database
{
    const int MostRequestsShown = 30;
    const string RequestColumns = "id, clan, player, created, rejected AS isRejected";
    const string ClanColumns =
        "id, name, slogan, image, (SELECT COUNT(*) FROM clan_members WHERE clan = id) AS membersCount";
    const string ClanRecords = $"""
        SELECT {ClanColumns},
            COALESCE((SELECT place FROM places WHERE entrant = id AND area = 'clans' AND period = 0), 0) AS place,
            COALESCE((SELECT score FROM scores WHERE entrant = id AND area = 'clans' AND period = 0), 0) AS score
        FROM clans
        """;

    void CreateClans() =>
        connection.Execute(
            """
            CREATE TABLE clans (
                id INTEGER PRIMARY KEY AUTOINCREMENT, name TEXT NOT NULL, folded_name TEXT NOT NULL UNIQUE,
                slogan TEXT NOT NULL, image TEXT NOT NULL
            );
            CREATE TABLE clan_members
                (seniority INTEGER PRIMARY KEY, player INTEGER NOT NULL UNIQUE, clan INTEGER NOT NULL);
            CREATE INDEX clan_members_by_clan ON clan_members (clan);
            CREATE TABLE clan_requests (
                id INTEGER PRIMARY KEY AUTOINCREMENT, clan INTEGER NOT NULL, player INTEGER NOT NULL,
                created INTEGER NOT NULL, rejected INTEGER NOT NULL, UNIQUE (player, clan)
            );
            CREATE INDEX clan_requests_by_clan ON clan_requests (clan, rejected);
            """
        );

    /// <summary>Also when the host deletes a clan by hand, it leaves nothing that a list or a prize could trip over.</summary>
    void ClearUpAfterClans() =>
        connection.Execute(
            """
            CREATE TRIGGER clan_ended AFTER DELETE ON clans BEGIN
                DELETE FROM clan_members WHERE clan = old.id;
                DELETE FROM clan_requests WHERE clan = old.id;
                DELETE FROM scores WHERE entrant = old.id AND area = 'clans';
                DELETE FROM chat_messages WHERE room = 'clan ' || old.id;
            END;
            """
        );

    /// <summary>Also in the order of their ids, so the newest is found at once.</summary>
    void IndexClanRequestsByPlayer() =>
        connection.Execute("CREATE INDEX clan_requests_by_player ON clan_requests (player, rejected)");

    void IndexClanRequestsBySeniority() =>
        connection.Execute("CREATE INDEX clan_requests_by_seniority ON clan_requests (clan, rejected, player)");

    public int? ClanIdOf(int player) =>
        (int?)(long?)RunPrepared("SELECT clan FROM clan_members WHERE player = ?1", player);

    public ClanRecord? ClanOf(int player) => ClanIdOf(player) is { } clan ? FindClan(clan) : null;

    /// <summary>By player, for those of them who are in a clan, and without its place and score.</summary>
    public Dictionary<int, ClanRecord> ClansOf(IEnumerable<int> players)
    {
        var members = QueryFor<(int Player, int Clan)>(players, "SELECT player, clan FROM clan_members WHERE player");
        var clans = FindUnrankedClans(members.Select(member => member.Clan));
        return members.ToDictionary(member => member.Player, member => clans[member.Clan]);
    }

    public ClanRecord? FindClan(int id) =>
        QueryPrepared<ClanRecord>($"{ClanRecords} WHERE id = ?1", id).SingleOrDefault();

    /// <summary>In any letter case.</summary>
    public ClanRecord? FindClan(string name) =>
        connection.QuerySingleOrDefault<ClanRecord>(
            $"{ClanRecords} WHERE folded_name = @name",
            new { name = name.ToUpperInvariant() }
        );

    public Dictionary<int, ClanRecord> FindClans(IEnumerable<int> ids) =>
        QueryFor<ClanRecord>(ids, $"{ClanRecords} WHERE id").ToDictionary(clan => clan.Id);

    /// <summary>Without place and score, for a list that has its own.</summary>
    public Dictionary<int, ClanRecord> FindUnrankedClans(IEnumerable<int> ids) =>
        QueryFor<ClanRecord>(ids, $"SELECT {ClanColumns} FROM clans WHERE id").ToDictionary(clan => clan.Id);

    /// <summary>The best clans whose name holds the text.</summary>
    public List<ClanRecord> SearchClans(string text, int count, int skipped = 0)
    {
        var ids = connection.Query<int>(
            """
            SELECT id FROM clans LEFT JOIN scores ON entrant = id AND area = 'clans' AND period = 0
            WHERE instr(folded_name, @text) > 0 ORDER BY merit DESC, id LIMIT @count OFFSET @skipped
            """,
            new
            {
                text = text.ToUpperInvariant(),
                count,
                skipped,
            }
        );
        var clans = FindClans(ids);
        return [.. ids.Select(id => clans[id])];
    }

    public int CountClans(string text) =>
        connection.ExecuteScalar<int>(
            "SELECT COUNT(*) FROM clans WHERE instr(folded_name, @text) > 0",
            new { text = text.ToUpperInvariant() }
        );

    /// <summary>The leader first.</summary>
    public List<int> MembersOf(int clan) =>
        connection
            .Query<int>("SELECT player FROM clan_members WHERE clan = @clan ORDER BY seniority", new { clan })
            .AsList();

    public int AddClan(string name, string slogan, string image) =>
        connection.ExecuteScalar<int>(
            "INSERT INTO clans VALUES (NULL, @name, @folded, @slogan, @image) RETURNING id",
            new
            {
                name,
                folded = name.ToUpperInvariant(),
                slogan,
                image,
            }
        );

    /// <summary>
    /// Also withdraws his requests to other clans. What they have rejected stays, and with it the wait to apply again, and
    /// so does the request that is granted, for as long as he is a member.
    /// </summary>
    public void AddMember(int clan, int player)
    {
        connection.Execute(
            """
            INSERT INTO clan_members VALUES (NULL, @player, @clan);
            DELETE FROM clan_requests WHERE player = @player AND rejected = 0 AND clan <> @clan;
            UPDATE clan_requests SET rejected = 0 WHERE player = @player AND clan = @clan;
            """,
            new { clan, player }
        );
        RankClan(clan);
    }

    /// <summary>A clan ends with its last member.</summary>
    public void RemoveMember(int clan, int player)
    {
        connection.Execute(
            """
            DELETE FROM clan_members WHERE player = @player;
            DELETE FROM clan_requests WHERE player = @player AND clan = @clan;
            """,
            new { clan, player }
        );
        if (MembersOf(clan).Count > 0)
            RankClan(clan);
        else
            connection.Execute("DELETE FROM clans WHERE id = @clan", new { clan });
    }

    /// <summary>
    /// Those that wait for an answer, in the order in which they came. If they are too many, only those of the players who
    /// joined the game first, or a crowd of new ones could hide all others.
    /// </summary>
    public List<ClanRequest> PendingClanRequests(int clan) => ClanRequests(clan, rejected: false, firstBy: "player");

    /// <summary>The newest that were turned down.</summary>
    public List<ClanRequest> RejectedClanRequests(int clan) => ClanRequests(clan, rejected: true, firstBy: "id DESC");

    public ClanRequest? FindClanRequest(int id) =>
        connection.QuerySingleOrDefault<ClanRequest>(
            $"SELECT {RequestColumns} FROM clan_requests WHERE id = @id",
            new { id }
        );

    public ClanRequest? FindClanRequest(int clan, int player) =>
        connection.QuerySingleOrDefault<ClanRequest>(
            $"SELECT {RequestColumns} FROM clan_requests WHERE player = @player AND clan = @clan",
            new { clan, player }
        );

    /// <summary>The clan whose answer a player without a clan awaits, the one he asked last if there are several.</summary>
    public string? ClanAppliedTo(int player) =>
        (string?)RunPrepared(
            """
            SELECT clans.name FROM clan_requests JOIN clans ON clans.id = clan_requests.clan
            WHERE player = ?1 AND rejected = 0 AND player NOT IN (SELECT player FROM clan_members)
            ORDER BY clan_requests.id DESC LIMIT 1
            """,
            player
        );

    public void AddClanRequest(int clan, int player, Moment now) =>
        connection.Execute(
            "REPLACE INTO clan_requests VALUES (NULL, @clan, @player, @created, 0)",
            new
            {
                clan,
                player,
                created = now.Unix,
            }
        );

    public void RejectClanRequest(int id) =>
        connection.Execute("UPDATE clan_requests SET rejected = 1 WHERE id = @id", new { id });

    List<ClanRequest> ClanRequests(int clan, bool rejected, string firstBy) =>
        [
            .. QueryPrepared<ClanRequest>(
                    $"""
                    SELECT {RequestColumns} FROM clan_requests
                    WHERE clan = ?1 AND rejected = ?2 AND player NOT IN (SELECT player FROM clan_members WHERE clan = ?1)
                    ORDER BY {firstBy} LIMIT {MostRequestsShown}
                    """,
                    clan,
                    rejected
                )
                .OrderBy(request => request.Id),
        ];
}
