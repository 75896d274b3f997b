namespace Jorvat.Game.Foundation.Signals.Battle;

/// <summary>The backend has closed the running battle.</summary>
public sealed record SignalResponseBattleClosed;
