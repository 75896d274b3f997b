namespace Jorvat.Game.Foundation.Signals.Squads;

/// <summary>The player has left a squad.</summary>
public sealed record SquadLeavingSignal(int SquadID);
