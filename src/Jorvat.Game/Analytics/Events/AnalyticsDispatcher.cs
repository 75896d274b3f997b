namespace Jorvat.Game.Analytics;

/// <summary>Takes the start of a chain of events. No chain is followed or reported for now.</summary>
public sealed class AnalyticsDispatcher : Component
{
    public static void StartEventChain(AnalyticsEnums.Category key, params object[] arguments) { }
}
