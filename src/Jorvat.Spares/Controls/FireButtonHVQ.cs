/*
 * Listens for aiming signals and turns the base class's blinking on or off with the lock, using
 * the fire sprite's colour for both phases.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Signals;

namespace Jorvat.Spares.Controls;

/// <summary>A fire button that blinks while the own guided missile has a lock.</summary>
public sealed class FireButtonHVQ : BlinkingFireButton
{
    protected override float BlinkingFrequency => 0.4f;

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Listen<MissileAim>(EventId.SACLOSAimed, OnSACLOSAimed);
        ShowPhase(lit: false);
    }

    protected override void ShowPhase(bool lit) => sprFireButton.Color = lit ? normalColor : inactiveColor;

    void OnSACLOSAimed(MissileAim aim)
    {
        // An unknown gunner yields null and is ignored like another player's.
        if (BattleController.allVehicles.GetValueOrDefault(aim.Gunner) is not { IsMain: true })
            return;
        // Stopping the blinking restores no colour, so the dark one is set first.
        ShowPhase(lit: false);
        SetBlinking(aim.IsOnTarget);
    }
}
