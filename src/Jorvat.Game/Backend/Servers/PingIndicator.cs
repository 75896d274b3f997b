/*
 * Turns a measured ping into one of four light states, staying at unknown until the first
 * measurement.
 */
using Jorvat.Game.Ui;

namespace Jorvat.Game.Backend;

/// <summary>The light beside a server's name.</summary>
public sealed class PingIndicator : Component
{
    enum Quality
    {
        Unknown,
        Good,
        Normal,
        Bad,
    }

    public required ConditionHelper states;

    /// <summary>Milliseconds.</summary>
    public int pingGood = 100,
        pingNormal = 250;

    /// <summary>
    /// Both limits are inclusive: with the defaults 100 is good, 101 to 250 normal and 251 bad.
    /// </summary>
    public void SetPing(int ping) =>
        Show(
            ping <= pingGood ? Quality.Good
            : ping > pingNormal ? Quality.Bad
            : Quality.Normal
        );

    protected override void OnCreated() => Show(Quality.Unknown);

    void Show(Quality quality) => states.State = (int)quality;
}
