/*
 * Describes a squad member by his vehicle, fuel, experience and social identity, and converts him
 * to and from a table of relay properties. GetPlayerParameters writes the table and From reads it
 * back, so the two must agree on each key and value type. Every setter goes through the base's
 * Change, which is how a squad that listens to the member learns of new values.
 */
using Jorvat.Game.SocialNetworks;
using Jorvat.Relay.Client;
using Jorvat.Relay.Rooms;

namespace Jorvat.Game.Squads;

/// <summary>What members must know of each other before a battle. Each publishes his own as his relay properties.</summary>
public sealed class RelayPlayerModel(int playerID, string nickName) : SquadPlayerModel(playerID, nickName)
{
    /// <summary>A property's key is the member's name.</summary>
    public enum INFO_KEY
    {
        /// <summary>
        /// The names themselves are the keys that travel, so renaming one makes records from
        /// clients with the old name unreadable. The order does not matter.
        /// </summary>
        SOLDIER_ID,
        FUEL,
        EXPERIENCE,
        READINESS,
        BATTLES_COUNT,
        SOCIAL,
        UID,
    }

    byte m_soldierID;
    byte m_Fuel;
    long m_Experience;
    long m_battlesCount;
    string? m_social;
    string? m_uid;

    public event PropertyChanged<byte>? OnSoldierChanged;
    public event PropertyChanged<byte>? OnFuelChanged;
    public event PropertyChanged<long>? OnExperienceChanged;
    public event PropertyChanged<long>? OnBattlesCountChanged;
    public event PropertyChanged<string?>? OnSocialChanged;
    public event PropertyChanged<string?>? OnUIDChanged;

    /// <summary>The id of the installed vehicle.</summary>
    public byte SoldierID
    {
        get => m_soldierID;
        // Setting 3 over 3 is silent; setting 4 stores it first and then raises the event with 4.
        set => Change(ref m_soldierID, value, OnSoldierChanged);
    }

    public byte Fuel
    {
        get => m_Fuel;
        set => Change(ref m_Fuel, value, OnFuelChanged);
    }

    public long Experience
    {
        get => m_Experience;
        set => Change(ref m_Experience, value, OnExperienceChanged);
    }

    /// <summary>Of the installed vehicle.</summary>
    public long BattlesCount
    {
        get => m_battlesCount;
        set => Change(ref m_battlesCount, value, OnBattlesCountChanged);
    }

    /// <summary>The name of a <see cref="SocialPlatform"/>.</summary>
    public string? Social
    {
        get => m_social;
        set => Change(ref m_social, value, OnSocialChanged);
    }

    public string? UID
    {
        get => m_uid;
        set => Change(ref m_uid, value, OnUIDChanged);
    }

    /// <summary>The profile id behind a player of a room, if his user id is one.</summary>
    public static int? IdOf(RelayPlayer? player) =>
        int.TryParse(player?.UserId, System.Globalization.CultureInfo.InvariantCulture, out var id) ? id : null;

    /// <summary>None for a player who has not published a whole record.</summary>
    public static RelayPlayerModel? From(RelayPlayer player)
    {
        // The numeric user id, vehicle, fuel, readiness, experience and battle count must all be
        // readable, or the whole record is refused. SOCIAL and UID are not part of that test, so a
        // player without them is still accepted.
        var table = player.Properties;
        if (
            IdOf(player) is { } id
            && table.TryGet(nameof(INFO_KEY.SOLDIER_ID), out byte vehicle)
            && table.TryGet(nameof(INFO_KEY.FUEL), out byte fuel)
            && table.TryGet(nameof(INFO_KEY.READINESS), out bool isReady)
            && table.TryGet(nameof(INFO_KEY.EXPERIENCE), out long experience)
            && table.TryGet(nameof(INFO_KEY.BATTLES_COUNT), out long battles)
        )
            return new(id, player.NickName)
            {
                SoldierID = vehicle,
                Fuel = fuel,
                IsReady = isReady,
                Experience = experience,
                BattlesCount = battles,
                Social = table.Get<string>(nameof(INFO_KEY.SOCIAL)),
                UID = table.Get<string>(nameof(INFO_KEY.UID)),
            };

        // A user id that is not a number also ends here, because IdOf then gives null.
        UnreadableSquadData.ReportOnce("a squad member's record");
        return null;
    }

    /// <summary>
    /// Makes a new table on each call, so a later change to the player does not show in one already
    /// handed out. The id and nickname are left out, as From takes them from the relay player: user
    /// id "42" becomes ID 42.
    /// </summary>
    public PropertyTable GetPlayerParameters() =>
        new()
        {
            [nameof(INFO_KEY.SOLDIER_ID)] = SoldierID,
            [nameof(INFO_KEY.FUEL)] = Fuel,
            [nameof(INFO_KEY.READINESS)] = IsReady,
            [nameof(INFO_KEY.EXPERIENCE)] = Experience,
            [nameof(INFO_KEY.BATTLES_COUNT)] = BattlesCount,
            [nameof(INFO_KEY.SOCIAL)] = Social,
            [nameof(INFO_KEY.UID)] = UID,
        };
}
