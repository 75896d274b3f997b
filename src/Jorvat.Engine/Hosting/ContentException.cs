namespace Jorvat.Engine.Hosting;

/// <summary>Shipped content is missing or damaged. The message names the file.</summary>
public sealed class ContentException(string message, Exception? cause = null) : Exception(message, cause);
