using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

/// <summary>
/// Offers the game account and the networks in a row. Once a network is logged in, it shows that one's user and groups
/// in a column instead.
/// </summary>
public abstract class AccountLinkPanel : Component
{
    public required Template<SettingsLoginItemView> loginItemViewTemplate;
    public required Template<SettingsLogoutItemView> logoutItemViewTemplate;
    public required Template<SettingsSocialGroupItemView> groupItemViewTemplate;
    public required UniAlignerBase socialButtonsAligner;
    public required UniAlignerBase groupsAligner;
    public required Widget btnOpenGameAccount;

    /// <summary>Shown together with the game account's button.</summary>
    public SceneObject? accountNote;
    public float spaceBetweenItems;

    /// <summary>The rows go with their handlers.</summary>
    readonly List<SceneObject> rows = [];

    protected static ISocialService? LoggedInService =>
        SocialSettings.AvailableSocialServices().FirstOrDefault(service => service.IsLoggedIn);

    protected virtual float ColumnSpacing => spaceBetweenItems;

    public static void OnBtnOpenGameAccountPageClick() => GUIPager.SetActivePage(GameAccount.PageName);

    public virtual void Initialize()
    {
        DestroyOldItems();
        var service = LoggedInService;
        btnOpenGameAccount.SceneObject.IsActive = service is null;
        accountNote?.IsActive = service is null;
        if (service is null)
            OfferLogins();
        else
            ShowLogin(service);
        socialButtonsAligner.Align();
        groupsAligner.Align();
    }

    protected override void OnStarted()
    {
        Initialize();
        this.Listen(EventId.OnLanguageChange, Initialize);
    }

    static bool SuitsLanguage(ISocialService service) =>
        Localizer.Language == Localizer.LocalizationLanguage.Russian
        || service.Platform is not (SocialPlatform.Vkontakte or SocialPlatform.Odnoklassniki);

    void DestroyOldItems()
    {
        socialButtonsAligner.Clear();
        groupsAligner.Clear();
        rows.ForEach(row => row.Destroy());
        rows.Clear();
    }

    void OfferLogins()
    {
        socialButtonsAligner.AddItem(btnOpenGameAccount, spaceBetweenItems, spaceBetweenItems, position: 0);
        foreach (var service in SocialSettings.AvailableSocialServices().Where(SuitsLanguage))
        {
            var item = Make(loginItemViewTemplate, socialButtonsAligner);
            item.Initialize(service);
            item.LoginSucceed += Initialize;
            socialButtonsAligner.AddItem(item.Layout, 0, spaceBetweenItems);
        }
    }

    void ShowLogin(ISocialService service)
    {
        var user = Make(logoutItemViewTemplate, groupsAligner);
        user.Initialize(service);
        user.LogoutSucceed += Initialize;
        groupsAligner.AddItem(user.Layout, ColumnSpacing, ColumnSpacing);
        foreach (var group in service.AllSocialGroups ?? [])
        {
            var item = Make(groupItemViewTemplate, groupsAligner);
            item.Initialize(group);
            groupsAligner.AddItem(item.Layout, ColumnSpacing, ColumnSpacing);
        }
    }

    T Make<T>(Template<T> template, UniAlignerBase aligner)
        where T : Component
    {
        var item = template.Instantiate(aligner.SceneObject);
        rows.Add(item.SceneObject);
        return item;
    }
}
