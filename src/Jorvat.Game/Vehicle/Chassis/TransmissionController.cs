using Jorvat.Game.Tools;

namespace Jorvat.Game.Vehicle;

/// <summary>Spins and steers the wheels below it.</summary>
public class TransmissionController : Component
{
    const float SPIN_RATIO = 2.8f;

    public bool isInversed;

    Wheel[] wheels = [];

    /// <summary>Degrees for each unit of a spin.</summary>
    protected virtual float SpinRatio => SPIN_RATIO;

    /// <summary>Follows the controls of a vehicle that this client drives, for one physics step.</summary>
    public virtual void Receive() { }

    public void Spin(Wheel.Mode mask, float value)
    {
        if (HelpTools.Approximately(value, 0))
            return;
        foreach (var wheel in wheels)
        {
            if ((wheel.mode & mask) != 0)
                wheel.Spin(SpinRatio * (isInversed ? -value : value));
        }
    }

    public void Turn(float value)
    {
        foreach (var wheel in wheels)
            wheel.Turn(value);
    }

    protected override void OnCreated() => wheels = SceneObject.GetAllBelow<Wheel>();
}
