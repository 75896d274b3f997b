namespace Jorvat.Spares.Analytics;

/// <summary>A failure of the push service's API.</summary>
public sealed class PushServiceException(string message) : Exception(message);
