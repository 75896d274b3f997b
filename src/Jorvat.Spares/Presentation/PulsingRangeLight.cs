/*
 * Moves the light's range to and fro between minRange and maxRange at an even pace, driven by the
 * clock.
 */
namespace Jorvat.Spares.Presentation;

/// <summary>Lets the reach of its light swell and shrink.</summary>
public sealed class PulsingRangeLight : Component
{
    public required float minRange;
    public required float maxRange;
    public float speed = 1;

    PointLight light = null!;

    protected override void OnCreated() => light = SceneObject.Require<PointLight>();

    /// <summary>
    /// From 2 to 5 at speed 1, a full swing out and back takes 6 seconds.
    /// </summary>
    protected override void OnFrame() => light.Range = minRange + Maths.PingPong(speed * Time.Now, maxRange - minRange);
}
