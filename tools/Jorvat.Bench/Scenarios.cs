namespace Jorvat.Bench;

/// <summary>Everything that can be measured, by name.</summary>
static class Scenarios
{
    public static readonly Dictionary<string, Action> All = new()
    {
        ["backend"] = BackendScenario.Run,
        ["engine"] = EngineScenario.Run,
        ["physics"] = PhysicsScenario.Run,
        ["relay"] = Relay.RelayScenario.Run,
    };
}
