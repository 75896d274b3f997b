/*
 * Replaces the steering, path-updating and firing of a tank bot with empty versions, so its own
 * code never sets the controls or plans a route through them.
 */
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Bots;

/// <summary>The mind of a bot's copy on another client, which only follows.</summary>
public sealed class DummyTankBotAI(VehicleController vehicle) : TankBotAI(vehicle)
{
    public override void OnStateChange() { }

    public override Vector3 FindRandomPointNearPosition(Vector3 position, int radius) => Vector3.Zero;

    public override void Move(bool forwards) { }

    public override void Move(float speed, float rotSpeed) { }

    public override bool RotateToWaypoint() => false;

    public override IEnumerator PathUpdating() => Nothing();

    public override IEnumerator Fire() => Nothing();

    static IEnumerator Nothing()
    {
        // Makes this an iterator, so callers get a routine that ends at once instead of null.
        yield break;
    }
}
