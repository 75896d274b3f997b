/*
 * Builds the all-time ranking page and attaches the AllTimeList that runs it. AddTo creates the
 * scroll list and the two messages, and passes them on together with templates for a row and for
 * the gap between groups of places. Row is the factory behind the row template, and gives each
 * AllTimeRow the parts that change from player to player.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Scores;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Scores;

/// <summary>The best players of all time, and those around the player's own place.</summary>
static class AllTimePage
{
    const float RowWidth = 800;
    const float RowHeight = 58;
    /// <summary>
    /// Room for about eleven rows at a time, as 650 / 58 is 11.2.
    /// </summary>
    const float ListHeight = 650;

    public static AllTimeList AddTo(HangarFrame frame)
    {
        // The list and both messages share one box. The messages start hidden, and AllTimeList
        // holds their objects so that it can switch them.
        var list = Kit.ScrollList("Players", RowWidth + 20, ListHeight);
        var loading = Kit.Label("lblAllTimeLoading", Theme.Caption).Hidden();
        var failure = Kit.Paragraph("lblAllTimeFailed", RowWidth).Hidden();
        return frame
            .AddPage(
                AllTimeList.PageName,
                Kit.Dialog(
                    "Ranking",
                    "lblAllTimeTitle",
                    Kit.Box("Board", RowWidth + 20, ListHeight, list, loading, failure),
                    Kit.MainButton("btnOk", GUIPager.Back)
                )
            )
            .Add(
                new AllTimeList
                {
                    list = list,
                    rowTemplate = new(Row),
                    gapTemplate = new(() =>
                        Kit.Box(
                            "Gap",
                            RowWidth,
                            28,
                            Kit.Text("Dots", "· · ·", Theme.Strong).Tinted(Theme.Faint)
                        ).SceneObject
                    ),
                    loading = loading.SceneObject,
                    failure = failure.SceneObject,
                }
            );
    }

    /// <summary>
    /// The place is positioned from the row's centre: 56 - 400 = -344, which is 56 from the left
    /// edge. At 90 wide it ends at 101, before the flag, which runs from 112 to 154, and the name,
    /// which starts at 172. A wider column means moving those after it.
    /// </summary>
    static AllTimeRow Row() =>
        Kit.Sprite("slot", RowWidth, RowHeight)
            .Named("Row")
            .Holding(
                Kit.Sprite("slot_selected").Named("Own").Stretch().As(out var ownMark),
                Kit.Text("Place", "", Theme.Strong)
                    .Tinted(Theme.Gold)
                    .Sized(90, 0)
                    .At(56 - RowWidth / 2, 0)
                    .As(out var place),
                Kit.Picture(GameData.UNKNOWN_FLAG_NAME, 42, 28)
                    .Named("Flag")
                    .Dock(Anchor.MiddleLeft, 112)
                    .As(out var flag),
                Kit.PlayerText("NickName", 380).Dock(Anchor.MiddleLeft, 172).As(out var nickName),
                Kit.Text("Score", "", Theme.Strong).Dock(Anchor.MiddleRight, Theme.Margin).As(out var score)
            )
            .SceneObject.Add(
                new AllTimeRow
                {
                    place = place,
                    flag = flag,
                    nickName = nickName,
                    score = score,
                    ownMark = ownMark.SceneObject,
                }
            );
}
