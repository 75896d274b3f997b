using Jorvat.Game.Ui;

namespace Jorvat.Spares.Ui;

/// <summary>Opens and closes the menu of the video recording button.</summary>
public sealed class VideoRecordMenuBehaviour : MenuBehaviour
{
    public void HideContextMenu() => contextMenu.HideContextMenu();
}
