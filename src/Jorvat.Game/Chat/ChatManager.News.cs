using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Chat;

// Looks for news while the main menu shows, so that the chat's button tells who is calling. Every answer also brings
// invitations to a squad.
public sealed partial class ChatManager
{
    const float NewsSeconds = 20;
    const float NewsSecondsOnArrival = 5;

    /// <summary>Applications to a clan are fewer and less urgent than messages.</summary>
    const int LooksPerLookAtClan = 3;

    /// <summary>Then nobody is at the computer, and only a silent game can end the visit.</summary>
    const float LongestIdleSeconds = 120;

    float lastNews = float.NegativeInfinity;
    bool hasArrived;
    int looks;

    bool IsNewsDue =>
        Time.Now - lastNews >= (hasArrived ? NewsSecondsOnArrival : NewsSeconds)
        && GUIPager.ActivePageName == GUIPager.MainMenu
        && HangarController.Instance is { IsInitialized: true, IsBattleEntering: false }
        && InputQueue.IdleTime < LongestIdleSeconds;

    void OnPageChanged() => hasArrived |= GUIPager.ActivePageName == GUIPager.MainMenu;

    /// <summary>Leaves out the public rooms, which call nobody.</summary>
    public void LoadNews()
    {
        if (ProfileInfo.Clan is not null && (hasArrived || ++looks % LooksPerLookAtClan == 0))
            LoadClanMessages();
        hasArrived = false;
        LoadFriendsList();
    }
}
