namespace Jorvat.Game.Ui;

/// <summary>A page that waits for its turn on screen.</summary>
public sealed record QueueablePage(GUIPager.Page Page, PageOptions Options);
