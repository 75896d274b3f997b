namespace Jorvat.Game.Vehicle;

/// <summary>Runs the tracks and their road wheels, each side at its own speed.</summary>
public sealed class CaterpillarMotion : Component
{
    /// <summary>Units per second below which only turning shows.</summary>
    const float IdleSpeed = 0.4f;

    public required VehicleController vehicleController;
    public SceneObject? caterpillarLeft;
    public SceneObject? caterpillarRight;
    public SceneObject? wheelsLeft;
    public SceneObject? wheelsRight;

    /// <summary>The track's texture runs along its u axis instead of v.</summary>
    public bool perpendicular;

    /// <summary>Texture lengths for each unit driven.</summary>
    public float trackSpinSpeed = 0.4f;

    /// <summary>Units a track runs for each radian the hull turns.</summary>
    public float turningGain = 4;

    /// <summary>Degrees for each unit driven.</summary>
    public float wheelSpinSpeed = 80;

    Material? caterpillarLeftMaterial;
    Material? caterpillarRightMaterial;

    /// <summary>To be called again when the tracks have been given other materials.</summary>
    public void CacheMaterials()
    {
        caterpillarLeftMaterial = caterpillarLeft?.Get<Renderer>()?.Material;
        caterpillarRightMaterial = caterpillarRight?.Get<Renderer>()?.Material;
    }

    protected override void OnCreated() => CacheMaterials();

    protected override void OnPhysicsStep()
    {
        if (!vehicleController.IsAvailable)
            return;

        // On the spot the tracks run against each other; under way the outer one speeds up.
        var speed = vehicleController.LocalVelocity.Z;
        var turning = vehicleController.LocalAngularVelocity.Y * turningGain;
        var idle = MathF.Abs(speed) < IdleSpeed;
        Run(caterpillarLeftMaterial, wheelsLeft, idle ? turning : speed + MathF.Max(turning, 0));
        Run(caterpillarRightMaterial, wheelsRight, idle ? -turning : speed - MathF.Min(turning, 0));
    }

    void Run(Material? track, SceneObject? wheels, float speed)
    {
        var distance = speed * Time.Step;
        if (distance == 0)
            return;
        track?.MainTextureOffset += (perpendicular ? Vector2.UnitX : Vector2.UnitY) * distance * trackSpinSpeed;
        if (wheels == null)
            return;
        foreach (var wheel in wheels.Children)
            wheel.Turn(Vectors.Right, wheelSpinSpeed * distance);
    }
}
