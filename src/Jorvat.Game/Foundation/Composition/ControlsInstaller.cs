namespace Jorvat.Game.Foundation.Composition;

/// <summary>Puts the on-screen controls into a scene.</summary>
public abstract class ControlsInstaller : SceneInstaller
{
    public Template? controlsMobile;
    public SceneObject? controlsParentTransform;

    public override void InstallBindings() => Bind(controlsMobile, controlsParentTransform);
}
