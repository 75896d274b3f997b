namespace Jorvat.Game.Hud;

// On a steep slope a level view would lose the sight above its upper edge or, downhill, the own vehicle below its lower.
public partial class GroundCamera
{
    /// <summary>Degrees of slope on which the view stays level, and by which it lags behind a steeper one.</summary>
    const float SlopeUnheeded = 10;
    const float LeanSmoothTime = 0.3f;

    Quaternion levelCraneRotation;
    Vector3 levelLookPlace;
    float lean;
    float leanVelocity;

    /// <summary>The degrees by which a view of a vehicle looks up or, if negative, down its slope.</summary>
    public static float LeanOn(Vector3 vehicleUp, Vector3 heading)
    {
        var barrel = Vectors.ProjectOnPlane(heading with { Y = 0 }, vehicleUp).Normalized();
        var slope = MathF.Asin(Math.Clamp(barrel.Y, -1, 1)) * Maths.ToDegrees;
        return slope - Math.Clamp(slope, -SlopeUnheeded, SlopeUnheeded);
    }

    void StandLevel()
    {
        levelCraneRotation = crane.LocalRotation;
        levelLookPlace = lookPoint.LocalPosition;
        lean = leanVelocity = 0;
    }

    /// <summary>Turns the crane and what the camera looks at about the rig, whose own pitch is the player's.</summary>
    void LeanWithSlope()
    {
        var wanted = LeanOn(Followed.Turret.Up, Rig.Forward);
        lean = Maths.SmoothDamp(lean, wanted, ref leanVelocity, LeanSmoothTime, Time.Delta);
        var turn = Rotations.Euler(-lean, 0, 0);
        crane.LocalRotation = turn * levelCraneRotation;
        lookPoint.LocalPosition = turn.Turn(levelLookPlace);
    }
}
