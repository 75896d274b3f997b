using Jorvat.Game.Ui;

namespace Jorvat.Spares.Ui;

/// <summary>The menu of the video recording button.</summary>
public sealed class VideoRecordContextMenu : ContextMenu;
