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

    static void ReadClan() => ProfileInfo.Clan = ClanInfoFromDict(ProfileInfo.clanInfoDict);
}
