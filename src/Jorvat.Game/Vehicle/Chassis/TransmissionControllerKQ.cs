using Jorvat.Game.Tools;

namespace Jorvat.Game.Vehicle;

/// <summary>The transmission of a wheeled tank.</summary>
public sealed class TransmissionControllerKQ : TransmissionController
{
    const float SPIN_RATIO = 8;
    const float STEERING_SMOOTHNESS_RATIO = 0.5f;

    public required TankControllerKQ tankController;

    float currentTurnValue;

    protected override float SpinRatio => SPIN_RATIO;

    public override void Receive()
    {
        var drive = tankController.YAxisAcceleration;
        var turn = tankController.XAxisAcceleration;

        // The wheels spin while it turns on the spot, too.
        Spin(Wheel.Mode.All, HelpTools.Approximately(drive, 0) ? turn : drive);
        currentTurnValue = Maths.Lerp(currentTurnValue, turn, STEERING_SMOOTHNESS_RATIO);
        Turn(currentTurnValue);
    }
}
