using Jorvat.Game.Battle;
using Jorvat.Game.Controls;
using Jorvat.Game.Vehicle;

namespace Jorvat.Spares.Controls;

/// <summary>A fire button that blinks to tell the player that now is the moment.</summary>
public abstract class BlinkingFireButton : FireButtonBase
{
    public required Color normalColor;
    public required Color inactiveColor;

    Routine? blinkingRoutine;
    int shownSeconds = -1;

    /// <summary>The seconds that each phase of the blinking lasts.</summary>
    protected virtual float BlinkingFrequency => 0.1f;

    protected abstract void ShowPhase(bool lit);

    /// <summary>Blinking always starts anew, with its dark phase.</summary>
    protected void SetBlinking(bool on)
    {
        RoutineHelper.Stop(blinkingRoutine);
        blinkingRoutine = on ? RoutineHelper.Start(Blinking()) : null;
    }

    protected override void OnDestroyed() => SetBlinking(false);

    /// <summary>Shows the whole seconds until the own vehicle's weapon is ready, and nothing once it is.</summary>
    protected void ShowTimer(Label timer, ShellType type)
    {
        if (BattleController.MyVehicle == null)
            return;
        var weapon = BattleController.MyVehicle.GetWeapon(type);
        timer.SceneObject.IsActive = !weapon.IsReady;
        var seconds = Maths.RoundToInt(weapon.ReloadRemainingSeconds);
        if (timer.SceneObject.IsActive && seconds != shownSeconds)
            timer.Text = $"{shownSeconds = seconds}";
    }

    IEnumerator Blinking()
    {
        for (var lit = false; ; lit = !lit)
        {
            ShowPhase(lit);
            yield return Wait.Seconds(BlinkingFrequency);
        }
    }
}
