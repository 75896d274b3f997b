using Jorvat.Game.Controls;

namespace Jorvat.Game.Composition;

/// <summary>Puts the on-screen controls into a scene.</summary>
public abstract class ControlsInstaller : SceneInstaller
{
    public Template? controlsMobile;
    public SceneObject? controlsParentTransform;

    /// <summary>In place of the template, for a scene whose other parts are wired to the controls as it is built.</summary>
    public JoystickManager? placedControls;

    public override void InstallBindings()
    {
        Bind(controlsMobile, controlsParentTransform);
        Bind(placedControls);
    }
}
