namespace Jorvat.Game.Foundation.Signals.Squads;

/// <summary>The player has founded a squad.</summary>
public sealed record SquadCreatedSignal(int SquadID);
