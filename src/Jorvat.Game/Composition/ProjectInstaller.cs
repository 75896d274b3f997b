/*
 * Builds the process-wide services in a fixed order. InstallBindings first connects the profile's
 * handlers, then spawns the services through FromTemplate or OnNewObject, which both end in Keep.
 * Last it initializes the screen data and ties the disposals to App.Quitting.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Hangar;
using Jorvat.Game.Presentation;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Squads;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Composition;

/// <summary>Creates the services that live as long as the process, once, before the first scene.</summary>
public sealed class ProjectInstaller
{
    public required Template _gameData;
    public required Template _metrics;

    /// <summary>The order matters: a service may use those before it while it is being created.</summary>
    public void InstallBindings()
    {
        var screenData = new ScreenExtensionData();
        Dispatcher.LetTravel(PeerMessages.All);
        // Subscribed before the first service is spawned, so that profile events raised while the
        // services are created already have their listeners.
        LetProfileTell();
        FromTemplate("Common/Dispatcher");
        FromTemplate("Common/ServiceSettings");
        FromTemplate("Common/IapManager");
        FromTemplate("Common/SocialSettings");
        FromTemplate("Common/Ads/ThirdPartyAdsManager");
        FromTemplate("Common/RoutineHelper");
        FromTemplate("Common/MaterialManager");
        AdoptQualityManager();
        OnNewObject(new Manager());
        OnNewObject(new Localizer());
        OnNewObject(new Registry(), "AvatarsRegistry");
        FromTemplate(_gameData);
        OnNewObject(new WebPageManager());
        OnNewObject(new KitsManager());
        FromTemplate(_metrics);
        // Relies on both instances: IapManager is spawned near the top and WebPageManager just
        // above, so this line cannot move before either.
        var redirects = IapManager.Instance!.RedirectService = new ExternalRedirectService(WebPageManager.Instance!);

        screenData.Initialize();
        App.Quitting += redirects.Dispose;
        App.Quitting += screenData.Dispose;
    }

    /// <summary>Who hears of the profile apart from the dispatcher's events.</summary>
    static void LetProfileTell()
    {
        ProfileInfo.FuelDated += HangarController.RefuelSinceLastVisit;
        // Settings is looked up at each event, so nothing happens while there is none.
        ProfileInfo.NickEnteredChanged += () => Settings.Instance?.UpdateChangeNickPrice();
        ProfileInfo.QuestsTold += QuestsInfo.FromDictionary;
        ProfileInfo.SquadsTold += SquadFacade.HandleProfileInfoChanges;
        ProfileInfo.DebugPanelWanted += KorvixSplashScreen.InstantiateDebugPanel;
        // A plain assignment, unlike the subscriptions above: a later one would replace this
        // handler.
        ProfileInfo.TellHangar = HangarController.HearOfProfile;
    }

    /// <summary>The dispatcher's creation has already had the game data make one.</summary>
    static void AdoptQualityManager() =>
        (Stage.Find("QualityManager") ?? FromTemplate("Common/QualityManager")).IsPersistent = true;

    /// <summary>
    /// A missing template stops the installation with a ContentException that names the path.
    /// </summary>
    static SceneObject FromTemplate(string path) =>
        FromTemplate(Resources.LoadTemplate(path) ?? throw new ContentException($"There is no template '{path}'."));

    static SceneObject FromTemplate(Template template) => Keep(template.DraftUnderOwnName());

    /// <summary>
    /// Without a name the object takes its service's type name, such as Manager; the Registry is
    /// given AvatarsRegistry instead.
    /// </summary>
    static void OnNewObject(Component service, string? name = null) =>
        Keep(new SceneObject(name ?? service.GetType().Name).With(service));

    static SceneObject Keep(SceneObject draft)
    {
        // Marked while still a draft, so the object is persistent from the moment it is spawned.
        draft.IsPersistent = true;
        return draft.Spawn();
    }
}
