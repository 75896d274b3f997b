namespace Jorvat.Game.Signals;

/// <summary>The player has founded a squad.</summary>
public sealed record SquadCreatedSignal(int SquadID);

/// <summary>The player's squad is disbanded.</summary>
public sealed record SquadDisbandmentSignal(int SquadID);

/// <summary>The player has joined a squad.</summary>
public sealed record SquadJoinSignal(int SquadID);

/// <summary>The player has left a squad.</summary>
public sealed record SquadLeavingSignal(int SquadID);
