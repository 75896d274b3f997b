namespace Jorvat.Game.Hangar;

/// <summary>Orbits the vehicle behind a page that needs the pointer itself.</summary>
public sealed class HangarCamIdleWithoutControlState(HangarCameraController controller) : HangarCamState(controller)
{
    public override void Move()
    {
        Rig.Rotate();
        Rig.ApproximateToDefaultRotationSpeed();
    }
}
