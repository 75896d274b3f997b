/*
 * Picks the bar's colour anew in the late frame step, after the ordinary frame updates. The arms
 * are tried in order and exclude their limits: 0.29 is critical, 0.3 battered and 0.55 sound.
 */
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hud;

/// <summary>Colours an armour bar by what is left of it.</summary>
public sealed class ArmourColours : Component
{
    const float BatteredShare = 0.55f;
    const float CriticalShare = 0.3f;

    public required ProgressBar bar;
    public required Color sound;
    public required Color battered;
    public required Color critical;

    protected override void OnLateFrame() =>
        bar.BarColor = bar.Percentage switch
        {
            < CriticalShare => critical,
            < BatteredShare => battered,
            _ => sound,
        };
}
