namespace Jorvat.Bench;

/// <summary>Everything that can be measured, by name.</summary>
static class Scenarios
{
    public static readonly Dictionary<string, Action> All = new()
    {
        [Dearest.Attackers.Scenario] = Dearest.Attackers.Obey,
        ["backend"] = BackendScenario.Run,
        ["battle"] = BattleScenario.Run,
        ["besieged"] = Dearest.BesiegedScenario.Run,
        ["chat"] = ChatScenario.Run,
        ["clients"] = ClientsScenario.Run,
        ["dearest"] = Dearest.DearestScenario.Run,
        ["desktop"] = DesktopScenario.Run,
        ["drawing"] = DrawingScenario.Run,
        ["engine"] = EngineScenario.Run,
        ["hangar-sheet"] = Gallery.Hangars,
        ["hoarders"] = Hoarding.HoardersScenario.Run,
        ["map-sheet"] = Gallery.Maps,
        ["places"] = DrawingScenario.ComparePlaces,
        ["physics"] = PhysicsScenario.Run,
        ["vehicle-sheet"] = Gallery.Vehicles,
        ["relay"] = Relay.RelayScenario.Run,
        ["scores"] = ScoresScenario.Run,
        ["soak"] = SoakScenario.Run,
        ["pacing"] = PacingScenario.Keen,
        ["pacing-casual"] = PacingScenario.Casual,
        ["pacing-weak"] = PacingScenario.Weak,
    };
}
