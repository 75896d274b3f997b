/*
 * Builds the widgets at the top of the battle HUD and hands their parts to the game components
 * that run them. Panel makes one page with the clock, mode caption, purse, gold rush and prolong
 * offer, while Scores, Quest and Buttons have BattleHud.Wrapper enclose their pieces, so that each
 * module gets a wrapper along with its widgets. Shared constants tie the places together: the
 * purse's height sets where the buttons start, and these set where the quest line lies. Game mode,
 * tutorial and mouse control are read once, during building.
 */
using Jorvat.Game.Controls;
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Hud;

/// <summary>The top of the HUD: clock and scores in the middle; buttons, purse and quest on the left.</summary>
static class TopParts
{
    const float ClockWidth = 180;
    const float SideWidth = 220;
    const float Height = 78;
    const float ButtonSide = 60;
    /// <summary>
    /// The gap of 12 is part of the pitch, so the four slots start 0, 72, 144 and 216 to the right
    /// of the HUD's edge margin.
    /// </summary>
    const float ButtonPitch = ButtonSide + 12;
    const float PurseHeight = 88;
    /// <summary>
    /// Top margin, purse and a gap of 14 give 120. A higher purse pushes down both the buttons and
    /// the quest line.
    /// </summary>
    const float ButtonsTop = 18 + PurseHeight + 14;
    const float ModeTop = 18 + Height + 2;
    const float ModeHeight = 30;

    /// <summary>
    /// Builds the tree first and wires it afterwards: the out variables gather labels and sprites
    /// made deep inside it, and TopPanelValues receives them on the page's own object.
    /// </summary>
    public static TopPanelValues Panel(JoystickManager? joysticks)
    {
        var timer = Kit.Text("Timer", style: Theme.Title);
        var clock = Kit.Box("Clock", ClockWidth, Height, timer);
        // In a team battle the clock stands on the score board.
        if (!GameData.IsTeamMode)
            timer.Holding(Kit.Sprite("panel", ClockWidth, Height).Adjust(back => back.Order = -1));
        var shade = Kit.Text("TimerShade", style: Theme.Title).Tinted(Theme.Soft with { A = 0.5f });
        shade.Enabled = false;
        timer.Order = 1;
        timer.Holding(shade);
        // The inner box is 330 wide around its centre, so -165 is its left edge and 165 its right.
        // The flag reaches from -165 to -132, and the name starts 10 further on. The outer height
        // is fixed because ButtonsTop counts on it.
        var purse = Kit.Panel(
                "Purse",
                Kit.Box(
                    "Player",
                    330,
                    30,
                    Kit.Picture(GameData.UNKNOWN_FLAG_NAME, 33, 22)
                        .Aligned(Anchor.MiddleLeft)
                        .At(-165, 0)
                        .As(out var flag),
                    Kit.PlayerText("NickName", 178, Theme.Strong).At(-122, 0).As(out var nick),
                    // The points of the table, and not the experience for which the battle will be paid.
                    Kit.Row(
                            Kit.Label("lblColumnScore", Theme.Tiny),
                            Kit.Text("Score", "0", Theme.Caption).As(out var score)
                        )
                        .Gap(6)
                        .Aligned(Anchor.MiddleRight)
                        .At(165, 0)
                        .Adjust(row => row.SceneObject.IsActive = !ProfileInfo.IsBattleTutorial)
                ),
                Kit.Spread(
                    330,
                    Kit.Amount("gold", out _, out var gold, Theme.Caption),
                    Kit.Amount("silver", out _, out var silver, Theme.Caption)
                )
            )
            .Gap(4)
            .Pad(18, 0)
            .Sized(0, PurseHeight);
        var goldRush = Kit.Row(
                Kit.Icon("icon_crown", 30).Tinted(Theme.Gold),
                Kit.Amount("gold", out _, out var award),
                Kit.Text("GoldRushTimer", style: Theme.Caption).As(out var goldRushTimer)
            )
            .Named("GoldRush")
            .Pad(18, 8)
            .Backed("panel")
            .Hidden();
        // The click action is null here because its handler belongs to TopPanelValues, which needs
        // this button's sprite and labels first. It is hooked up at the end, once the panel
        // exists.
        var prolong = Kit.ButtonOf(
            "btnProlongGame",
            "button_main",
            null,
            Kit.Icon("icon_hourglass", 28),
            Kit.Text("Prompt", style: Theme.Strong).Shadowed().As(out var prompt),
            Kit.Amount("gold", out _, out var price)
        );
        if (ControlSettings.IsMouseControlled)
            prolong.Holding(CursorAdvice());
        // The prolong offer lies at 98 + 30 + 8 = 136, just below the mode caption, so it moves
        // along when the clock's height changes.
        var holder = Kit.Page(
            "TopPanel",
            clock.Dock(Anchor.UpperCenter, 0, 18),
            Mode().Dock(Anchor.UpperCenter, 0, ModeTop),
            purse.Dock(Anchor.UpperLeft, BattleHud.Edge, 18),
            goldRush.Dock(Anchor.UpperLeft, 400, 18),
            prolong.Dock(Anchor.UpperCenter, 0, ModeTop + ModeHeight + 8).OnLayer(DrawLayer.Popup)
        );
        var panel = holder.SceneObject.Add(
            new TopPanelValues
            {
                timer = timer,
                timerShade = shade,
                earnedGold = gold,
                earnedSilver = silver,
                earnedExperience = score,
                nickName = nick,
                countryFlag = flag,
                goldRushSection = goldRush.SceneObject,
                goldRushAward = award,
                goldRushTimer = goldRushTimer,
                lblProlongGamePrompt = prompt,
                lblProlongGamePrice = price,
                sprProlongGame = prolong.SceneObject.Require<Sprite>(),
                prolongButtonBlinkTime = 1.2f,
                prolongGameAnimation_minAlpha = 0.6f,
                prolongGameAnimation_maxAlpha = 0.4f,
                m_joystickManager = joysticks,
            }
        );
        prolong.Clicked += panel.OnProlongGameClick;
        return panel;
    }

    /// <summary>
    /// Builds the board on which the clock stands in team mode, when Panel gives the clock no
    /// backing of its own. Both use the same top margin of 18 and the same Height, and have to
    /// change together.
    /// </summary>
    public static Module_TeamCount Scores()
    {
        // Half the clock plus half a side is 90 + 110 = 200, so the sides reach from -310 to -90
        // and from 90 to 310, leaving the clock's 180 free. The board's width of 640 adds 10 at
        // either end.
        const float Offset = (ClockWidth + SideWidth) / 2;
        var board = Kit.Sprite("panel", ClockWidth + 2 * SideWidth + 20, Height)
            .Holding(
                Side(
                        Theme.Friend,
                        Caption("lblAllies", Anchor.MiddleLeft),
                        Score("OurScore", Anchor.MiddleRight).As(out var ours)
                    )
                    .At(-Offset, 0),
                Side(
                        Theme.Enemy,
                        Score("EnemyScore", Anchor.MiddleLeft).As(out var theirs),
                        Caption("lblEnemies", Anchor.MiddleRight)
                    )
                    .At(Offset, 0)
            )
            .Dock(Anchor.UpperCenter, 0, 18);
        // Add returns the component, which is what the caller gets here. With, used for some of
        // the buttons, returns the object instead.
        var wrapper = BattleHud.Wrapper("TeamCount", board, out var holder);
        return holder.Add(
            new Module_TeamCount
            {
                wrapper = wrapper,
                ourTeamCountLabels = [ours],
                enemyTeamCountLabels = [theirs],
            }
        );

        static Label Caption(string key, Anchor side) => Kit.Label(key, Theme.Strong).Sized(92, 0).Aligned(side);
        static Label Score(string name, Anchor side) =>
            Kit.Text(name, "0", Theme.Big).Sized(86, 0).Aligned(side).Adjust(label => label.MinShrink = 0.5f);
        // Caption, gap and score take 92 + 14 + 86 = 192 of the 220. The callers pass the labels
        // in mirrored order, so that both scores lie next to the clock.
        static StackLayout Side(Color color, Label left, Label right) =>
            Kit.Row(left, right).Gap(14).Sized(SideWidth, Height - 18).Backed("bar_fill", color with { A = 0.6f });
    }

    public static BattleQuestUI Quest()
    {
        // At 120 + 72 = 192 the line starts where a second row of buttons would, 12 below the
        // first.
        var line = Kit.Row(
                Kit.Icon("icon_quests", 24).Tinted(Theme.Gold),
                Kit.Text("QuestProgress", style: Theme.Caption).Tinted(Theme.Ink).As(out var progress),
                Kit.Icon("tick", 28).As(out var done)
            )
            .Gap(10)
            .Pad(14, 6)
            .Backed("white", Theme.Dimming)
            .Dock(Anchor.UpperLeft, BattleHud.Edge, ButtonsTop + ButtonPitch);
        var wrapper = BattleHud.Wrapper("Quest", line, out var holder);
        return holder.Add(
            new BattleQuestUI
            {
                wrapper = wrapper,
                questProgress = progress,
                sprComplete = done.SceneObject,
            }
        );
    }

    /// <summary>
    /// A button's place comes from the index it gives to Slot, not from its position in this list.
    /// </summary>
    public static ScreenAnchor Buttons(BattleChatCommands commands) =>
        Kit.Page("Buttons", StatsButton(), SettingsButton(), ChatButton(commands), PingSign());

    /// <summary>
    /// The text is left to ModeCaption, which gets the label. The height is fixed, since the
    /// prolong offer is placed below it by ModeHeight.
    /// </summary>
    static StackLayout Mode()
    {
        var line = Kit.Row(Kit.Text("Mode", style: Theme.Caption).Tinted(Theme.Ink).As(out var label))
            .Pad(14, 0)
            .Sized(0, ModeHeight)
            .Backed("white", Theme.Dimming);
        line.SceneObject.Add(new ModeCaption { label = label });
        return line;
    }

    /// <summary>The offer comes while the mouse aims, so it says how to get at it.</summary>
    static StackLayout CursorAdvice() =>
        Kit.Row(Kit.Label("lblFreeTheCursor", Theme.Caption).Tinted(Theme.Ink))
            .Pad(12, 2)
            .Backed("white", Theme.Dimming)
            .Dock(Anchor.LowerCenter, 0, -36);

    /// <summary>
    /// The handler is a method of the module, and the module needs the wrapper made around the
    /// button. Hence the order: button, slot, module, handler.
    /// </summary>
    static SceneObject StatsButton()
    {
        var button = Kit.IconButton("btnOpenBattleStats", "icon_list", size: ButtonSide)
            .Holding(BattleHud.KeyHint(Key.Tab).Dock(Anchor.UpperLeft, -12, -12));
        var wrapper = Slot(0, "StatsButton", button, out var holder);
        button.Clicked += holder
            .Add(
                new Module_ButtonOpenBattleStats
                {
                    wrapper = wrapper,
                    eventsToShow = [EventId.MainTankAppeared],
                    eventsToHide = [EventId.BattleEnd, EventId.SquadBattleEnd],
                }
            )
            .OnBtnOpenStatisticksInBattle;
        return holder;
    }

    static SceneObject SettingsButton()
    {
        var wrapper = Slot(
            1,
            "SettingsButton",
            Kit.IconButton("btnOpenBattleSettings", "icon_settings", BattleSettings.OpenBattleSettings, ButtonSide),
            out var holder
        );
        return holder.With(new Module_ButtonOpenBattleSettings { wrapper = wrapper });
    }

    static SceneObject ChatButton(BattleChatCommands commands)
    {
        // The bar is 48 wide in a button of 60, and its centre lies at 9 - 30 = -21, which is 9
        // above the button's lower edge.
        var delay = Kit.Progress("Delay", ButtonSide - 12, Theme.Gold, 8).At(0, 9 - ButtonSide / 2);
        var button = Kit.IconButton("btnOpenBattleChat", "icon_chat", () => commands.OpenChatCommands(), ButtonSide)
            .Holding(delay, BattleHud.KeyHint(Key.T).Dock(Anchor.UpperLeft, -9, -12))
            .Activatable();
        button.disactivatedGO = delay.SceneObject;
        var wrapper = Slot(2, "ChatButton", button, out var holder);
        return holder.With(
            new Module_ButtonOpenBattleCommands
            {
                wrapper = wrapper,
                activationScript = button,
                delayProgressBar = delay,
                eventsToShow = [EventId.MainTankAppeared],
            }
        );
    }

    static SceneObject PingSign()
    {
        var sign = Kit.Icon("icon_signal", 44).Tinted(Theme.Red);
        var wrapper = Slot(3, "BadInternet", sign, out var holder);
        return holder.With(
            new TweenBlink { objectsToAnimate = [sign.SceneObject] },
            new Module_BadInternetSign { wrapper = wrapper }
        );
    }

    /// <summary>
    /// The box gives contents of another size, such as the ping sign's 44, the same place of 60 by
    /// 60. The wrapper is returned for the module to use, and holder is the object the module is
    /// added to.
    /// </summary>
    static StateEventSender Slot(int index, string name, SceneEntity content, out SceneObject holder) =>
        BattleHud.Wrapper(
            name,
            Kit.Box(name, ButtonSide, ButtonSide, content)
                .Dock(Anchor.UpperLeft, BattleHud.Edge + index * ButtonPitch, ButtonsTop),
            out holder
        );
}
