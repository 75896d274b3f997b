namespace Jorvat.Game.Hangar;

/// <summary>Stands still in front of a module.</summary>
public sealed class HangarCamShowingModuleState(HangarCameraController controller) : HangarCamState(controller)
{
    public override void Move() { }
}
