/*
 * Registers the loading scene with the stage and builds its objects. Build is an iterator, so each
 * object is made only when the stage asks for the next: the splash if needed, then the interface,
 * then the object whose components do the loading.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Composition;
using Jorvat.Game.Presentation;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Analytics;
using Jorvat.Scenes.Presentation;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Backend;

/// <summary>The scene between all others: the splash overlay and, at the first start, the server chooser.</summary>
public static class LoadingScene
{
    public static void Register()
    {
        Stage.Register(Loading.SceneName, Build);
        SplashOverlay.Register();
    }

    static IEnumerable<SceneObject> Build()
    {
        // The check runs each time the scene is built, so a splash that already exists is not
        // joined by a second one.
        if (KorvixSplashScreen.Instance == null)
            yield return SplashOverlay.Build();
        // This backdrop belongs to the scene itself and is separate from the overlay's, so its
        // picture is not needed here.
        yield return Kit.Root(
            "UICamera",
            SplashOverlay.Backdrop(out _).OnLayer(DrawLayer.Markers),
            ServerChooserPage.Build(),
            MessageBoxWindow.Build()
        ).SceneObject;
        yield return new SceneObject("Loading").With(
            new LoadingInstaller
            {
                m_ScreenExtensionLoading = PresentationRig.ScreenExtension<ScreenExtensionLoading>(),
            },
            new GameManager(),
            new ServerChoiceReporter(),
            new Loading { musicBox = new(Soundtrack.Box), attributionCallbacks = new(ReportServices.Attribution) }
        );
    }
}
