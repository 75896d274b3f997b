/*
 * Builds the page of quests and the side button that opens it. Each QuestRow makes its own labels
 * and icons once; Build places them in a sprite, and AddTo gives the same instances to QuestsUI.
 * QuestsUI receives them as parallel arrays, so one index means the same row in each. A single
 * arrow marks the current quest and begins in the first row.
 */
using Jorvat.Game.Economy;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Economy;

/// <summary>The day's three quests, passed on the way to a battle.</summary>
public static class QuestsPage
{
    const float Width = 900;

    public static void AddTo(HangarFrame frame)
    {
        // The number of rows here sets the length of each array that QuestsUI gets below.
        QuestRow[] rows = [new(), new(), new()];
        var arrow = Kit.Icon("icon_right", 28).Named("CurrentQuestArrow").Tinted(Theme.Gold);
        rows[0].ArrowPlace.Holding(arrow);
        // Build is called once for each row. A second call would make a new sprite but try to
        // place the same labels and icons in it.
        var window = Kit.Window(
            "Window",
            Kit.Title("lblQuests"),
            Kit.Label("lblQuestsHint", Theme.Caption),
            Kit.Column([.. rows.Select(row => row.Build())]).Gap(8),
            Kit.Box(
                "AllQuests",
                Width,
                56,
                Kit.Icon("icon_trophy", 44).Tinted(Theme.Gold).Dock(Anchor.MiddleLeft, 56),
                Kit.Label("lblAllQuestsReward", Theme.Strong).Dock(Anchor.MiddleLeft, 124).As(out var allInfo),
                Kit.Amount("gold", out _, out var allReward, Theme.Heading).Dock(Anchor.MiddleRight, Theme.Margin)
            ),
            Kit.Divider(Width),
            Kit.Spread(
                Width,
                Kit.Row(
                        Kit.Icon("icon_clock", 28).Tinted(Theme.Soft),
                        Kit.Label("lblNewQuestsIn", Theme.Caption),
                        Kit.Text("Timer", "", Theme.Strong).As(out var timer)
                    )
                    .Gap(10),
                Kit.MainButton("btnQuestsOk").Reported()
            ),
            Kit.CloseButton("btnCloseQuests", GUIPager.Back)
        );
        // The six arrays are taken from rows in the same order, which must stay so, or a reward or
        // tick would land beside the wrong quest. The arrow places are passed along with the arrow
        // so that it can be put in another row.
        var page = frame
            .AddPage(QuestsUI.PageName, Kit.Dimmer(), window)
            .Add(
                new QuestsUI
                {
                    questInfo = [.. rows.Select(row => row.Info)],
                    questReward = [.. rows.Select(row => row.Reward)],
                    checkBoxes = [.. rows.Select(row => row.CheckBox)],
                    questSilverIcons = [.. rows.Select(row => row.Silver)],
                    questGoldIcons = [.. rows.Select(row => row.Gold)],
                    questsParents = [.. rows.Select(row => row.ArrowPlace)],
                    currentQuestArrow = arrow.SceneObject,
                    goldReward = allReward,
                    goldQuestInfo = allInfo,
                    timer = timer,
                    activeQuestColor = Theme.Gold,
                    inactiveQuestColor = Theme.Ink with { A = 0.55f },
                }
            );
        frame.AddSideButton(
            "btnQuests",
            "icon_quests",
            "lblQuests",
            () =>
            {
                // The page is made active before its list is marked, and the marking is repeated
                // at each press of the button.
                GUIPager.SetActivePage(QuestsUI.PageName);
                page.MarkerizeQuestList();
            },
            priority: 20
        );
    }

    sealed class QuestRow
    {
        public Label Info { get; } = Kit.Text("Quest", "", Theme.Heading).Aligned(Anchor.MiddleLeft).Sized(590, 0);
        public Label Reward { get; } = Kit.Text("Reward", "", Theme.Heading);
        public Sprite Silver { get; } = Kit.Icon("silver", 42);
        /// <summary>
        /// Silver and gold stand side by side in the row, and gold starts hidden so that a single
        /// currency shows.
        /// </summary>
        public Sprite Gold { get; } = Kit.Icon("gold", 42).Hidden();
        /// <summary>
        /// Positions count from the middle of the row, so 28 - 900 / 2 = -422 is 28 in from the
        /// left edge. The check box at 78 - 450 = -372 is 44 wide and covers 56 to 100, clear of
        /// the arrow.
        /// </summary>
        public SceneObject ArrowPlace { get; } = Kit.Group("ArrowPlace").At(28 - Width / 2, 0);

        /// <summary>
        /// QuestsUI is handed the frame and not the tick, so the hidden tick has to be reached as
        /// the frame's child, named "plus".
        /// </summary>
        public Sprite CheckBox { get; } =
            Kit.Sprite("frame", 44, 44).Tinted(Theme.Soft).Holding(Kit.Icon("tick", 52).Named("plus").Hidden());

        public Sprite Build() =>
            Kit.Sprite("slot", Width, 96)
                .Named("QuestRow")
                .Holding(
                    ArrowPlace,
                    CheckBox.At(78 - Width / 2, 0),
                    Info.Dock(Anchor.MiddleLeft, 124),
                    Kit.Row(Silver, Gold, Reward).Gap(8).Dock(Anchor.MiddleRight, Theme.Margin)
                );
    }
}
