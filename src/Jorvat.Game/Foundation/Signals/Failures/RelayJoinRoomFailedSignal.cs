namespace Jorvat.Game.Foundation.Signals.Failures;

/// <summary>The relay has refused the way into a room.</summary>
public sealed record RelayJoinRoomFailedSignal(string ErrorMessage);
