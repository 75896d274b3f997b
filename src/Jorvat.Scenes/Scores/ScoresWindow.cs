/*
 * Builds the leaderboard window and places the manager that creates it from a template. AddTo
 * makes the two context menus at once, while Build runs when the template is used. Build stacks
 * the area switch, the period switch and the list, wraps them in a folding panel and connects the
 * pieces through a ScoresController. The two switches depend on each other: the period switch is
 * given the area switch so that the all-time period can hide its prize button. Sizes are measured
 * down from the window's upper edge.
 */
using Jorvat.Game.Scores;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Scores;

/// <summary>The leaderboard window at the right of the main menu, which folds away behind its handle.</summary>
public static class ScoresWindow
{
    const float InnerWidth = 488;
    const float AreaHeight = 80;
    const float PeriodHeight = 44;
    /// <summary>
    /// The offsets add up from the top: the period switch starts at Theme.Gap + 84, and the list
    /// below it at Theme.Gap + 132. A change of AreaHeight or PeriodHeight moves what follows.
    /// </summary>
    const float PeriodTop = Theme.Gap + AreaHeight + 4;
    const float ListTop = PeriodTop + PeriodHeight + 4;
    /// <summary>
    /// Has to fit between the two arrows of the area switch: 488 - 2 * 56 = 376, which leaves 4 on
    /// either side.
    /// </summary>
    const float TitleWidth = 368;
    const float HandleWidth = 56;

    public static void AddTo(HangarFrame frame)
    {
        // The menus stand outside the window's place, which would cut them off.
        var playerMenu = ScoresMenus.ForPlayers();
        var clanMenu = ScoresMenus.ForClans();
        frame.MainMenu.Holding(playerMenu, clanMenu);
        frame.Root.Holding(
            Kit.Group("ScoresManager")
                .Add(
                    new ScoresManager
                    {
                        scoresTemplate = new(() => Build(playerMenu, clanMenu).SceneObject),
                        templateContainer = frame.ScoresPlace,
                    }
                )
        );
    }

    /// <summary>
    /// Returns the controller of a new window. The menus have to be built already and are stored in
    /// the controller, not added to the window.
    /// </summary>
    public static ScoresController Build(ScoresMenuBehaviourPlayer playerMenu, ScoresMenuBehaviourClan clanMenu)
    {
        var areas = AreaSwitch(out var prizes, out var timer);
        var periods = PeriodSwitch(areas);
        var friendsNote = Kit.Label("lblScoresOfFriends", Theme.Caption);
        // The period switch and the friends' note share one place, so exactly one of them may
        // show. The friends area hides the periods, and the other areas hide the note.
        foreach (var area in areas.panels)
            area.hideOnOpen.Add(area.key == ScoresAreas.Friends ? periods.SceneObject : friendsNote.SceneObject);

        // Stretch takes one vertical margin for both ends, but the list needs ListTop above and
        // Theme.Gap below. It therefore gets the average of the two, and the shift below moves it
        // down by half their difference, 132 / 2 = 66. The top margin grows to ListTop and the
        // bottom one shrinks to Theme.Gap.
        var list = ScoresRows.List(ScoresRows.Width, 0).Stretch(Theme.Gap, (ListTop + Theme.Gap) / 2);
        // Comes after Stretch, as it requires the Dock component to be on the object.
        list.SceneObject.Require<Dock>().Shift = new(0, (Theme.Gap - ListTop) / 2);
        // The list was created with a height of 0, so the visible length is set by hand. It must
        // match the margins above: the window's height less ListTop and Theme.Gap.
        list.VisibleLength = HangarFrame.SideWindowSize.Y - ListTop - Theme.Gap;
        // The friends' rows get a group of their own beside Content under the same parent, so both
        // lie in one scroll area.
        var friends = list
            .Content.Parent!.AddChild(Kit.Group("Content_friends"))
            .Add(new FriendsScoresPage { scrollArea = list, inviteTemplate = new(ScoresRows.Invite) });

        var layout = Kit.Box("ScoresBox", HangarFrame.SideWindowSize.X, HangarFrame.SideWindowSize.Y)
            .Aligned(Anchor.UpperRight)
            .Backed("panel")
            .Blocking()
            .Holding(
                areas.Dock(Anchor.UpperCenter, 0, Theme.Gap),
                periods.Dock(Anchor.UpperCenter, 0, PeriodTop),
                friendsNote.Dock(Anchor.UpperCenter, 0, PeriodTop + 8),
                list,
                Kit.Paragraph("lblScoresEmpty", 400, style: Theme.Caption)
                    .Dock(Anchor.MiddleCenter)
                    .Hidden()
                    .As(out var empty)
            );
        var window = Kit.Group("ScoresWindow", Folding(layout))
            .Add(
                new ScoresController
                {
                    mainLayout = layout,
                    scrollableArea = list,
                    topSwitcher = areas,
                    leftSwitcher = periods,
                    friendsScores = friends,
                    playerItemTemplate = new(ScoresRows.Player),
                    clanItemTemplate = new(ScoresRows.Clan),
                    createClanItemTemplate = new(ScoresRows.CreateClan),
                    playerMenuBehaviour = playerMenu,
                    clanMenuBehaviour = clanMenu,
                    emptyNote = empty.SceneObject,
                    timer = timer.Agent(),
                    overrideBottomPanelHeight = HangarFrame.SideWindowBottom,
                }
            );
        // Subscribed last because the handler belongs to the controller, which needs the switches
        // and the list first.
        prizes.Clicked += window.ShowWeeklyAwardsInfoPage;
        return window;
    }

    /// <summary>
    /// Adds the handle to the layout and wraps both in an AnimatedWindow. The window starts open,
    /// with the closing arrow shown and the opening one hidden.
    /// </summary>
    static AnimatedWindow Folding(UiLayout layout)
    {
        var close = Kit.Icon("icon_right", 22).Tinted(Theme.Soft);
        var open = Kit.Icon("icon_left", 22).Tinted(Theme.Soft).Hidden();
        var handle = Kit.Column(Kit.Icon("icon_trophy", 32).Tinted(Theme.Gold), open, close)
            .Named("btnScores")
            .Gap(12)
            .Sized(HandleWidth, 112)
            .Backed("panel")
            .Pressable();
        // The handle hangs outside the layout's left edge with a gap of 4. As a child of the
        // layout it moves along with it, and it stays in reach when the panel has gone right by
        // its own width and the margin.
        layout.Holding(handle.Dock(Anchor.UpperLeft, -HandleWidth - 4));
        var folding = Kit.Group("Folding", layout)
            .Add(
                new AnimatedWindow
                {
                    deltaPosition = new(layout.Width + Theme.Margin, 0, 0),
                    arrowIsOpened = close.SceneObject,
                    arrowIsClosed = open.SceneObject,
                    button = handle,
                }
            );
        handle.Clicked += folding.OnClick;
        return folding;
    }

    /// <summary>Where the week pays, the area's name is a button that also shows the countdown.</summary>
    static PanelSwitch AreaSwitch(out UiItem prizes, out Label timer)
    {
        // The area's name exists twice, once alone and once inside the prize button. Both come
        // from AreaName, so they have the same style and width.
        var plain = AreaName();
        var coin = Kit.Icon("gold", 24);
        timer = Kit.Label("lblPrizesIn", Theme.Caption with { Size = 21 }).Tinted(Theme.Gold);
        prizes = Kit.Column(AreaName().As(out var name), Kit.Row(coin, timer).Gap(8))
            .Named("btnWeeklyAwards")
            .Gap(0)
            .Sized(TitleWidth, AreaHeight)
            .Backed("slot")
            .Pressable();
        var areas = Switch(
            "Area",
            Kit.Box("Areas", InnerWidth, AreaHeight, prizes),
            plain,
            PanelSwitch.OnNextClick,
            ScoresAreas.World,
            ScoresAreas.Country,
            ScoresAreas.Region,
            ScoresAreas.City,
            ScoresAreas.Clans,
            ScoresAreas.Friends
        );
        // Gives the switch the prize button as its second form, together with the label inside it
        // that has to show the area's name.
        areas.advancedPanel = new(prizes.SceneObject, name.Agent());
        areas.sprMoney = coin;
        return areas;

        static Label AreaName() =>
            Kit.Label("lblScoresWorld", Theme.Heading)
                .Sized(TitleWidth - 2 * Theme.Gap, 0)
                .Adjust(label => label.InlineStyling = false);
    }

    static PanelSwitch PeriodSwitch(PanelSwitch areas)
    {
        var label = Kit.Label("lblScoresWeek", Theme.Caption).Tinted(Theme.Ink);
        var periods = Switch(
            "Period",
            Kit.Box("Periods", 300, PeriodHeight),
            label,
            ScoresController.OnArrowClick,
            "week",
            "allTime"
        );
        // Index 1 is "allTime", by the order of the keys above. Opening it hides the area switch's
        // prize button; if the keys change places, this index has to follow.
        periods.panels[1].hideAdvancedPanelsOnOpen.Add(areas);
        return periods;
    }

    /// <summary>
    /// Turns a box into a switch: one panel for each key, in the given order, with an arrow at
    /// either end. The text key comes from the panel key, so "week" stands for lblScoresWeek, and a
    /// new key needs a text of that form.
    /// </summary>
    static PanelSwitch Switch(string subject, UiLayout box, Label label, Action sound, params string[] keys) =>
        box.Holding(label)
            .SceneObject.Add(
                new PanelSwitch
                {
                    panels =
                    [
                        .. keys.Select(key => new PanelSwitch.PanelOpts
                        {
                            key = key,
                            localeLabelKey = $"lblScores{ScoresAreas.Capitalised(key)}",
                        }),
                    ],
                    panelLabel = label.Agent(),
                    buttonPrevious = Arrow(box, $"btnPrevious{subject}", "icon_left", Anchor.MiddleLeft, sound),
                    buttonNext = Arrow(box, $"btnNext{subject}", "icon_right", Anchor.MiddleRight, sound),
                }
            );

    static PanelSwitch.PanelButton Arrow(UiLayout box, string name, string icon, Anchor side, Action sound)
    {
        // The icon grows with the box: 12 + 80 / 4 = 32 for the areas and 12 + 44 / 4 = 23 for the
        // periods.
        var arrow = Kit.Icon(icon, 12 + box.Height / 4);
        var button = Kit.Box(name, 56, box.Height, arrow).Dock(side).Pressable(sound);
        // Adds the button to the box as a side effect; the returned object just describes it to
        // the switch.
        box.Holding(button);
        return new()
        {
            button = button,
            sprite = arrow,
            useColorsForStateControl = true,
            colorEnabled = Theme.Gold,
        };
    }
}
