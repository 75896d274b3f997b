using Jorvat.Game.Ui;

namespace Jorvat.Game.Squads;

/// <summary>The context menu of a squad's member.</summary>
public sealed class SquadContextMenu : ContextMenu;
