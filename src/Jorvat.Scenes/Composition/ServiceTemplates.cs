/*
 * Fills the resource table with factories for process-wide services, under the paths by which the
 * game loads them, so Register must run before the first such load. Components pass through the
 * private Register, which defers their creation and lets Holder put each on a scene object; the
 * settings of the two networks go in as plain objects. Installer is a separate entry that equips
 * the project installer.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Composition;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Presentation;
using Jorvat.Game.SocialNetworks;
using Jorvat.Scenes.Analytics;
using Jorvat.Scenes.Economy;
using Jorvat.Scenes.Scores;
using Jorvat.Scenes.SocialNetworks;

namespace Jorvat.Scenes.Composition;

/// <summary>The templates of the services that live as long as the process.</summary>
public static class ServiceTemplates
{
    public static void Register()
    {
        Register("Common/Dispatcher", () => new Dispatcher());
        Register("Common/ServiceSettings", GameServicePages.Settings);
        Register(
            "Common/IapManager",
            () => new IapManager { storeService = new CashDesk($"{IapManager.CurrentStore}") }
        );
        Register("Common/SocialSettings", SocialHub);
        Resources.RegisterTemplate(PracticeDialog.TemplatePath, PracticeWindow.Build);
        // The Lazy makes the VK settings at the first load and hands out that one instance
        // afterwards. The factory for "ok" below has no such memory and reads the client settings
        // whenever it runs.
        var vk = new Lazy<VKSettings>(() => VKSettings.From(ClientSettings.Current.Network("vk")));
        Resources.Register(VKSettings.ResourcePath, () => vk.Value);
        Resources.Register(
            OdnoklassnikiSettings.ResourcePath,
            () => OdnoklassnikiSettings.From(ClientSettings.Current.Network("ok"))
        );
        Resources.RegisterTemplate(OkMobile.CanvasPath, PracticeWindow.Canvas);
        Resources.RegisterTemplate("Common/Ads/ThirdPartyAdsManager", AdvertParts.Services);
        Resources.RegisterTemplate(PushNotifications.TemplatePath, Reminders.Service);
        Register("Common/RoutineHelper", () => new RoutineHelper());
        Register("Common/MaterialManager", () => new MaterialManager());
        Register("Common/QualityManager", () => new QualityManager());
    }

    public static ProjectInstaller Installer() =>
        new() { _gameData = new(() => Holder(new GameData())), _metrics = new(ReportServices.Metrics) };

    /// <summary>
    /// The lists hold factories, so no network is created here. The page networks are added to the
    /// dictionary that SocialSettings already owns, not put in its place.
    /// </summary>
    static SocialSettings SocialHub() =>
        new()
        {
            networks = [() => new VkMobile(), () => new OkMobile(new PracticeOkSdk()), () => new Facebook()],
            pageNetworks =
            {
                [SocialPlatform.Vkontakte] = () => new VKManager(),
                [SocialPlatform.Odnoklassniki] = () => new Odnoklassniki(),
                [SocialPlatform.Mail] = () => new Moimir(),
            },
        };

    static void Register(string path, Func<Component> service) =>
        Resources.RegisterTemplate(path, () => Holder(service()));

    /// <summary>
    /// The object is named after the runtime type, so a Dispatcher passed as Component still sits
    /// on "Dispatcher".
    /// </summary>
    static SceneObject Holder(Component service) => new SceneObject(service.GetType().Name).With(service);
}
