using Dapper;
using Jorvat.Server.Players;
using Jorvat.Server.Practice;
using Microsoft.Data.Sqlite;

namespace Jorvat.Server.Storage;

// The facts are a copy, renewed whenever their player is saved. Network accounts are kept here alone.
sealed partial class Database
{
    /// <summary>The columns of <c>player_facts</c> under the names of <see cref="PlayerFacts"/>.</summary>
    const string FactColumns = """
        player_facts.id, nick_name AS NickName, experience, level, last_active AS LastActive, vip_until AS VipUntil,
        country, region, city, hides_flag AS HidesFlag, privilege
        """;

    public PlayerFacts? FindFacts(int id) =>
        connection.QuerySingleOrDefault<PlayerFacts>(
            $"SELECT {FactColumns} FROM player_facts WHERE id = @id",
            new { id }
        );

    public Dictionary<int, PlayerFacts> FactsOf(IEnumerable<int> ids) =>
        QueryFor(ids, $"SELECT {FactColumns} FROM player_facts WHERE id", ReadFacts).ToDictionary(facts => facts.Id);

    /// <summary>Whether anybody else has the name, in any letter case.</summary>
    public bool IsNameOfAnother(string name, int player) =>
        (long)
            RunPrepared(
                "SELECT EXISTS (SELECT 1 FROM player_facts WHERE folded_name = ?1 AND id != ?2)",
                name.ToUpperInvariant(),
                player
            )! > 0;

    public IEnumerable<(int Player, string Network, string Uid)> NetworkAccountsOf(IEnumerable<int> ids) =>
        QueryFor<(int, string, string)>(ids, "SELECT player, network, uid FROM network_accounts WHERE player");

    /// <summary>From now on others see the player with this uid. False if they did already.</summary>
    public bool LinkNetworkAccount(Network network, string uid, int player) =>
        connection.Execute(
            "INSERT OR IGNORE INTO network_accounts (network, uid, player) VALUES (@Name, @uid, @player)",
            new
            {
                network.Name,
                uid,
                player,
            }
        ) > 0;

    /// <summary>Many calls change none of them, and then neither the row nor its indexes are written.</summary>
    bool SaveFacts(PlayerState player)
    {
        const string Columns =
            "nick_name, experience, level, last_active, vip_until, country, region, city, hides_flag, privilege";
        const string Values = "?2, ?3, ?4, ?5, ?6, ?7, ?8, ?9, ?10, ?11";
        var facts = PlayerFacts.Of(player);
        return RunPrepared(
            $"""
            INSERT INTO player_facts (id, {Columns}) VALUES (?1, {Values})
            ON CONFLICT (id) DO UPDATE SET ({Columns}) = ({Values}) WHERE ({Columns}) != ({Values})
            RETURNING id
            """,
            facts.Id,
            facts.NickName,
            facts.Experience,
            facts.Level,
            facts.LastActive,
            facts.VipUntil,
            facts.Country,
            facts.Region,
            facts.City,
            facts.HidesFlag,
            (int)facts.Privilege
        )
            is not null;
    }

    static PlayerFacts ReadFacts(SqliteDataReader row) =>
        new()
        {
            Id = row.GetInt32(0),
            NickName = row.GetString(1),
            Experience = row.GetInt32(2),
            Level = row.GetInt32(3),
            LastActive = row.GetInt64(4),
            VipUntil = row.GetInt64(5),
            Country = row.GetString(6),
            Region = row.GetString(7),
            City = row.GetString(8),
            HidesFlag = row.GetBoolean(9),
            Privilege = (Privilege)row.GetInt32(10),
        };

    void CreatePlayerFacts()
    {
        connection.Execute(
            """
            CREATE TABLE player_facts (
                id INTEGER PRIMARY KEY, nick_name TEXT NOT NULL, experience INTEGER NOT NULL, level INTEGER NOT NULL,
                last_active INTEGER NOT NULL, vip_until INTEGER NOT NULL, country TEXT NOT NULL, region TEXT NOT NULL,
                city TEXT NOT NULL, hides_flag INTEGER NOT NULL, privilege INTEGER NOT NULL);
            CREATE TABLE network_accounts (
                network TEXT NOT NULL, uid TEXT NOT NULL, player INTEGER NOT NULL,
                PRIMARY KEY (network, uid), UNIQUE (player, network)) WITHOUT ROWID;
            """
        );
        foreach (var player in AllPlayers())
            SaveFacts(player);
    }

    /// <summary>Names are looked for in capitals, which SQLite itself knows only of English letters.</summary>
    void SaveFoldedName(int player, string name) =>
        RunPrepared(
            "UPDATE player_facts SET folded_name = ?2 WHERE id = ?1 AND folded_name != ?2",
            player,
            name.ToUpperInvariant()
        );

    void FoldNames()
    {
        connection.Execute("ALTER TABLE player_facts ADD COLUMN folded_name TEXT NOT NULL DEFAULT ''");
        foreach (var (player, name) in connection.Query<(int, string)>("SELECT id, nick_name FROM player_facts"))
            SaveFoldedName(player, name);
        connection.Execute("CREATE INDEX players_by_name ON player_facts (folded_name)");
    }

    /// <summary>Runs a query that ends in a column for the rows in which it holds one of the ids, however many.</summary>
    IEnumerable<T> QueryFor<T>(IEnumerable<int> ids, string query, Func<SqliteDataReader, T>? read = null) =>
        string.Join(',', ids) is { Length: > 0 } list
            ? QueryPrepared($"{query} IN (SELECT value FROM json_each(?1))", read, $"[{list}]")
            : [];
}
