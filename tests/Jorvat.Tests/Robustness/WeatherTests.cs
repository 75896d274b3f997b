/*
 * Plays short expeditions of eight minutes with fixed seeds, two for a single player and one for
 * three, and fails if any finding was printed.
 */
using Jorvat.Playtest.Weather;

namespace Jorvat.Tests.Robustness;

/// <summary>A taste of what "--weather" plays for hours.</summary>
public sealed class WeatherTests
{
    [Theory]
    [InlineData(4, 1), InlineData(10, 1), InlineData(1, 3)]
    public void Nothing_is_amiss_after_minutes_of_bad_weather(int seed, int players)
    {
        List<string> findings = [];
        using var expedition = new Expedition(seed, players, new() { Print = findings.Add });
        expedition.Play(minutes: 8);
        // The findings are the message, one to a line, so a failure shows them all.
        Assert.True(findings.Count == 0, string.Join('\n', findings));
    }
}
