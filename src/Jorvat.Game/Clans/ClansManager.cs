using Jorvat.Game.Chat;
using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Clans;

/// <summary>Makes the profile's clan from what the backend sent. Clans are managed on the backend's web pages.</summary>
public sealed class ClansManager : Component
{
    public static Clan? ClanInfoFromDict(Dictionary<string, object?> info) =>
        info.Count == 0 ? null : Clan.Create(new JsonPrefs(info));

    public static void OpenAccountManagementWebPage() => WebPageManager.Instance?.OpenPage(PageRoute.Statistics);

    protected override void OnCreated()
    {
        this.Listen(EventId.AfterHangarInit, ReadClan);
        this.Listen(EventId.ProfileInfoLoadedFromServer, ReadClan);
    }

    static void ReadClan()
    {
        ProfileInfo.Clan = ClanInfoFromDict(ProfileInfo.clanInfoDict);
        TellOfChange();
    }

    /// <summary>The clan that was known last is stored, as it may change during a battle or while the game is closed.</summary>
    static void TellOfChange()
    {
        string key = $"Clan{ProfileInfo.profileId}";
        string clan = ProfileInfo.Clan?.Name ?? "";
        string known = SettingsStore.GetText(key, clan);
        SettingsStore.SetText(key, clan);
        // Whoever is alone in a clan has just founded it himself.
        if (clan == known || ProfileInfo.Clan is { MembersCount: 1 })
            return;
        ChatNotice.TellNews(
            clan.Length > 0
                ? Localizer.GetText("lblClanJoined", ColourCodes.Escape(clan))
                : Localizer.GetText("lblClanLeft", ColourCodes.Escape(known))
        );
    }
}
