// Provisional: holds only what its callers need so far.
namespace Jorvat.Scenes.Hangars;

/// <summary>The hangar, in its standard and premium form, each also dressed for the New Year.</summary>
public static class HangarScene
{
    public static void Register()
    {
        foreach (var variant in (string[])["Standart", "Premium", "Standart_ny", "Premium_ny"])
            Stage.Register($"Hangar_Jorvat_{variant}", Build);
    }

    static IEnumerable<SceneObject> Build() =>
        [
            HangarInterface.Build().As(out var frame).Root,
            new SceneObject("Hangar").With(
                new HangarInstaller(),
                new ControlsInstallerHangar(),
                new HangarController { GuiCamera = frame.Camera },
                new TokenExpireResponse()
            ),
            PresentationRig.Hangar(),
        ];
}
