/*
 * Builds the places where a player links an account: a profile tab, the same tab in a dialog, a
 * suggestion page and the form for the game account. ProfileTab and the suggestion both get their
 * room from Area, which holds a row of log-ins and a column of groups at the same centre. Item
 * views are passed as templates, so they are made when the component asks for them. The game
 * account's form is filled field by field and added to its page last. Texts differ when the client
 * settings say that play is solo.
 */
using Jorvat.Game.Data;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.SocialNetworks;

/// <summary>Where a player links an account: the settings' tab, the same as a window, the suggestion and the game account.</summary>
public static class AccountPages
{
    const float Width = 1000;
    const float Height = 330;
    /// <summary>
    /// As wide as three buttons with two gaps, to match the row of recovery, register and log-in
    /// below the fields.
    /// </summary>
    const float FormWidth = 3 * Theme.ButtonWidth + 2 * Theme.Gap;
    const float Spacing = 8;

    /// <summary>
    /// Read from the current settings at each use, but the pages use it while they are being built,
    /// so a later change does not alter a page that stands.
    /// </summary>
    static bool IsSolo => ClientSettings.Current.IsSolo;

    public static void AddTo(HangarFrame frame)
    {
        frame.AddPage(
            ProfileSettingsTab.PageName,
            Kit.Dialog(
                "Dialog",
                "lblSocialsTitle",
                ProfileTab(),
                Kit.Button("btnClose", GUIPager.Back, "lblCloseWindow")
            )
        );
        AddSuggestion(frame);
        AddGameAccount(frame);
    }

    /// <summary>
    /// Each call builds a new set of controls, so the tab can stand in more than one place without
    /// sharing any objects.
    /// </summary>
    public static SceneObject ProfileTab()
    {
        var instruction = Kit.Row(Kit.Label("lblLinkReward"), Kit.Amount("gold", out var coin, out var amount))
            .Named("Instruction")
            .Gap(12);
        var area = Area(out var row, out var column, out var account);
        return Kit.Box(
                "ProfileTab",
                Width,
                Height + 40,
                area.Dock(Anchor.MiddleCenter),
                instruction.Dock(Anchor.UpperCenter),
                Kit.Label("lblAccountNote", Theme.Caption).Dock(Anchor.LowerCenter, 0, 16).As(out var note)
            )
            .SceneObject.With(
                new ProfileSettingsTab
                {
                    loginItemViewTemplate = new(SocialViews.LoginItem),
                    logoutItemViewTemplate = new(LogoutItem),
                    groupItemViewTemplate = new(GroupItem),
                    socialButtonsAligner = row,
                    groupsAligner = column,
                    btnOpenGameAccount = account,
                    accountNote = note.SceneObject,
                    goInstruction = instruction.SceneObject,
                    rewardMoneyValue = amount,
                    rewardMoneyIcon = coin,
                    spaceBetweenItems = Spacing,
                    spaceBetweenVerticalItems = Spacing / 2,
                }
            );
    }

    static void AddSuggestion(HangarFrame frame)
    {
        var area = Area(out var row, out var column, out var account);
        var networks = Kit.Paragraph("lblLinkSuggestionNetworks", Width - 100);
        // The component is added to the links area, not to the page; the page itself gets the
        // trigger.
        area.SceneObject.Add(
            new LinkSuggestion
            {
                networksText = networks.SceneObject,
                loginItemViewTemplate = new(SocialViews.LoginItem),
                logoutItemViewTemplate = new(LogoutItem),
                groupItemViewTemplate = new(GroupItem),
                socialButtonsAligner = row,
                groupsAligner = column,
                btnOpenGameAccount = account,
                spaceBetweenItems = Spacing,
            }
        );
        var dialog = Kit.Dialog(
            "Dialog",
            "lblLinkSuggestionTitle",
            Kit.Paragraph("lblLinkSuggestion", Width - 100).Adjust(text => text.SceneObject.IsActive = !IsSolo),
            networks,
            area,
            Kit.Button("btnClose", LinkSuggestion.Skip, "lblLinkLater")
        );
        frame.AddPage(LinkSuggestion.PageName, dialog).Add<LinkSuggestionTrigger>();
    }

    static void AddGameAccount(HangarFrame frame)
    {
        var login = Kit.MainButton("btnAccountLogin");
        var register = Kit.Button("btnAccountRegister");
        var recovery = Kit.Button("btnPassRecovery", GameAccount.OnPassRecoveryClick);
        // Created before the dialog, because the dialog shows its fields and the two Shaking calls
        // write their tweens into it.
        var account = new GameAccount
        {
            header_gameNameColor = Theme.Gold,
            header_textColor = Theme.Ink,
            btnLogin = login.Activatable(),
            btnRegister = register.Activatable(),
            btnPassRecovery = recovery.Activatable(),
            email = Kit.Field("inputAccountEmail", FormWidth, "lblAccountEmail"),
            password = Kit.Field("inputPassword", FormWidth, "lblAccountPassword").Adjust(box => box.IsPassword = true),
            lblGameAccountTitle = Kit.Text("Title", style: Theme.Title),
        };
        var dialog = Kit.Dialog(
            "Dialog",
            account.lblGameAccountTitle,
            WherePassword(),
            Shaking(account.email, out account.emailTween),
            Shaking(account.password, out account.passTween),
            Kit.Paragraph("lblAccountReplaces", FormWidth, style: Theme.Caption).Tinted(Theme.Gold),
            Kit.Row(recovery, register, login)
        );
        // Relies on the dialog having a descendant named "Window". The exclamation mark checks
        // nothing at run time, so a changed name would leave no object to hold the button.
        dialog.SceneObject.Descendant("Window")!.Holding(Kit.CloseButton("btnClose", GUIPager.Back));
        login.Clicked += account.OnLoginClick;
        register.Clicked += account.OnRegisterClick;
        // The component joins the page last, when its controls and tweens are set.
        frame.AddPage(GameAccount.PageName, dialog).Add(account);
    }

    /// <summary>
    /// Says where the password comes from. Outside solo play it is one paragraph; in solo play it
    /// is another paragraph with the outbox folder from the settings below it.
    /// </summary>
    static SceneEntity WherePassword()
    {
        if (!IsSolo)
            return Kit.Paragraph("lblAccountWherePassword", FormWidth, style: Theme.Caption);
        var folder = Kit.Text("Outbox", ClientSettings.Current.SoloOutbox, Theme.Caption).Tinted(Theme.Ink);
        // The text is a folder path, so it is shown without inline styling.
        folder.InlineStyling = false;
        return Kit.Column(
                Kit.Paragraph("lblSoloWherePassword", FormWidth, style: Theme.Caption),
                folder.Sized(FormWidth, 0)
            )
            .Gap(4);
    }

    /// <summary>The room that the row of log-ins and the column of groups take by turns.</summary>
    static UiLayout Area(out UniAligner row, out UniAligner column, out UiItem account)
    {
        var area = Kit.Box("Links", Width, Height);
        account = SocialViews
            .Tile(
                "btnOpenGameAccount",
                Kit.Icon("icon_mail", 72).Tinted(Theme.Gold),
                Kit.Label("lblGameAccount", Theme.Strong)
            )
            .Pressable(AccountLinkPanel.OnBtnOpenGameAccountPageClick);
        row = Kit.Group("Logins", account)
            .Add(new UniAligner { alignOn = area, position = UniAligner.Positions.Center });
        column = Kit.Group("Groups")
            .Add(
                new UniAligner
                {
                    alignOn = area,
                    position = UniAligner.Positions.Center,
                    isVertical = true,
                }
            );
        return area.Holding(row, column);
    }

    static SettingsLogoutItemView LogoutItem() => SocialViews.LogoutItem(Width);

    static SettingsSocialGroupItemView GroupItem() => SocialViews.GroupItem(Width);

    /// <summary>
    /// The tween goes on the field and not on the box around it, so the box keeps its fixed size
    /// and place in the form while the field shakes. The tween is handed out for the caller to
    /// store.
    /// </summary>
    static UiLayout Shaking(TextField field, out TweenBase? tween)
    {
        tween = field.SceneObject.Add(new TweenShake { animationType = TweenShake.AnimationType.Periodic, speed = 30 });
        return Kit.Box("Field", FormWidth, Theme.ControlHeight, field);
    }
}
