using Jorvat.Game.Backend;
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

    /// <summary>Leaves out the public rooms, which call nobody.</summary>
    public void LoadNews()
    {
        if (ProfileInfo.Clan is not null && (hasArrived || ++looks % LooksPerLookAtClan == 0))
            LoadClanMessages();
        hasArrived = false;
        LoadFriendsList();
    }

    /// <summary>Has the profile fetched if a clan has taken the player in, turned him down or let him go.</summary>
    static void HearOfClan(Response answer)
    {
        if (answer.HaveErrors || !answer.Prefs.Contains("clan"))
            return;
        var clan = answer.Prefs.ValueString("clan");
        ProfileInfo.IsOutOfStep |=
            clan != (ProfileInfo.Clan?.Name ?? "")
            || answer.Prefs.ValueString("clanAppliedTo") != ProfileInfo.ClanAppliedTo;
    }
}
