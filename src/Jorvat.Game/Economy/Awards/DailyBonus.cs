/*
 * Builds a row of BonusFrame items from dailyBonusesDict and scrolls it to today's.
 * ShowDailyBonusPage queues the page, and BeforeActivation fills it and is run again if loaded
 * data is applied while it is showing. Frames are kept between openings and reused by position.
 * The scroll area must be measured after the frames are filled and before scrolling, which divides
 * by its length.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>The page with the cycle of daily bonuses, on which today's is claimed.</summary>
public sealed class DailyBonus : Component, IQueueablePage
{
    public const string PageName = "DailyBonus";

    const float ScrollSeconds = 1.5f;

    /// <summary>Day number to bonus; absent when the server offers none.</summary>
    public static Dictionary<int, ProfileInfo.Price>? dailyBonusesDict;

    public required SceneObject dailyBonusWrapper;
    public required Template<BonusFrame> bonusFrameTemplate;
    public required ScrollArea scrollArea;
    public required float distanceBetweenItems;
    public required float framesOffset;
    public Label? header;
    public Color header_firstStringColor = Color.White;
    public Color header_playEverydayColor = Color.White;
    public Color header_gameNameColor = Color.White;
    public Color header_toGetBonusColor = Color.White;

    readonly List<BonusFrame> bonusFrames = [];

    static bool IsShown => GUIPager.ActivePageName == PageName;

    public static void ShowDailyBonusPage()
    {
        // Skips a first launch and an empty offer, and keeps the page from being queued twice or
        // on top of itself.
        if (
            ProfileInfo.launchesCount > 1
            && dailyBonusesDict is { Count: > 0 }
            && !IsShown
            && !GUIPager.QueueContainsPage(PageName)
        )
            GUIPager.EnqueuePage(PageName, addToHistory: false);
    }

    public void BeforeActivation()
    {
        header?.Text = Localizer.GetText(
            "lblBonusText",
            header_firstStringColor.ToUIColorFormatString(),
            header_playEverydayColor.ToUIColorFormatString(),
            header_gameNameColor.ToUIColorFormatString(),
            App.ProductName,
            header_toGetBonusColor.ToUIColorFormatString()
        );

        // Without a dictionary no frame is set up. The position in the dictionary, not the day
        // number, selects the frame and marks the last one, which has no arrow.
        var days = dailyBonusesDict ?? [];
        foreach (var (index, (day, price)) in days.Index())
            FrameAt(index).Setup(day, price, isLast: index == days.Count - 1);
        MeasureScrollArea();
        ScrollToToday();
    }

    public void Activated() { }

    /// <summary>
    /// Adds the margin once for each end of the row.
    /// </summary>
    public void MeasureScrollArea() => scrollArea.ContentLength = scrollArea.MeasureContentLength() + 2 * framesOffset;

    // After midnight the page can open before the backend has said which day of the cycle it is.
    protected override void OnCreated() =>
        this.Listen(
            EventId.ApplyLoadedData,
            () =>
            {
                if (IsShown)
                    BeforeActivation();
            }
        );

    BonusFrame FrameAt(int index)
    {
        // Creates a frame only when none exists at this position. Callers must ask in ascending
        // order without gaps, because a new frame is appended to the list while its name and place
        // come from the index: at a distance of 120, index 2 stands at 240.
        if (index < bonusFrames.Count)
            return bonusFrames[index];

        var frame = bonusFrameTemplate.Instantiate(dailyBonusWrapper);
        frame.SceneObject.Name = $"day_{index:00}";
        frame.SceneObject.LocalPosition = new(distanceBetweenItems * index, 0, 0);
        bonusFrames.Add(frame);
        return frame;
    }

    void ScrollToToday()
    {
        float deltaSize = 0;
        // On the first day, or without frames, the target stays 0. Otherwise the first frame's
        // width stands for all: width 100, scale 1, offset 10 and index 2 give (100 + 20) * 2 +
        // 100 = 340, which is 0.34 of a content length of 1000.
        if (ProfileInfo.dailyBonusIndex > 0 && bonusFrames is [{ bgFrame: var back }, ..])
            deltaSize = (back.Width * back.Scale.X + 2 * framesOffset) * ProfileInfo.dailyBonusIndex + back.Width;

        Tween
            .To(
                () => scrollArea.Value,
                now => scrollArea.Value = now,
                deltaSize / scrollArea.ContentLength,
                ScrollSeconds
            )
            .OwnedBy(SceneObject);
    }
}
