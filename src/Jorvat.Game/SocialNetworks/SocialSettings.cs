using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Platform;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

/// <summary>The hub of the social networks: it owns their services, and knows with which the player is logged in.</summary>
public sealed partial class SocialSettings : Component
{
    /// <summary>Makes the services that this edition offers. Those that are components join the hub's object.</summary>
    public Func<ISocialService>[] networks = [];

    /// <summary>The same for a web edition, whose page names one of them with <see cref="SetPlatform"/>.</summary>
    public Dictionary<SocialPlatform, Func<ISocialService>> pageNetworks = [];
    public SocialPlatform buildPlatform;

    static SocialSettings? instance;

    readonly List<ISocialService> services = [];
    ISocialService service = new SocialService();
    int reloadHolds;
    bool isReloadDue;

    public event Action LoginSucceed = delegate { };
    public event Action LogoutSucceed = delegate { };

    public static SocialSettings? Instance => instance ? instance : instance = Stage.Find<SocialSettings>();
    public static event Action? OnLastInviteChanged
    {
        add => ProfileInfo.FuelForInviteChanged += value;
        remove => ProfileInfo.FuelForInviteChanged -= value;
    }
    public static SocialPlatform Platform { get; private set; }
    public static bool IsLoggedIn => !PlatformUndefined;
    public static bool PlatformUndefined => Platform == SocialPlatform.Undefined;
    public static bool PlatformFacebook => Platform == SocialPlatform.Facebook;
    public static bool PlatformVkontakte => Platform == SocialPlatform.Vkontakte;
    public static bool PlatformOdnoklassniki => Platform == SocialPlatform.Odnoklassniki;
    public static bool PlatformMoimir => Platform == SocialPlatform.Mail;
    public static bool IsWebPlatform => WebTools.Page is not null;
    public static bool IsBonusForInviteAvailable => GameData.IsHangarScene && ProfileInfo.isFuelForInviteAvailable;

    /// <summary>An invitation through OK earns nothing, so none is promised there.</summary>
    public static bool PromisesBonusForInvite => IsBonusForInviteAvailable && !PlatformOdnoklassniki;

    public bool AfterWebPlatformDefinedSent { get; set; }

    /// <summary>Without a hub, as while the game quits, nobody is logged in.</summary>
    public static ISocialService GetSocialService() => Instance?.service ?? new SocialService();

    /// <summary>The list itself: a service whose start-up fails drops out of it.</summary>
    public static IEnumerable<ISocialService> AvailableSocialServices() => Instance?.services ?? [];

    /// <summary>Called by the page around a web edition, with the exact name of its platform.</summary>
    public void SetPlatform(string platform_js)
    {
        Platform = ParseName<SocialPlatform>(platform_js);
        if (pageNetworks.TryGetValue(Platform, out var create))
            service = Adopt(create);
    }

    /// <summary>Whoever is entering a battle comes back to a new hangar anyway.</summary>
    public static void ReloadHangar()
    {
        if (HangarController.Instance is { IsBattleEntering: true })
            return;
        HangarController.IsHangarReloadRequired = true;
        Loading.gotoLoadingScene();
    }

    /// <summary>While the condition holds, a log-out puts off its reload of the hangar.</summary>
    public void HoldReload(Func<bool> condition)
    {
        StartRoutine(Hold());

        IEnumerator Hold()
        {
            reloadHolds++;
            yield return Wait.While(condition);
            reloadHolds--;
            ReloadIfDue();
        }
    }

    protected override void OnCreated()
    {
        // Having been found by an early reader of the instance does not mean having been set up.
        if (instance == this)
            instance = null;
        if (!this.BecomeSole(ref instance))
            return;
        buildPlatform = SocialPlatform.Facebook;
        SceneObject.Add<CallbackProcessor>();
        if (!IsWebPlatform)
            services.AddRange(networks.Select(Adopt));
        WebTools.Expose(this, nameof(SetPlatform), SetPlatform);
        WebTools.Expose(this, nameof(ReportSocialActivity), ReportSocialActivity);
        Stage.SceneChanged += OnActiveSceneChanged;
    }

    // The server chooser waits for the social side, which without any service has nothing to wait for.
    protected override void OnStarted()
    {
        if (instance == this && networks.Length == 0)
            CheckSettled();
    }

    protected override void OnDestroyed() => Stage.SceneChanged -= OnActiveSceneChanged;

    static T ParseName<T>(string name)
        where T : struct, Enum =>
        Enum.GetNames<T>().Contains(name)
            ? Enum.Parse<T>(name)
            : throw new ArgumentException($"'{name}' is not a {typeof(T).Name}.");

    ISocialService Adopt(Func<ISocialService> create)
    {
        var network = create();
        network.InitializationFinished += OnSocialInitialized;
        network.LoginSucceed += OnSocialLogin;
        network.LogoutSucceed += OnSocialLogout;
        if (network is Component component)
            SceneObject.Add(component);
        return network;
    }

    void OnSocialInitialized(ISocialService network, SocialInitializationState state)
    {
        Log.Info($"[Social] {network}");
        if (state == SocialInitializationState.Error)
        {
            Log.Info($"[Social] {network} initialize error. Remove from services");
            services.Remove(network);
        }

        Log.Info("[Social] Start check initialize for social");
        var states = services.Select(each =>
            $"{each} isInitialized = {each.IsInitialized} isLoggedIn = {each.IsLoggedIn}\n"
        );
        Log.Info($"[Social]\n{string.Concat(states)}");
        Log.Info("[Social] End check");
        CheckSettled();
    }

    /// <summary>A web edition has settled only with the log-in that its page brings.</summary>
    void CheckSettled()
    {
        if (!IsWebPlatform && services.TrueForAll(each => each.IsInitialized && !each.IsLoggedIn))
            SendAfterWebPlatformDefined();
    }

    void SendAfterWebPlatformDefined()
    {
        if (AfterWebPlatformDefinedSent)
            return;
        AfterWebPlatformDefinedSent = true;
        Log.Info("[Social] Send AfterWebPlatformDefined");
        Dispatcher.Send(EventId.AfterWebPlatformDefined, new EventInfo_SimpleEvent());
    }

    void OnSocialLogin(ISocialService network)
    {
        Platform = network.SocialNetworkInfo?.Platform ?? network.Platform;
        service = network;
        FriendsManager.NoteSocialFriends();
        LoginSucceed();

        // The save carries the network's fields, from which the backend learns of the link.
        if (GameData.IsHangarScene)
            ProfileInfo.SaveToServer(OnFinishCallback);
        Log.Info($"[Social] {network} OnLoggedIn!");
        SendAfterWebPlatformDefined();
        if (!GameData.IsHangarScene)
            return;
        ReloadHangar();
        Dispatcher.Send(EventId.SocialLink, Platform.ToFriendlyString());
    }

    void OnFinishCallback(Response response, bool result)
    {
        if (GUIPager.ActivePageName == Settings.PageName)
            Settings.SetFirstSettingsTab();
        CheckSocialActivity();
    }

    void OnSocialLogout()
    {
        Platform = SocialPlatform.Undefined;
        service = new SocialService();
        FriendsManager.NoteSocialFriends();
        LogoutSucceed();
        isReloadDue = true;
        ReloadIfDue();
    }

    void ReloadIfDue()
    {
        if (!isReloadDue || reloadHolds > 0)
            return;
        isReloadDue = false;

        // Elsewhere the next hangar is built anew anyway, and a battle must go on.
        if (GameData.IsHangarScene)
            ReloadHangar();
    }
}
