using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Signals;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Scores;

/// <summary>Presents the awards that the player has won, one by one. The backend has paid them already.</summary>
public sealed class WeeklyAwards : TournamentPage, IQueueablePage
{
    public const string PageName = "WeeklyAwards";

    public required AwardForPlace awardForPlace;

    readonly Queue<WeeklyAward> weeklyAwards = [];
    WeeklyAward? currentWeeklyAwardShowed;

    public static WeeklyAwards? Instance => Sole<WeeklyAwards>.Instance;

    static bool IsShown => GUIPager.ActivePageName == PageName;

    public void BeforeActivation()
    {
        if (weeklyAwards.TryDequeue(out var award))
            ShowWeeklyAwardPage(award);
    }

    public void Activated() { }

    public void ShowWeeklyAwardPage(WeeklyAward award)
    {
        currentWeeklyAwardShowed = award;
        ShowArea(award.Area, award.AreaName);
        awardForPlace.Show($"{award.Place}", award.Award);
    }

    public void TakeWeeklyAwardsBtn()
    {
        if (currentWeeklyAwardShowed is { } award)
            SignalManager.Bus.TryFire(new TournamentRewardTakenSignal(award.AreaName, award.Award));
        Dispatcher.Send(EventId.WeeklyAwardsChanged);
    }

    protected override void OnCreated()
    {
        Sole<WeeklyAwards>.Instance = this;
        this.Listen(EventId.AfterHangarInit, EnqueueWeeklyAwards);
        this.Listen(EventId.ProfileInfoLoadedFromServer, OnProfileLoaded);
        this.Listen(EventId.WeeklyAwardsChanged, WeeklyAwardsChanged);
        this.Listen(EventId.PageChanged, QueueIfAwardsWait);
    }

    void EnqueueWeeklyAwards()
    {
        WeeklyAward.ReadAll(new(ProfileInfo.weeklyAwardsDict)).ForEach(weeklyAwards.Enqueue);
        ProfileInfo.weeklyAwardsDict = [];
        if (!IsShown)
            Dispatcher.Send(EventId.WeeklyAwardsChanged);
    }

    /// <summary>The backend names an award only once, and that may be in the middle of a visit to the hangar.</summary>
    void OnProfileLoaded()
    {
        if (HangarController.Instance is { IsInitialized: true } && ProfileInfo.weeklyAwardsDict.Count > 0)
            EnqueueWeeklyAwards();
    }

    void WeeklyAwardsChanged()
    {
        if (!IsShown)
            QueueIfAwardsWait();
        else if (weeklyAwards.Count > 0)
            BeforeActivation();
        else
            GUIPager.ToMainMenu();
    }

    /// <summary>Also after the Back key has closed the window on the first of several.</summary>
    void QueueIfAwardsWait()
    {
        if (!IsShown && weeklyAwards.Count > 0 && !GUIPager.QueueContainsPage(PageName))
            GUIPager.EnqueuePage(PageName);
    }
}
