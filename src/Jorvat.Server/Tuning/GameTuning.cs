namespace Jorvat.Server.Tuning;

/// <summary>The rules and goods of the game, one member for each kind of tuning file.</summary>
sealed record GameTuning(
    ServerOptions Options,
    Catalogue Catalogue,
    StoreRules Store,
    BattleRules Battles,
    NotificationEntry[] Notifications,
    Wording Wording
)
{
    /// <summary>The sections of the client's options that are the same for everyone at all times.</summary>
    public Dictionary<string, object> ClientOptions { get; } = [];
}
