namespace Jorvat.Game.Foundation.Signals.Menus;

/// <summary>The player has clicked a server's button.</summary>
public sealed record ServerChoosedSignal;
