/*
 * Turns an arrow towards the attacker on each hit to the own vehicle, then lets it fade every
 * frame.
 */
using Jorvat.Game.Hud;
using Jorvat.Game.Signals;

namespace Jorvat.Spares.Hud;

/// <summary>A single arrow that shows, as the camera sees it, where the last hit came from.</summary>
public sealed class AttackDirectionIndicator : Component
{
    public required Sprite indicator;
    public required SceneObject wrapper;
    public float fadeOutSpeed = 1.5f;

    protected override void OnCreated()
    {
        indicator.Alpha = 0;
        this.OnOwnDamage(Indicate);
    }

    /// <summary>
    /// Each frame takes a share of what is left, so the fade is quick at first and then slows.
    /// </summary>
    protected override void OnFrame() => indicator.Alpha = Maths.Lerp(indicator.Alpha, 0, fadeOutSpeed * Time.Step);

    void Indicate(DamageTaken hit)
    {
        // Without a known attacker or a main camera, the arrow keeps its old angle and goes on
        // fading.
        if (Roster.VehicleOf(hit.Attacker) is not { } attacker || Camera.Main is not { } camera)
            return;
        wrapper.LocalRotation = Bearings.Towards(Bearings.From(camera.SceneObject, attacker.SceneObject.Position));
        indicator.Alpha = 1;
    }
}
