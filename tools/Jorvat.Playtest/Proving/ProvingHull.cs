/*
 * Drives a body by overwriting its velocities in each physics step that finds it on the ground,
 * and accelerates it downwards otherwise. Spawn assembles the colliders, the body and this driver;
 * callers then set Speed and Turn, which the next step reads. The collision callbacks keep
 * GroundContacts, which chooses between the two behaviours.
 */
using Jorvat.Engine.Physics;
using Jorvat.Engine.Scenes;

namespace Jorvat.Playtest.Proving;

/// <summary>A bare hull that drives as the game's tanks do: by writing its velocities in every step on the ground.</summary>
public sealed class ProvingHull : Component
{
    const float DownForce = 45;

    public required Body body;

    /// <summary>Units per second.</summary>
    public float Speed { get; set; }

    /// <summary>Radians per second.</summary>
    public float Turn { get; set; }
    /// <summary>
    /// A count and not a flag, so that leaving one piece of ground while still touching another
    /// keeps the hull driving.
    /// </summary>
    public int GroundContacts { get; private set; }

    /// <summary>The object's position is the middle of the hull's underside.</summary>
    public static ProvingHull Spawn(Vector3 position, Quaternion rotation)
    {
        var hull = new SceneObject("Hull") { Position = position, Rotation = rotation };
        // Half the height as the centre's Y puts the underside at 0, where Spawn's position is.
        hull.AddChild("Body").Add(new BoxCollider { Center = new(0, 0.7f, 0), Size = new(3.2f, 1.4f, 5.6f) });
        hull.AddChild("Turret", new(0, 1.8f, 0)).Add(new BoxCollider { Size = new(2, 0.8f, 2.4f) });
        var body = hull.Add(
            new Body
            {
                Mass = 1000,
                CenterOfMass = new(0, 0.5f, 0),
                IsContinuous = true,
                IsInterpolated = true,
            }
        );
        var driver = hull.Add(new ProvingHull { body = body });
        hull.Spawn();
        return driver;
    }

    protected override void OnPhysicsStep()
    {
        if (GroundContacts == 0)
        {
            // Pulls down the world's and the hull's own vertical at once: 90 when level, nothing
            // when upside down.
            body.AddAcceleration((-Vector3.UnitY - SceneObject.Up) * DownForce);
            return;
        }
        var velocity = SceneObject.ToLocalDirection(body.Velocity) with { Z = Speed };
        // True when the motion is over 5 degrees off forward, and so also in reverse; sideways
        // slip is then dropped. With 8 ahead, 1 sideways is removed (8 < 8.03) but 0.5 is kept (8
        // > 7.98).
        if (
            Vector3.Dot(SceneObject.Forward, body.Velocity)
            < body.Velocity.Length() * MathF.Cos(float.DegreesToRadians(5))
        )
            velocity.X = 0;
        body.Velocity = SceneObject.ToWorldDirection(velocity);
        // Only the turn about the hull's own up axis is replaced; pitch and roll go on as physics
        // left them.
        body.AngularVelocity = SceneObject.ToWorldDirection(
            SceneObject.ToLocalDirection(body.AngularVelocity) with
            {
                Y = Turn,
            }
        );
    }

    protected override void OnCollisionEntered(Collision collision) =>
        GroundContacts += collision.OtherLayer == ProvingGround.GroundLayer ? 1 : 0;

    protected override void OnCollisionExited(Collision collision) =>
        GroundContacts -= collision.OtherLayer == ProvingGround.GroundLayer ? 1 : 0;
}
