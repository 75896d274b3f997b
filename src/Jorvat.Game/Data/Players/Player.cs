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
        NickName = nickName;
        Score = score;
        LastActivityTimestamp = lastActivityTimestamp;
        IsVip = isVip;
        Clan = clan;
    }

    public Player(JsonPrefs reader)
        : this()
    {
        Id = reader.ValueInt(PLAYERID_KEY, 0);
        NickName = reader.ValueString(NICKNAME_KEY, "");
        Score = reader.ValueInt(SCORE_KEY, 0);
        LastActivityTimestamp = reader.ValueLong(LAST_ACTIVITY_TIMESTAMP_KEY, 0);
        IsVip = reader.ValueBool(VIP_KEY, false);
        IsBot = reader.ValueBool(BOT_KEY, false);
        Social = Social.Create(reader);
        if (reader.Value(CLAN_KEY, null) is Dictionary<string, object?> clan)
            Clan = Clan.Create(new JsonPrefs(clan));
    }

    public int Id { get; set; }
    public string NickName { get; set; } = "";
    public int Score { get; set; }

    /// <summary>Unix time; 0 or less when the backend gives none.</summary>
    public long LastActivityTimestamp { get; set; }
    public bool IsVip { get; set; }

    /// <summary>One of the rivals that the backend puts on the leaderboards. It has no friends and reads no messages.</summary>
    public bool IsBot { get; }
    public Social? Social { get; set; }
    public Clan? Clan { get; set; }
    public string? CountryCode { get; set; }

    public bool IsOnline =>
        LastActivityTimestamp > 0 && GameData.CorrectedCurrentTimeStamp - LastActivityTimestamp < OnlineSeconds;

    public static Player Create(JsonPrefs reader) => new(reader);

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
