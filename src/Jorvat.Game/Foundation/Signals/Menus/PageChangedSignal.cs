namespace Jorvat.Game.Foundation.Signals.Menus;

/// <summary>The hangar shows another page.</summary>
public sealed record PageChangedSignal(string? PrevPage, string CurPage);
