namespace Jorvat.Game.Ui;

/// <summary>How a page is opened.</summary>
public sealed record PageOptions(bool AddToHistory, bool ShowBlackAlphaLayer, int VoiceEventId);
