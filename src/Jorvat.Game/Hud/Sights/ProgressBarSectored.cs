/*
 * Turns a lock percentage into lit sectors and a three-way state. Setting Percentage redraws the
 * sectors, and the next physics step derives State from it; a change of state then resets colours,
 * frame and pulse. Missile aiming takes another path, where an event starts or stops a blinking
 * routine that writes the same sectors' alpha.
 */
using Jorvat.Game.Signals;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hud;

/// <summary>The sight's lock indicator: sectors light up one by one, and pulse in a red frame at full lock.</summary>
public sealed class ProgressBarSectored : Component, IProgressBar
{
    public enum BarState
    {
        Disabled,
        InProgress,
        FullProgress,
    }

    const float BLINKING_FREQUENCY = 0.4f;

    public required Sprite[] sectors;
    public required Sprite externalCircle;
    public Color normalColor = Color.White;
    public Color targetLockedColor = Color.White;
    public float targetLockedColorStartAlpha = 1;

    /// <summary>Alpha per second.</summary>
    public float animationSpeed = 3;
    public float animationMinAlpha = 0.2f;
    public float animationMaxAlpha = 1;

    float animationCurAlpha;
    int sign = 1;
    Routine? blinkingRoutine;

    public float Percentage
    {
        get;
        set
        {
            if (Maths.NearlyEqual(value, field))
                return;
            field = Maths.Clamp01(value);
            Refill();
        }
    }

    public BarState State
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            ShowState();
        }
    }

    public void OnHideGunSight()
    {
        State = BarState.Disabled;
        // Needed besides the state change: if State is already Disabled its setter returns early,
        // and a percentage set since the last physics step would remain.
        Percentage = 0;
    }

    protected override void OnCreated()
    {
        // Called directly, because State starts as Disabled and setting it to that again would
        // draw nothing.
        ShowState();
        this.Listen<MissileAim>(EventId.SACLOSAimed, OnSACLOSAimed);
    }

    protected override void OnPhysicsStep()
    {
        State =
            Maths.NearlyEqual(Percentage, 1) ? BarState.FullProgress
            : Percentage > 0 ? BarState.InProgress
            : BarState.Disabled;
        if (State != BarState.FullProgress)
            return;
        // With the default values the alpha swings between 1 and 0.2 at 3 per second, about 0.27
        // seconds each way.
        animationCurAlpha += Time.Step * animationSpeed * sign;
        SetSectorsAlpha(animationCurAlpha);
        // Only the limit ahead is tested, so overshooting one by a step cannot turn the pulse
        // round twice.
        if (sign > 0 ? animationCurAlpha >= animationMaxAlpha : animationCurAlpha <= animationMinAlpha)
            sign = -sign;
    }

    void ShowState()
    {
        var locked = State == BarState.FullProgress;
        externalCircle.SpriteName = locked ? "sight auto red" : "sight auto";
        animationCurAlpha = targetLockedColorStartAlpha;
        foreach (var sector in sectors)
            sector.Color = locked ? targetLockedColor.WithAlpha(animationCurAlpha) : normalColor;
        if (State == BarState.Disabled)
            Percentage = 0;
        // Setting normalColor has overwritten the alpha, so the lit sectors must be worked out
        // again. At full lock the pulse owns the alpha instead.
        if (!locked)
            Refill();
    }

    void Refill()
    {
        // Fractions are dropped: with 5 sectors, 0.5 lights 2, and the last one waits for a full
        // 1.
        var lit = (int)(Percentage * sectors.Length);
        for (var i = 0; i < sectors.Length; i++)
            sectors[i].Alpha = i < lit ? 1 : 0;
    }

    void OnSACLOSAimed(MissileAim aim)
    {
        if (Roster.VehicleOf(aim.Gunner) is not { IsMain: true })
            return;
        // The old routine may stop in either phase, so the sectors are hidden and the circle shown
        // before a new blink can start. This also keeps two blinks from running together.
        if (blinkingRoutine is not null)
        {
            blinkingRoutine.Stop();
            SetSectorsAlpha(0);
            externalCircle.Alpha = 1;
        }
        if (aim.IsOnTarget)
            blinkingRoutine = StartRoutine(Blink());
    }

    IEnumerator Blink()
    {
        // Starts dark and flips between 0 and 1 without end, until OnSACLOSAimed stops it.
        for (float alpha = 0; ; alpha = 1 - alpha)
        {
            SetSectorsAlpha(externalCircle.Alpha = alpha);
            yield return Wait.Seconds(BLINKING_FREQUENCY);
        }
    }

    void SetSectorsAlpha(float alpha)
    {
        foreach (var sector in sectors)
            sector.Alpha = alpha;
    }
}
