namespace Jorvat.Game.Battle;

/// <summary>The keys of a battle room's properties.</summary>
public static class RoomKeys
{
    public const string Map = "mp";
    public const string Level = "lv";
    public const string Mode = "gm";
    public const string ReservedPlaces = "rp";
    public const string Countries = "cntr";
    public const string BotCount = "bcn";
    public const string CreationTime = "ct";
    public const string NextBonusRefresh = "nbr";
    public const string BonusCount = "bc";
    public const string EffectId = "eid";
    public const string Stake = "stake";
    public const string GoldLeader = "goldLeader";
    public const string AwardPermission = "awardPermission";
    public const string LeftMaster = "lm";
    public const string BusyList = "bs";
    public const string BotPrefix = "bt";

    /// <summary>What each team owes to those who are no longer in the room.</summary>
    public const string ScoresLeftBehind = "slb";
}
