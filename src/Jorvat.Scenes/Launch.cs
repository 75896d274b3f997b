/*
 * Runs the start-up steps inside the frame loop, in a fixed order: scenes, controls and bindings
 * are set up before the loading scene is loaded.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Controls;
using Jorvat.Scenes.Composition;

namespace Jorvat.Scenes;

/// <summary>Starts the game on an engine that is running.</summary>
public static class Launch
{
    public static void Begin() =>
        FrameLoop.Inside(() =>
        {
            SceneRegistry.Register();
            ControlSettings.ChooseForDevice();
            StoredBindings.LoadOrStoreDefaults();
            ServiceTemplates.Installer().InstallBindings();
            Stage.LoadNow(Loading.SceneName);
        });
}
