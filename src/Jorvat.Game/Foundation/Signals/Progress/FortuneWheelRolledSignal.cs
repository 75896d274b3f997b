namespace Jorvat.Game.Foundation.Signals.Progress;

/// <summary>The wheel of fortune has stopped on a sector.</summary>
public sealed record FortuneWheelRolledSignal(int SectorId);
