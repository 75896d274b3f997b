namespace Jorvat.Game.Foundation.Signals.Failures;

/// <summary>The relay has refused to make a room.</summary>
public sealed record RelayCreateRoomFailedSignal(string ErrorMessage);
