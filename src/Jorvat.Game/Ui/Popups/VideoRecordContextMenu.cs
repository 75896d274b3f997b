namespace Jorvat.Game.Ui.Popups;

/// <summary>The menu of the video recording button.</summary>
public sealed class VideoRecordContextMenu : ContextMenu;
