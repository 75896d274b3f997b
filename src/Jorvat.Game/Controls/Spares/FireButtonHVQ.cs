/*
 * Starts or stops the blinking as the own guided missile gains or loses its lock, and shows the
 * inactive colour otherwise.
 */
using Jorvat.Game.Battle;

namespace Jorvat.Game.Controls;

/// <summary>A fire button that blinks while the own guided missile has a lock.</summary>
public sealed class FireButtonHVQ : BlinkingFireButton
{
    protected override float BlinkingFrequency => 0.4f;

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Listen(EventId.SACLOSAimed, OnSACLOSAimed);
        ShowPhase(lit: false);
    }

    protected override void ShowPhase(bool lit) => sprFireButton.Color = lit ? normalColor : inactiveColor;

    void OnSACLOSAimed(EventId id, EventInfo? info)
    {
        if (
            info is not EventInfo_IB aim
            || BattleController.allVehicles.GetValueOrDefault(aim.int1) is not { IsMain: true }
        )
            return;
        // Blinking may be cut off in its lit phase, so the inactive colour is put back here.
        ShowPhase(lit: false);
        SetBlinking(aim.bool1);
    }
}
