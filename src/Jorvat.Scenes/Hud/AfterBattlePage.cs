/*
 * Builds the window shown after a battle and connects it to its controller, AfterBattleStatistic.
 * AddTo first makes the parts, catching those the controller needs in out variables, then lays
 * them out in a window, hands them to the controller and finally subscribes its handlers to the
 * buttons. Income makes the plain and the VIP column from the same parts, and Figures makes the
 * third. The columns are built without rows: each frame component receives factories for them and
 * the "Rows" object as their wrapper.
 */
using Jorvat.Game.Hud;
using Jorvat.Scenes.Economy;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Hud;

/// <summary>The hangar's page with the outcome, the earnings and the figures of the last battle.</summary>
public static class AfterBattlePage
{
    /// <summary>
    /// Shared by headings, dividers and rows, so that they line up within a column. Column adds its
    /// padding around this width.
    /// </summary>
    const float ColumnWidth = 380;
    const float ColumnHeight = 420;

    public static void AddTo(HangarFrame frame)
    {
        // The trophy and the flag are both built into the row. They reach the controller
        // separately, in winObjects and defeatObjects, so it can switch either without touching
        // the other.
        var outcome = Kit.Row(
            Kit.Icon("icon_trophy", 56).Tinted(Theme.Gold).As(out var trophy),
            Kit.Icon("icon_flag", 56).Tinted(Theme.Red).As(out var defeat),
            Kit.Text("lblBattleResult", style: Theme.Big).As(out var result),
            Kit.Amount("silver", out var currency, out var amount, Theme.Big).As(out var reward)
        );
        var plain = Income("lblIncomePlain", Theme.Ink);
        var vip = Income("lblIncomeVip", Theme.Gold);
        var figures = Figures();
        var share = Sharing.Button();
        var (video, doubled) = AdvertParts.AddOffers(frame);
        var window = Kit.Window(
            "Window",
            outcome,
            Kit.Row(plain, vip, figures),
            Kit.Label("lblVipEarnsMore", Theme.Caption).As(out var advert),
            Kit.Row(share, video, doubled, Kit.MainButton("btnAfterBattleOk", caption: "lblOk").As(out var ok))
        );
        // The window is registered under AfterBattleStatistic.PageName, and the controller sits on
        // the same screen that AddWindow returns.
        var screen = frame
            .AddWindow(AfterBattleStatistic.PageName, Kit.Dimmer(), window)
            .Add(
                new AfterBattleStatistic
                {
                    battleStatisticFrame = figures,
                    commonIncomeFrame = plain,
                    vipIncomeFrame = vip,
                    lblBattleResult = result,
                    winnerReward = reward.SceneObject,
                    lblWinnerReward = amount,
                    lblWinnerRewardCurrency = currency,
                    _shareButton = share,
                    vipAdvice = advert.SceneObject,
                    winObjects = [trophy.SceneObject],
                    defeatObjects = [defeat.SceneObject],
                    lblBattleResult_DeathmatchColor = Theme.Ink,
                    lblBattleResult_TeamMode_WinColor = Theme.Green,
                    lblBattleResult_TeamMode_DefeatColor = Theme.Red,
                }
            );
        // The handlers are methods of the controller, so they can be subscribed only after it has
        // been created above.
        ok.Clicked += screen.OnOkClick;
        share.Item.Clicked += screen.OnShareButtonPress;
    }

    /// <summary>
    /// The title serves twice, as the slot's name and as the text key of the heading. The height is
    /// fixed, so the content is aligned to the top; a column with two rows then starts level with
    /// one that has six.
    /// </summary>
    static StackLayout Column(string title, Color color, params SceneEntity[] content) =>
        Kit.Slot(
                title,
                [
                    Kit.Label(title, Theme.Heading).Tinted(color).Sized(ColumnWidth, 0),
                    Kit.Divider(ColumnWidth),
                    .. content,
                ]
            )
            .Pad(24, 18)
            .Sized(0, ColumnHeight)
            .Adjust(column => column.Alignment = Anchor.UpperCenter);

    /// <summary>
    /// Both columns get the same set of parts, including the gilding and the dimmer, and differ
    /// here only in title and colour. What shows in which column is therefore left to the code that
    /// uses the frame.
    /// </summary>
    static AfterBattleIncomeFrame Income(string title, Color color)
    {
        var earned = Kit.Label("lblEarnedInBattle", Theme.Caption);
        var rows = Kit.Column().Named("Rows").Gap(6);
        // Docked to the middle instead of being placed among the rows, since it stands for an
        // empty list.
        var nothing = Kit.Label("lblNothingEarned", Theme.Caption).Dock(Anchor.MiddleCenter);
        var gilding = Kit.Sprite("frame").Tinted(Theme.Gold).Stretch();
        var dimmer = Kit.Sprite("plate").Named("Dimmer").Tinted(Theme.Night with { A = 0.5f }).Stretch();
        // The general row template carries no caption, while the four custom ones go through
        // BattleIncomeRow and add "lblFromBattle". Silver appears in both, which is why the
        // caption is needed to tell such rows apart.
        return Column(title, color, earned, rows, nothing, gilding, dimmer)
            .SceneObject.Add(
                new AfterBattleIncomeFrame
                {
                    incomeFrameRow = new(() => IncomeRow("silver")),
                    customRowTemplates =
                    {
                        [AfterBattleIncomeFrame.RowType.Experience] = new(() => BattleIncomeRow("Experience")),
                        [AfterBattleIncomeFrame.RowType.Gold] = new(() => BattleIncomeRow("gold")),
                        [AfterBattleIncomeFrame.RowType.Silver] = new(() => BattleIncomeRow("silver")),
                        [AfterBattleIncomeFrame.RowType.Fuel] = new(() => BattleIncomeRow("fuel")),
                    },
                    lblEarnedInBattle = earned.SceneObject,
                    lblNothingEarned = nothing.SceneObject,
                    columnWrapper = rows.SceneObject,
                    vipBaskground = gilding.SceneObject,
                    dimmerBackground = dimmer.SceneObject,
                }
            );
    }

    static AfterBattleStatisticFrame Figures()
    {
        // Starts empty. FigureRow is passed on as a factory, so each call gives a new row with its
        // own pair of labels.
        var rows = Kit.Column().Named("Rows").Gap(8);
        return Column("lblBattleStatistics", Theme.Ink, rows)
            .SceneObject.Add(
                new AfterBattleStatisticFrame
                {
                    battleStatisticsFrameRow = new(FigureRow),
                    columnWrapper = rows.SceneObject,
                }
            );
    }

    /// <summary>Its caption tells it from a quest's reward in the same coin.</summary>
    static IncomeFrameRow BattleIncomeRow(string picture) =>
        IncomeRow(picture).Holding(Kit.Label("lblFromBattle", Theme.Caption).Dock(Anchor.MiddleRight));

    /// <summary>
    /// The icon is 42 wide and the value starts at 56, which leaves a gap of 14. The explanation is
    /// docked to the right edge, where BattleIncomeRow puts its caption too, so the two would
    /// overlap if a battle row were also given an explanation.
    /// </summary>
    static IncomeFrameRow IncomeRow(string picture) =>
        Kit.Box(
                "Income",
                ColumnWidth,
                44,
                Kit.Icon(picture, 42).Dock(Anchor.MiddleLeft).As(out var icon),
                Kit.Text("Value", style: Theme.Heading).Dock(Anchor.MiddleLeft, 56).As(out var value),
                Kit.Text("Explanation", style: Theme.Caption).Dock(Anchor.MiddleRight).As(out var explanation)
            )
            .SceneObject.Add(
                new IncomeFrameRow
                {
                    sprite = icon,
                    incomeValue = value,
                    explanation = explanation,
                }
            );

    /// <summary>
    /// The out variables are set while the arguments of Spread are evaluated, so both labels exist
    /// by the time the component is added.
    /// </summary>
    static BattleStatisticsFrameRow FigureRow() =>
        Kit.Spread(ColumnWidth, Kit.Text("Name").Tinted(Theme.Soft).As(out var name), Figure().As(out var value))
            .SceneObject.Add(new BattleStatisticsFrameRow { statFieldName = name, statValue = value });

    /// <summary>No row is made for a zero, so a zero is a count that has not begun, and is not shown as a result.</summary>
    static Label Figure()
    {
        var figure = Kit.Text("Value", style: Theme.Strong);
        // Only the exact text "0" is hidden; "10" stays visible. Changing the alpha and not the
        // active state keeps the label's object active, and the next text, such as "3", makes it
        // visible again.
        figure.TextChanged += _ => figure.Alpha = figure.Text == "0" ? 0 : 1;
        return figure;
    }
}
