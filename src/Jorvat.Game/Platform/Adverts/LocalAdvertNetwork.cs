/*
 * Plays the part of an advert network with timers and a routine. Load puts a unit into
 * loadedUnits, Show takes it out and starts Play, and Play shows the screen, runs the countdown
 * and reports how it ended. Close and Skip only change state that the running countdown and the
 * screen read.
 */
namespace Jorvat.Game.Platform;

/// <summary>
/// Shows a placeholder with a countdown where a network would show an advert. Closing it early earns nothing, so it asks
/// before a reward is lost. The countdown goes on meanwhile.
/// </summary>
public sealed class LocalAdvertNetwork : Component, IAdvertNetwork
{
    public const float RewardedSeconds = 8;
    const float InterstitialSeconds = 5;

    public required SceneObject screen;
    public required SceneObject rewardHint;

    /// <summary>Asks whether the player gives his reward up.</summary>
    public required SceneObject question;
    public required Label countdown;
    public required Gauge progress;

    readonly HashSet<string> loadedUnits = [];
    bool isShowing;
    bool isSkipped;

    public event Action<bool>? Started;
    public event Action<AdvertKind, string, AdvertNews>? Reported;

    public bool IsStarted { get; private set; }

    public void Start(string key) => Soon(() => Started?.Invoke(IsStarted = key != ""));

    public bool IsReady(string unit) => loadedUnits.Contains(unit);

    public void Load(AdvertKind kind, string unit) =>
        Soon(() =>
        {
            // IsStarted is read when the answer is given, not when Load is called.
            if (IsStarted)
                loadedUnits.Add(unit);
            Reported?.Invoke(kind, unit, IsStarted ? AdvertNews.Loaded : AdvertNews.LoadFailed);
        });

    public void Show(AdvertKind kind, string unit)
    {
        // Removing the unit spends it, so each showing needs a new Load. While another advert
        // shows, the unit is not touched and stays loaded.
        if (isShowing || !loadedUnits.Remove(unit))
            Soon(() => Reported?.Invoke(kind, unit, AdvertNews.DisplayFailed));
        else
            StartRoutine(Play(kind, unit));
    }

    /// <summary>A second press takes the first one back.</summary>
    public void Close()
    {
        // The hint is active only for rewarded adverts, so an interstitial closes without a
        // question.
        if (rewardHint.IsActive)
            question.IsActive = !question.IsActive;
        else
            Skip();
    }

    public void Skip() => isSkipped = true;

    void Soon(Action answer) => CallLater(0.01f, answer);

    IEnumerator Play(AdvertKind kind, string unit)
    {
        isShowing = true;
        isSkipped = false;
        // Puts Displayed off until a later frame, so that it does not come from within Show.
        yield return Wait.NextFrame;
        screen.IsActive = true;
        rewardHint.IsActive = kind == AdvertKind.Rewarded;
        question.IsActive = false;
        Reported?.Invoke(kind, unit, AdvertNews.Displayed);

        yield return CountDown(kind == AdvertKind.Rewarded ? RewardedSeconds : InterstitialSeconds);

        // Cleared before the reports, so that a listener may show the next advert from its Hidden
        // handler.
        screen.IsActive = isShowing = false;
        if (kind == AdvertKind.Rewarded && !isSkipped)
            Reported?.Invoke(kind, unit, AdvertNews.RewardEarned);
        Reported?.Invoke(kind, unit, AdvertNews.Hidden);
    }

    IEnumerator CountDown(float seconds)
    {
        var end = Time.Real + seconds;
        // The label is written only when the rounded-up second changes: with 6.3 of 8 seconds left
        // it reads 7, while the gauge stands at about 0.79. Starting at 0 makes the first pass
        // write it.
        for (var shown = 0; Time.Real < end && !isSkipped; )
        {
            var left = end - Time.Real;
            progress.Value = left / seconds;
            if (shown != (int)MathF.Ceiling(left))
                countdown.Text = $"{shown = (int)MathF.Ceiling(left)}";
            yield return Wait.NextFrame;
        }
    }
}
