namespace Jorvat.Game.Ui;

/// <summary>A page that Back can return to, and how it was opened.</summary>
public sealed class HistoryPage(string pageName, bool addToHistory, bool showBlackAlphaLayer, int voiceEventId)
{
    public string PageName => pageName;
    public bool AddToHistory => addToHistory;
    public bool ShowBlackAlphaLayer { get; private set; } = showBlackAlphaLayer;
    public int VoiceEventId { get; private set; } = voiceEventId;

    public void Clean()
    {
        ShowBlackAlphaLayer = false;
        VoiceEventId = GUIPager.NoVoice;
    }
}
