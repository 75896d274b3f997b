using Jorvat.Game.Backend;

namespace Jorvat.Game.Signals;

/// <summary>The battle's end could not be reported.</summary>
public sealed record BattleEndFailedSignal(Response Result) : ServerRequestFailedSignal(Result);

/// <summary>The backend has not opened the battle.</summary>
public sealed record BattleStartFailedSignal(Response Result) : ServerRequestFailedSignal(Result);

/// <summary>The backend has refused a purchase in battle.</summary>
public sealed record BuyInGameFailedSignal(Response Result) : ServerRequestFailedSignal(Result);

/// <summary>The relay has refused to make a room.</summary>
public sealed record RelayCreateRoomFailedSignal(string ErrorMessage);

/// <summary>The relay has refused the way into a room.</summary>
public sealed record RelayJoinRoomFailedSignal(string ErrorMessage);

/// <summary>Base of the signals that carry a failed backend answer.</summary>
public record ServerRequestFailedSignal(Response Result);
