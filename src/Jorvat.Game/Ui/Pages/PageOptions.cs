namespace Jorvat.Game.Ui.Pages;

/// <summary>How a page is opened.</summary>
public sealed record PageOptions(bool AddToHistory, bool ShowBlackAlphaLayer, int VoiceEventId);
