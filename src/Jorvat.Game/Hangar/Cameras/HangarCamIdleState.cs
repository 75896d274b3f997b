namespace Jorvat.Game.Hangar;

/// <summary>Orbits the vehicle and obeys the player.</summary>
public sealed class HangarCamIdleState(HangarCameraController controller) : HangarCamState(controller)
{
    public override void Move()
    {
        Rig.ManualControl();
        Rig.Rotate();
    }
}
