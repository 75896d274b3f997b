/*
 * Builds the update window and hands its parts to a DownloadNewerVersion component. The three
 * buttons call that class's static methods directly, while the component gets the same buttons as
 * scene objects, along with the description text and two colours for it.
 */
using Jorvat.Game.Ui;

namespace Jorvat.Scenes.Ui;

/// <summary>The window that offers a newer version of the game.</summary>
public static class UpdatePage
{
    public static void AddTo(HangarFrame frame)
    {
        // The out variables are filled while this expression runs, so the window has to be built
        // before the component that takes them.
        var window = Kit.Window(
            "Window",
            Kit.Title("lblUpdateTitle"),
            Kit.Icon("icon_download", 96).Tinted(Theme.Gold),
            Kit.Text("lblDescription").Wrapped(680).As(out var description),
            Kit.Row(
                Kit.Button("btnLater", DownloadNewerVersion.ClosePopUpWindow, "lblUpdateLater").As(out var later),
                Kit.Button("btnQuitGame", DownloadNewerVersion.QuitGame, "lblUpdateQuit").As(out var quit),
                Kit.MainButton("btnUpdate", DownloadNewerVersion.RedirectToPlayMarket, "lblUpdateNow")
                    .As(out var update)
            )
        );
        frame
            .AddWindow(DownloadNewerVersion.PageName, window)
            .Add(
                new DownloadNewerVersion
                {
                    lblDescription = description,
                    lblDescriptionColor = Theme.Ink,
                    lblDescription_GameNameColor = Theme.Gold,
                    btnBack = later.SceneObject,
                    btnQuitGame = quit.SceneObject,
                    btnUpdate = update.SceneObject,
                }
            );
    }
}
