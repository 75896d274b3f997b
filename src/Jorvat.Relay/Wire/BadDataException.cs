namespace Jorvat.Relay.Wire;

/// <summary>The one error that damaged or hostile bytes cause.</summary>
public sealed class BadDataException(string message, Exception? cause = null) : Exception(message, cause);
