/*
 * Sets the flare's brightness each frame by blending from nearSize to farSize over maxDistance;
 * without a battle camera the last value stays.
 */
using Jorvat.Game.Hud;

namespace Jorvat.Spares.Presentation;

/// <summary>Dims its lens flare with the distance from the battle camera.</summary>
public sealed class LensScale : Component
{
    public float nearSize = 0.4f;
    public float farSize = 0.085f;
    public float maxDistance = 70;

    LensFlare lens = null!;

    protected override void OnCreated() => lens = SceneObject.Require<LensFlare>();

    protected override void OnFrame()
    {
        // With the defaults, a distance of 35 is half of 70 and gives 0.2425.
        if (BattleCamera.Instance is { SceneObject: var camera })
            lens.Brightness = Maths.Lerp(
                nearSize,
                farSize,
                Vector3.Distance(camera.Position, SceneObject.Position) / maxDistance
            );
    }
}
