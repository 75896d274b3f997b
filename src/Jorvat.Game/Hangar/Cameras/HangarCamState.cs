namespace Jorvat.Game.Hangar;

/// <summary>One way in which the hangar camera moves.</summary>
public abstract class HangarCamState(HangarCameraController controller)
{
    protected HangarCameraController Rig => controller;
    protected SceneObject Root => controller.SceneObject;

    public virtual bool CanChangeState => true;

    /// <summary>Runs every frame while the state is the current one.</summary>
    public abstract void Move();

    /// <summary>Runs when the state is entered.</summary>
    public virtual void OnStateChange() { }
}
