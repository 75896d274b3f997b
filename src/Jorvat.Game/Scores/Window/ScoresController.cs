/*
 * Runs the leaderboard window's life on the main menu: when it shows, how far down it reaches and
 * what its timer says. UpdateVisibility keeps it hidden until the first lists have been received,
 * and afterwards while a message box or a hider is present. Late frames watch the camera's bottom
 * edge and realign the layout when it moves. Hangar ticks refresh the countdown, and events of
 * both switches go to PanelChanged.
 */
using Jorvat.Game.Chat;
using Jorvat.Game.Hangar;
using Jorvat.Game.Signals;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Scores;

/// <summary>The leaderboard window on the main menu: one page for each period and area, and the tournament's countdown.</summary>
public sealed partial class ScoresController : Component
{
    public required UiLayout mainLayout;
    public required ScrollArea scrollableArea;

    /// <summary>Switches the area.</summary>
    public required PanelSwitch topSwitcher;

    /// <summary>Switches the period.</summary>
    public required PanelSwitch leftSwitcher;
    public required FriendsScoresPage friendsScores;
    public required Template<ScoresItem> playerItemTemplate;
    public required Template<ScoresItem> clanItemTemplate;
    public required Template<ScoresItem> createClanItemTemplate;
    public required ScoresMenuBehaviourPlayer playerMenuBehaviour;
    public required ScoresMenuBehaviourClan clanMenuBehaviour;
    public SceneObject? emptyNote;
    public LabelLocalizationAgent? timer;

    /// <summary>At 0 the hangar's bottom panel is measured.</summary>
    public float overrideBottomPanelHeight;

    /// <summary>A player at this place or better has nothing to gain on a page, so a later one opens first.</summary>
    public int minPlaceForNextPanelSwitch = 5;
    public float spaceBetweenItems = 8;

    /// <summary>
    /// While even one entry is left, the window stays hidden, so one hider's withdrawal does not
    /// show it over another's wish.
    /// </summary>
    readonly HashSet<object> panelHiders = [];
    readonly TournamentCountdown countdown = new();
    /// <summary>
    /// The camera's bottom edge, cut to a whole number, at the last alignment. OnEnabled resets it
    /// to 0, so that a nonzero edge counts as moved and the window is aligned again.
    /// </summary>
    int m_lastCamHeight;

    public static ScoresController? Instance => Sole<ScoresController>.Instance;

    public bool IsScoresReceived { get; private set; }

    static float CameraBottom => HangarController.Instance!.GuiCamera.ScreenExtents.Bottom;

    public static void OnArrowClick() => MenuController.SmallArrowSound();

    public void SetActive(bool active) => mainLayout.SceneObject.IsActive = active;

    public void UpdateVisibility() =>
        SceneObject.IsActive = IsScoresReceived && !MessageBox.IsShown && panelHiders.Count == 0;

    /// <summary>Lets the window reach down to the bottom panel.</summary>
    public void VerticalAlign()
    {
        var panelHeight =
            overrideBottomPanelHeight != 0
                ? overrideBottomPanelHeight
                : MenuController.Instance!.bottomGuiPanel.WorldRect.Size.Y;
        // The vertical amount is the way from the window's present bottom to the wanted one: a
        // panel height of 100, a camera bottom of -400 and a window bottom of -250 give -50. Once
        // they meet it is 0.
        mainLayout.Reshape(new(0, panelHeight + CameraBottom - mainLayout.WorldRect.Bottom), default);
    }

    public void ShowWeeklyAwardsInfoPage()
    {
        MenuController.NextSound();
        var area = topSwitcher.CurrentPanel;
        WeeklyAwardsInfo.Instance?.ShowWeeklyAwardsInfoPage(MyPlace, area.key, area.secondLabel);
        ScoresWeeklyBonus();
    }

    protected override void OnCreated()
    {
        Sole<ScoresController>.Instance = this;
        this.Listen(EventId.AfterHangarInit, () => HangarController.OnTimerTick += ScoresWeeklyBonus);
        this.Listen(EventId.MessageBoxChangeVisibility, UpdateVisibility);
        this.Listen<PanelRequest>(EventId.ChangeElementStateRequest, OnChangeElementStateRequest);
    }

    protected override void OnStarted()
    {
        leftSwitcher.OnPanelChanged += PanelChanged;
        topSwitcher.OnPanelChanged += PanelChanged;
        // Changes that the switches raised before this subscription went unheard, so their present
        // state is read directly.
        PanelChanged();
        SetActive(true);
        ChatManager.Instance?.LoadChatMessages();
    }

    protected override void OnLateFrame()
    {
        // The null check must come first, because CameraBottom reads through the hangar's
        // instance.
        if (HangarController.Instance == null || (int)CameraBottom == m_lastCamHeight)
            return;
        m_lastCamHeight = (int)CameraBottom;
        // The page's anchors may follow a resized window only later in this frame.
        StartRoutine(AlignNowAndAtFrameEnd());
    }

    protected override void OnEnabled() => m_lastCamHeight = 0;

    /// <summary>
    /// The tick event is static and would otherwise go on calling a destroyed window. If the hangar
    /// event never came, there is nothing to remove and this does nothing.
    /// </summary>
    protected override void OnDestroyed() => HangarController.OnTimerTick -= ScoresWeeklyBonus;

    IEnumerator AlignNowAndAtFrameEnd()
    {
        VerticalAlign();
        yield return Wait.EndOfFrame;
        VerticalAlign();
    }

    void OnChangeElementStateRequest(PanelRequest request)
    {
        // The order matters: a request meant for another element must not reach panelHiders.
        if (request.Change.ForMe(GetType()) && request.Change.ApplyTo(panelHiders))
            UpdateVisibility();
    }

    /// <summary>
    /// The parameter is there to fit the tick event and is not read; the time comes from the
    /// countdown, which never goes below 0 and may ask the backend for the next end.
    /// </summary>
    void ScoresWeeklyBonus(double timeStamp = 0)
    {
        var left = Clock.GetTimerString(countdown.SecondsLeft());
        timer?.Parameter = left;
        if (GUIPager.ActivePageName == WeeklyAwardsInfo.PageName)
            WeeklyAwardsInfo.Instance?.lblTimer?.Text = left;
    }
}
