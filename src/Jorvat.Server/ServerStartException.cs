namespace Jorvat.Server;

/// <summary>The server cannot start. The message is one line for the person who runs it.</summary>
public sealed class ServerStartException(string message, Exception? cause = null) : Exception(message, cause);
