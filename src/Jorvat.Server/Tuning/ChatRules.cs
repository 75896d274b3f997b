namespace Jorvat.Server.Tuning;

/// <summary>The options' section "Chat". What it leaves out is as the client takes it to be.</summary>
sealed record ChatRules
{
    /// <summary>The game translates this name, and shows any other as it stands.</summary>
    public string PublicRoomName { get; init; } = "Everyone";
    public int MinAccessLevel { get; init; } = 3;
    public bool IsComplaintsEnabled { get; init; } = true;
    public int MinComplainLevel { get; init; } = 9;

    /// <summary>Seconds.</summary>
    public int ModeratorAvailableBanTime { get; init; } = 3600;

    /// <summary>Below this level a player writes in the public rooms only as often as the next value allows.</summary>
    public int RegularFromLevel { get; init; } = 3;

    /// <summary>They can be saved up for a quarter of an hour.</summary>
    public double NewcomerLinesPerMinute { get; init; } = 0.2;

    /// <summary>How many of its newest messages a room keeps.</summary>
    public int HistoryLength { get; init; } = 500;
}
