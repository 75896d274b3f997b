/*
 * Polls the battle clock each frame and starts a ticking routine when the countdown begins. The
 * routine checks the same condition before each tick, so it ends by itself when time runs out or
 * the own vehicle is gone.
 */
using Jorvat.Game.Battle;

namespace Jorvat.Game.Hud;

/// <summary>Ticks through the last ten seconds of a battle, twice as fast in the last five.</summary>
public sealed class CountdownBeep : Component
{
    const float COUNTDOWN_REMAINING_TIME_MIN = 5;
    const float COUNTDOWN_REMAINING_TIME_MAX = 10;
    const float BEEP_FREQUENCY_MIN = 0.5f;
    const float BEEP_FREQUENCY_MAX = 1;

    public AudioClip? timerTickSound;

    Routine? countdownSoundPlayingRoutine;

    static bool IsCountingDown =>
        BattleController.MyVehicle is not null
        && BattleController.TimeRemaining > 0
        && BattleController.TimeRemaining <= COUNTDOWN_REMAINING_TIME_MAX;

    public void PlayCountdownSound()
    {
        // OnFrame calls this throughout the countdown; without the check the ticks would pile up.
        if (countdownSoundPlayingRoutine is not { IsRunning: true })
            countdownSoundPlayingRoutine = StartRoutine(Beep());
    }

    public void StopCountdownSound() => countdownSoundPlayingRoutine?.Stop();

    protected override void OnFrame()
    {
        if (IsCountingDown)
            PlayCountdownSound();
    }

    IEnumerator Beep()
    {
        while (IsCountingDown)
        {
            HudSounds.PlayAtOwnVehicle(timerTickSound);
            // The pause is chosen after each tick: at 7 seconds left it is 1 second, at 5 or less
            // half a second.
            yield return Wait.Seconds(
                BattleController.TimeRemaining <= COUNTDOWN_REMAINING_TIME_MIN ? BEEP_FREQUENCY_MIN : BEEP_FREQUENCY_MAX
            );
        }
    }
}
