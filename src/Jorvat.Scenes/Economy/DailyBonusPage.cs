/*
 * Builds the scrolling row of daily bonuses and the template for one day. AddTo hands the
 * DailyBonus component the group inside the scroller, the step between frames and Day as a build
 * function, so it lays out no frame itself. Day puts three looks on one frame, for today, for a
 * passed day and for a day to come, and wraps them in switches that BonusFrame can set by the
 * state of the day.
 */
using Jorvat.Game.Economy;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Economy;

/// <summary>The window with the row of daily bonuses.</summary>
public static class DailyBonusPage
{
    const float Width = 196;
    const float Height = 350;
    const float Margin = 12;
    /// <summary>
    /// The frame plus a margin on both sides: 196 + 2 * 12 = 220. Seven days in view make the
    /// scroller 7 * 220 = 1540 wide.
    /// </summary>
    const float Step = Width + 2 * Margin;
    const int DaysInView = 7;

    public static void AddTo(HangarFrame frame)
    {
        var days = Kit.Group("Days");
        var dialog = Kit.Dialog(
            "Bonuses",
            "lblDailyBonus",
            Kit.Text("Headline").As(out var headline),
            Kit.Scroller("Cycle", DaysInView * Step, Height + 20, Axis.Horizontal, days).As(out var cycle)
        );
        frame
            .AddWindow(DailyBonus.PageName, dialog)
            .Add(
                new DailyBonus
                {
                    dailyBonusWrapper = days,
                    bonusFrameTemplate = new(Day),
                    scrollArea = cycle,
                    distanceBetweenItems = Step,
                    framesOffset = Margin / 2,
                    header = headline,
                    header_firstStringColor = Theme.Ink,
                    header_playEverydayColor = Theme.Soft,
                    header_gameNameColor = Theme.Gold,
                    header_toGetBonusColor = Theme.Soft,
                }
            );
    }

    static BonusFrame Day()
    {
        var take = Kit.MainButton("btnTakeBonus").Sized(Width - 28, Theme.ControlHeight).At(0, -128);
        var today = Kit.Group(
            "Today",
            Kit.Sprite("slot_selected", Width, Height),
            Kit.Icon("rays", Width - 10).Tinted(Theme.Gold).At(0, 40),
            take
        );
        var passed = Kit.Group(
            "Passed",
            Kit.Sprite("plate", Width, Height).Tinted(Theme.Night with { A = 0.55f }),
            Kit.Icon("tick", 64).At(0, -128)
        );
        var later = Kit.Group("Later", Kit.Icon("icon_lock").Tinted(Theme.Faint).At(0, -128));
        // The frame's centre lies at 110, -175 in its group. Being 196 wide, it spans 12 to 208 of
        // its 220 step, so neighbours stand 24 apart, and the arrow, 110 further on, falls on the
        // border to the next day.
        var back = Kit.Sprite("slot", Width, Height)
            .At(Step / 2, -Height / 2)
            .Holding(
                today,
                Kit.Text("Day", "", Theme.Heading).At(0, 138).As(out var day),
                Kit.Picture("silver_1", 170, 140).At(0, 44).As(out var pile),
                Kit.Amount("silver", out var coin, out var amount, Theme.Heading).At(0, -56),
                later,
                passed,
                Kit.Icon("icon_right", 16).Tinted(Theme.Faint).At(Step / 2, 0).As(out var arrow)
            );
        return Kit.Group("Day", back)
            .Add(
                new BonusFrame
                {
                    takeBonusBtn = take,
                    sprCurrencyBig = pile,
                    bgFrame = back,
                    dayNumLabels = [day],
                    awardText = amount,
                    awardSprite = coin,
                    sprArrow = arrow.SceneObject,
                    objectsToChangeAlphaWhenDayPassed = Look(passed),
                    objectsToActivateForCurrentDay = Look(today),
                    objectsToActivateInFutureDays = Look(later),
                }
            );

        // Puts the switch on a holder of its own, named after the look, such as TodaySwitch, so
        // that three switches can sit on one frame. It adds the holder to back, so call it only
        // after back is built.
        ActivatedUpDownButton Look(SceneObject parts)
        {
            var holder = back.SceneObject.AddChild(Kit.Group($"{parts.Name}Switch"));
            return holder.Add(
                new ActivatedUpDownButton { Item = holder.Add(new UiItem { IsBackdrop = true }), activatedGO = parts }
            );
        }
    }
}
