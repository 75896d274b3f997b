/*
 * Waits for a hangar scene, asks the Facebook SDK for the app link and opens the page that the
 * link's host names. OnSceneChanged asks at once if the hangar is initialized, and otherwise
 * OnHangarInit asks when the hangar reports that it is. Both paths end in Follow, which sets
 * linkProcessed so that later scene changes don't ask again.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Hangar;
using Jorvat.Game.Signals;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Analytics;

/// <summary>Opens the hangar's page that is named by the link with which the game was launched, such as jorvat://bank.</summary>
public sealed class DeepLinks : Component
{
    const int AfterTheOthers = Dispatcher.NORMAL_PRIORITY + 1;

    readonly Dictionary<string, Action> actions = new()
    {
        ["bank"] = () => GUIPager.SetActivePage(Bank.PageName),
        ["garage"] = () => GUIPager.SetActivePage(VehicleShop.PageName),
        ["patterns"] = () => GUIPager.SetActivePage(PatternShop.PageName),
        ["decals"] = () => GUIPager.SetActivePage(DecalShop.PageName),
        ["sales"] = OpenSales,
    };

    bool linkProcessed;

    protected override void OnCreated() => Stage.SceneChanged += OnSceneChanged;

    protected override void OnDestroyed()
    {
        Stage.SceneChanged -= OnSceneChanged;
        StopWaiting();
    }

    static void OpenSales()
    {
        // Without a running sale the link opens nothing.
        if (SpecialOffersPage.IsSaleGoing)
            GUIPager.SetActivePage(SpecialOffersPage.PageName, voiceEventId: (int)VoiceEventKey.OffersEnter);
    }

    void OnSceneChanged(string from, string to)
    {
        // Ends a wait left from the previous scene, so that at most one subscription is held.
        StopWaiting();
        // Returning here leaves linkProcessed as it is, so an unmet condition only postpones the
        // link to a later scene change.
        if (!Facebook.Sdk.IsInitialized || !GameData.IsHangarScene || linkProcessed)
            return;
        if (HangarController.Instance!.IsInitialized)
            Facebook.Sdk.GetAppLink(Follow);
        else
            Dispatcher.Subscribe(EventId.AfterHangarInit, OnHangarInit, AfterTheOthers);
    }

    void OnHangarInit(EventId id, EventInfo? info)
    {
        StopWaiting();
        Facebook.Sdk.GetAppLink(Follow);
    }

    void StopWaiting() => Dispatcher.Unsubscribe(EventId.AfterHangarInit, OnHangarInit);

    /// <summary>A malformed link is no link.</summary>
    void Follow(string url)
    {
        // Set before the link is examined, so a malformed or unknown link also counts as
        // processed.
        linkProcessed = true;
        if (Uri.TryCreate(url, UriKind.Absolute, out var link) && actions.TryGetValue(link.Host, out var open))
            open();
    }
}
