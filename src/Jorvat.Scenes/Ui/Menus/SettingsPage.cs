/*
 * Builds the settings window: a row of tab buttons, a box in which the tabs' pages lie over each
 * other, and a footer with the player's id and the cancel and save buttons. AddTo creates the
 * controls tab by tab, catches them in out variables and hands them to one Settings component.
 * Only then does it connect the buttons that need that instance. The small helpers at the end keep
 * captions, options and buttons to one set of widths, all derived from Width.
 */
using Jorvat.Game.Clans;
using Jorvat.Game.Controls;
using Jorvat.Game.Ui;
using Jorvat.Scenes.SocialNetworks;

namespace Jorvat.Scenes.Ui;

/// <summary>The settings window with its five tabs.</summary>
public static class SettingsPage
{
    const float Width = 1120;
    const float TabHeight = 440;
    /// <summary>
    /// Only the Media tab gets this width; the other four share what remains.
    /// </summary>
    const float WideTab = 280;
    const float CaptionWidth = 280;
    /// <summary>
    /// What a line has left beside its caption: 1120 - 280 = 840, less one gap.
    /// </summary>
    const float ControlWidth = Width - CaptionWidth - Theme.Gap;

    public static void AddTo(HangarFrame frame)
    {
        // The array's order is the order of the tab buttons, and its first entry is the one opened
        // at the start. The controls must be created here, before the component below, because its
        // fields are filled from the out variables.
        SettingsPages[] tabs =
        [
            Tab(
                "Main",
                Line(
                    "lblSettingsNickname",
                    Kit.Field("inputNickName", 440).As(out var nickName),
                    Kit.Amount("gold", out var coin, out var price).As(out var priceRow),
                    Kit.Row(
                            Kit.Label("lblFirstNicknameFree", Theme.Caption),
                            Kit.Amount("gold", out var laterCoin, out var laterPrice)
                        )
                        .As(out var laterRow)
                ),
                Line(
                    "lblSettingsLanguage",
                    Kit.IconButton("btnPreviousLanguage", "icon_left").As(out var previous),
                    Kit.Text("lblLanguageName", "", Theme.Strong).Sized(280, 0).As(out var language),
                    Kit.IconButton("btnNextLanguage", "icon_right").As(out var next),
                    OwnLanguageName.Build()
                ),
                Kit.Divider(Width),
                Kit.Checkbox("chkHideMyFlag", "lblSettingsHideFlag").As(out var hideFlag),
                Choices(
                        "Avatars",
                        "lblSettingsShowBeside",
                        "Avatar",
                        ["showEverything", "showOnlyFlags", "showNothing", "showOnlyAvatars"]
                    )
                    .As(out var avatars),
                Kit.Row(
                    WideButton(
                            "btnAccountManagement",
                            "lblSettingsAccount",
                            "icon_link",
                            ClansManager.OpenAccountManagementWebPage
                        )
                        .As(out var account),
                    WideButton("btnChooseServer", "lblSettingsServer", "icon_server", Settings.OnChooseServerClicked)
                )
            ),
            Tab(
                "Media",
                Choices("Graphics", "lblSettingsGraphics", "Graphics", ["0", "1", "2", "3", "4"]).As(out var graphics),
                Line("lblSettingsDisplay", WindowModeButton.Build(ControlWidth / 2)),
                Kit.Divider(Width),
                Line(
                    "lblSettingsMusic",
                    Kit.Icon("icon_music").Tinted(Theme.Soft),
                    Kit.Slider("sliderMusic", ControlWidth - 60).As(out var music)
                ),
                Line(
                    "lblSettingsSounds",
                    Kit.Icon("icon_sound").Tinted(Theme.Soft),
                    Kit.Slider("sliderSound", ControlWidth - 60).As(out var sound)
                ),
                Kit.Checkbox("chkVoiceOff", "lblSettingsVoiceOff").As(out var voice)
            ),
            Tab(
                "Controls",
                Kit.Checkbox("chkInvert", "lblSettingsInvert").As(out var invert),
                Kit.Checkbox("chkTurretButton", "lblSettingsTurretButton").As(out var turret),
                Kit.Checkbox("chkDoubleTap", "lblSettingsDoubleTap").As(out var doubleTap),
                Kit.Checkbox("chkAutoAim", "lblSettingsAutoAim").As(out var autoAim),
                Kit.Checkbox("chkMouseControl", "lblSettingsMouse").As(out var mouse),
                Kit.Divider(Width),
                ControlPageButtons(frame)
            ),
            Tab(
                "Reminders",
                Kit.Label("lblSettingsRemindMe", Theme.Caption),
                Kit.Checkbox("chkPushDailyBonus", "lblSettingsPushBonus").As(out var pushBonus),
                Kit.Checkbox("chkPushUpgrade", "lblSettingsPushUpgrade").As(out var pushUpgrade),
                Kit.Checkbox("chkPushFuel", "lblSettingsPushFuel").As(out var pushFuel),
                Kit.Divider(Width),
                Kit.Paragraph("lblSettingsRemindersNote", Width, style: Theme.Caption)
            ),
            Tab("Profile", Kit.Box("Middle", Width, TabHeight, AccountPages.ProfileTab())),
        ];
        // The double tap option is shown only on devices with a touch screen. The checkbox is
        // built in either case, so the component's field is filled on all of them.
        doubleTap.SceneObject.IsActive = App.Device.HasTouchScreen;
        // The footer stands outside the tab pages, so the player's id, cancel and save stay in
        // view whichever tab is open.
        var window = Kit.Window(
            "Window",
            Kit.Title("lblSettingsTitle"),
            Kit.Row([.. tabs.Select(tab => tab.Button)]).Named("Tabs").Gap(8),
            Kit.Box("TabPages", Width, TabHeight, [.. tabs.Select(tab => tab.Page)]),
            Kit.Spread(
                Width,
                Kit.Text("lblPlayerId", "", Theme.Caption)
                    .Aligned(Anchor.MiddleLeft)
                    .Sized(400, 0)
                    .As(out var playerId),
                Kit.Row(
                    Kit.Button("btnCancel", Cancel, "lblSettingsCancel"),
                    Kit.MainButton("btnSubmit", caption: "lblSettingsSave").As(out var submit)
                )
            )
        );
        // The component goes on the page's holder, which stays active while the pager shows and
        // hides the window in its wrapper.
        var settings = frame
            .AddWindow(Settings.PageName, window)
            .Add(
                new Settings
                {
                    tabs = tabs,
                    nickName = nickName,
                    changeNickPrice = priceRow.SceneObject,
                    lblChangeNickPrice = price,
                    sprChangeNickCurrency = coin,
                    laterNickPrice = laterRow.SceneObject,
                    lblLaterNickPrice = laterPrice,
                    sprLaterNickCurrency = laterCoin,
                    lblLanguage = language,
                    hideMyFlag = hideFlag,
                    avatarOptions = avatars,
                    btnAccountManagement = account.SceneObject,
                    graphics = graphics,
                    musicSlider = music,
                    soundSlider = sound,
                    voiceOff = voice,
                    invert = invert,
                    turretButton = turret,
                    fireOnDoubleTap = doubleTap,
                    autoAim = autoAim,
                    mouseControl = mouse,
                    pushForDailyBonus = pushBonus,
                    pushForUpgrade = pushUpgrade,
                    pushForFuel = pushFuel,
                    lblPlayerId = playerId,
                }
            );
        // These handlers are methods of the instance, so they can be attached only now. Cancel and
        // the server button use static methods and were wired while they were built.
        previous.Clicked += settings.PreviousLanguage;
        next.Clicked += settings.NextLanguage;
        submit.Clicked += settings.Submit;
        // Tab creates its pages hidden, so without this the window would open with an empty
        // middle.
        tabs[0].Select(true);
        // All tabs share one handler. It is attached after the first selection, which is made
        // directly and not through a click.
        foreach (var tab in tabs)
            tab.Button.Item.ItemClicked += settings.PageSelectionClick;
    }

    /// <summary>
    /// Resets the settings first and then leaves through the pager, the way the back button of a
    /// page would be expected to lead. Being static, it can be given to the button before the
    /// Settings component exists.
    /// </summary>
    static void Cancel()
    {
        Settings.ResetSettings();
        GUIPager.Back();
    }

    /// <summary>
    /// Lays the buttons out in two columns. Each is registered with Opening, so it stays hidden
    /// until the page it leads to is added, which may happen after the settings are built. The
    /// instance of the sensitivity page is looked up at the click, not here, so it need not exist
    /// yet.
    /// </summary>
    static StackLayout ControlPageButtons(HangarFrame frame) =>
        Kit.Grid(
            2,
            frame.Opening(
                UserRemapKeyboard.PageName,
                WideButton(
                    "btnRemapKeys",
                    "lblSettingsKeys",
                    "icon_keyboard",
                    () => GUIPager.SetActivePage(UserRemapKeyboard.PageName, false, true)
                )
            ),
            frame.Opening(
                AdvancedSettingsUserInput.PageName,
                WideButton(
                    "btnAdvancedInput",
                    "lblSettingsSensitivity",
                    "icon_sliders",
                    () => AdvancedSettingsUserInput.Instance!.OpenPage()
                )
            ),
            frame.Opening(
                BattleSettings.PageName,
                WideButton("btnBattleSettings", "lblSettingsLayout", "icon_move", Settings.OpenBattleSettingsWindow)
            )
        );

    /// <summary>
    /// The name serves three times: "Media" names the column, the button "tabMedia" and the caption
    /// key "lblSettingsTabMedia". The five buttons fill the window exactly: four gaps of 8 make 32,
    /// so the narrow ones get (1120 - 32 - 280) / 4 = 202. A sixth tab would need new figures here.
    /// </summary>
    static SettingsPages Tab(string name, params SceneEntity[] lines) =>
        new(
            Kit.Column(lines).Named(name).Gap(20).Aligned(Anchor.UpperLeft).Dock(Anchor.UpperLeft).Hidden().SceneObject,
            Kit.Tab($"tab{name}", $"lblSettingsTab{name}", name == "Media" ? WideTab : (Width - 32 - WideTab) / 4)
        );

    /// <summary>
    /// The fixed caption width makes the controls of all lines start at the same place, and the
    /// fixed height keeps the lines even whatever they hold.
    /// </summary>
    static StackLayout Line(string caption, params SceneEntity[] controls) =>
        Kit.Row([Kit.Label(caption).Aligned(Anchor.MiddleLeft).Sized(CaptionWidth, 0), .. controls])
            .Sized(0, Theme.ControlHeight);

    /// <summary>A line of options, of which four at a time have room.</summary>
    static ToggleGroup Choices(string name, string caption, string prefix, string[] options)
    {
        // Passed to the row as well as used in the width below, so that the two cannot drift
        // apart.
        const float Gap = 8;
        // Four options and the three gaps between them, 24 units in all, fill the control's width.
        const float OptionWidth = (ControlWidth - 3 * Gap) / 4;
        // Each option gives both a name and a caption key: "showNothing" with the prefix "Avatar"
        // becomes "optAvatar_showNothing" and "lblAvatar_showNothing". Renaming an option
        // therefore needs a new text too. The label is narrower than its share by two gaps, which
        // leaves room for the toggle's edges.
        Toggle[] toggles =
        [
            .. options.Select(option =>
                Kit.Choice(
                    $"opt{prefix}_{option}",
                    Kit.Label($"lbl{prefix}_{option}", Theme.Strong).Sized(OptionWidth - 2 * Theme.Gap, 32)
                )
            ),
        ];
        // The group receives the toggles in the order of the options, so reordering the strings
        // reorders the group as well.
        return Line(caption, Kit.Row(toggles).Gap(Gap))
            .Named(name)
            .SceneObject.Add(new ToggleGroup { Toggles = toggles });
    }

    /// <summary>
    /// Half the window less half a gap, so that two of these side by side, with a gap between them,
    /// span the full width.
    /// </summary>
    static UiItem WideButton(string name, string caption, string icon, Action onClick) =>
        Kit.Button(name, onClick, caption, icon).Sized((Width - Theme.Gap) / 2, Theme.ControlHeight);
}
