namespace Jorvat.Game.Foundation.Signals.Squads;

/// <summary>The player has joined a squad.</summary>
public sealed record SquadJoinSignal(int SquadID);
