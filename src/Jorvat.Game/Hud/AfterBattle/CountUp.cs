using Jorvat.Game.Tools;

namespace Jorvat.Game.Hud;

/// <summary>Counts a label up to a number in sixty steps of two frames each.</summary>
public static class CountUp
{
    const int Steps = 60;

    public static void Start(Label label, int value, int minStep = 0) =>
        RoutineHelper.Start(Pace.Kept(Run(label, value, Math.Max(value / Steps, minStep))));

    static IEnumerator Run(Label label, int value, int step)
    {
        for (var i = 0; i < Steps; i++)
        {
            label.Text = MiscTools.GetCultureSpecificFormatOfNumber(Math.Min(i * step, value));
            yield return Wait.NextFrame;
            yield return Wait.NextFrame;
        }
        label.Text = MiscTools.GetCultureSpecificFormatOfNumber(value);
    }
}
