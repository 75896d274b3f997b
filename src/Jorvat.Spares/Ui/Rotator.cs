/*
 * Init spreads a full turn over the step's duration, and Anim adds one portion per call, whatever
 * time it is given.
 */
namespace Jorvat.Spares.Ui;

/// <summary>Turns an object once round in each cycle.</summary>
public sealed class Rotator : IAnimation
{
    SceneObject? target;
    Quaternion startRotation;
    float degreesPerFrame;

    public void Init(AnimUIComponent component)
    {
        target = component.Target;
        startRotation = component.Target.Rotation;
        // With a Time.Step of 0.02, speed 1 and duration 2, this is 3.6 degrees.
        degreesPerFrame = (component.Reverse ? -360 : 360) * Time.Step * component.Speed / component.Duration;
    }

    public void Anim(float time) => target?.Turn(Vectors.Forward, degreesPerFrame);

    public void Reset() => target?.Rotation = startRotation;
}
