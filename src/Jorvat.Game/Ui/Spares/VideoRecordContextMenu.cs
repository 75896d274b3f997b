namespace Jorvat.Game.Ui;

/// <summary>The menu of the video recording button.</summary>
public sealed class VideoRecordContextMenu : ContextMenu;
