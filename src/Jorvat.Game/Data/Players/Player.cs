/*
 * Describes a player through a PlayerRecord, with a name and a score that can be overridden on one
 * object. A player built from JSON takes the record that PlayerRecord.Of gives for the id and
 * writes the answer into it; one built from separate values keeps a new record of its own. The
 * name and score properties read the override first and the record otherwise.
 */
using Jorvat.Game.Clans;
using Jorvat.Game.SocialNetworks;

namespace Jorvat.Game.Data;

/// <summary>Another player, as the backend and the social features describe one.</summary>
public class Player()
{
    public const string PLAYERID_KEY = "id";
    public const string NICKNAME_KEY = "nickName";
    public const string SCORE_KEY = "score";
    public const string LAST_ACTIVITY_TIMESTAMP_KEY = "lastActiveTime";
    public const string VIP_KEY = "isVip";
    public const string BOT_KEY = "isBot";
    public const string CLAN_KEY = "clan";

    const int OnlineSeconds = 300;

    readonly PlayerRecord record = new();
    string? ownNickName;
    int? ownScore;

    public Player(SocialPlatform platform, string uid)
        : this() => Social = new Social(platform, uid);

    public Player(SocialPlatform platform, string uid, string firstName, string lastName, string avatarUrl)
        : this() => Social = new Social(platform, uid, firstName, lastName, avatarUrl);

    public Player(
        int id,
        string nickName,
        int score,
        SocialPlatform platform,
        string uid,
        long lastActivityTimestamp,
        bool isVip,
        Clan? clan
    )
        : this(platform, uid)
    {
        Id = id;
        // The name and the score go through their setters and so become overrides, while the
        // activity time, VIP state and clan land in the record.
        NickName = nickName;
        Score = score;
        LastActivityTimestamp = lastActivityTimestamp;
        IsVip = isVip;
        Clan = clan;
    }

    public Player(JsonPrefs reader)
        : this(reader, isRanked: false) { }

    Player(JsonPrefs reader, bool isRanked)
        : this()
    {
        Id = reader.ValueInt(PLAYERID_KEY, 0);
        // Must come before the assignments below: the properties write through to record, so
        // anything set earlier would stay in the discarded one.
        record = PlayerRecord.Of(Id);
        // Written to the record and not through the property, which would pin the name to this
        // object.
        record.NickName = reader.ValueString(NICKNAME_KEY, "");
        LastActivityTimestamp = reader.ValueLong(LAST_ACTIVITY_TIMESTAMP_KEY, 0);
        IsVip = reader.ValueBool(VIP_KEY, false);
        IsBot = reader.ValueBool(BOT_KEY, false);
        Social = Social.Create(reader);
        // Without a clan object in the answer, the clan in the record is cleared to null.
        Clan = reader.Value(CLAN_KEY, null) is Dictionary<string, object?> clan
            ? Clan.Create(new JsonPrefs(clan))
            : null;
        // A ranked score becomes an override, so that it does not replace the score in the record.
        // With 5000 in the record and 120 in the row, Score gives 120 here and record.Score stays
        // 5000.
        var score = reader.ValueInt(SCORE_KEY, 0);
        if (isRanked)
            Score = score;
        else
            record.Score = score;
    }

    /// <summary>
    /// Setting it changes the number alone; the object keeps the record it was built with.
    /// </summary>
    public int Id { get; set; }

    /// <summary>One that is set stands for this object only, and no answer renews it. So it is with the score.</summary>
    public string NickName
    {
        get => ownNickName ?? record.NickName;
        set => ownNickName = value;
    }

    /// <summary>His experience, or what a leaderboard counts.</summary>
    public int Score
    {
        get => ownScore ?? record.Score;
        set => ownScore = value;
    }

    /// <summary>Unix time; 0 or less when the backend gives none.</summary>
    public long LastActivityTimestamp
    {
        get => record.LastActivityTimestamp;
        set => record.LastActivityTimestamp = value;
    }
    public bool IsVip
    {
        get => record.IsVip;
        set => record.IsVip = value;
    }

    /// <summary>One of the rivals that the backend puts on the leaderboards. It has no friends and reads no messages.</summary>
    public bool IsBot { get; }
    public Social? Social
    {
        get => record.Social;
        set => record.Social = value;
    }
    public Clan? Clan
    {
        get => record.Clan;
        set => record.Clan = value;
    }
    public string? CountryCode { get; set; }

    /// <summary>
    /// A player last active 299 seconds ago is online, one last active 300 seconds ago is not. A
    /// time of 0 or less is ruled out first.
    /// </summary>
    public bool IsOnline =>
        LastActivityTimestamp > 0 && GameData.CorrectedCurrentTimeStamp - LastActivityTimestamp < OnlineSeconds;

    public static Player Create(JsonPrefs reader) => new(reader);

    /// <summary>From a leaderboard, whose score may be that of the week.</summary>
    public static Player CreateRanked(JsonPrefs row) => new(row, isRanked: true);

    public static Player Create(
        int id,
        string nickName,
        int score,
        SocialPlatform platform,
        string uid,
        long lastActivityTimestamp,
        bool isVip,
        Clan? clan
    ) => new(id, nickName, score, platform, uid, lastActivityTimestamp, isVip, clan);

    public override string ToString() =>
        $"[Player: Id={Id}, NickName={NickName}, Score={Score}, Social={Social}, "
        + $"LastActivityTimestamp={LastActivityTimestamp}, Vip={IsVip}, Clan={Clan}]";
}
