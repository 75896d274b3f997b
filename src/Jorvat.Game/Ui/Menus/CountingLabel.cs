/*
 * Remembers the last target and runs at most one count on the owner, stopping the old one before a
 * new one starts.
 */
using Jorvat.Game.Tools;

namespace Jorvat.Game.Ui;

/// <summary>Shows its first amount at once, and counts up or down to every later one.</summary>
sealed class CountingLabel(Component owner, Label label)
{
    const int Steps = 60;

    int? target;
    Routine? counting;

    public void CountTo(int amount)
    {
        if (target == amount)
            return;
        counting?.Stop();
        if (target is { } from)
            counting = owner.StartRoutine(Pace.Kept(AnimateValues(from, amount)));
        else
            Show(amount);
        target = amount;
    }

    IEnumerator AnimateValues(int from, int to)
    {
        for (var step = 0; step <= Steps; step++)
        {
            yield return Wait.NextFrame;
            // Widened to long so the product cannot overflow. From 100 to 400, step 20 shows 200
            // and step 60 exactly 400.
            Show(from + (int)(((long)to - from) * step / Steps));
        }
    }

    void Show(int amount) => label.Text = MiscTools.GetCultureSpecificFormatOfNumber(amount);
}
