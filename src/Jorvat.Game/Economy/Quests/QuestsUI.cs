// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Economy.Quests;

/// <summary>The page of the day's quests.</summary>
public sealed class QuestsUI : Component
{
    public static QuestsUI? Instance { get; set; }

    public static void SetQuestsTimer(double timeStamp) { }

    public void MarkerizeQuestList() { }
}
