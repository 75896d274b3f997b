namespace Jorvat.Game.Foundation.Signals.Squads;

/// <summary>The player's squad is disbanded.</summary>
public sealed record SquadDisbandmentSignal(int SquadID);
