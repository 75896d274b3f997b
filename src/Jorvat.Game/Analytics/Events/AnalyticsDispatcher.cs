// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Analytics.Events;

/// <summary>Follows chains of events that are reported together.</summary>
public sealed class AnalyticsDispatcher : Component
{
    public static void StartEventChain(AnalyticsEnums.Category key, params object[] arguments) { }
}
