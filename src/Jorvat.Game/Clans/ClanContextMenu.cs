using Jorvat.Game.Ui;

namespace Jorvat.Game.Clans;

/// <summary>The context menu of a clan in a list.</summary>
public sealed class ClanContextMenu : ContextMenu;
