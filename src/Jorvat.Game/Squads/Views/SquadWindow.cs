/*
 * Mirrors the squad held by SquadFacade as rows, labels and buttons, and passes the player's
 * clicks back to it. OnStarted registers the window as the squad's view and subscribes to the
 * facade's events; from then on OnAddPlayer, OnRemovePlayer, OnPlayerUpdate and Reset keep the
 * rows in step. UpdateVisibility works out what is shown from IsLoading, captaincy, readiness and
 * the number of rows, so a change in these shows only once it has run. The facade's events are
 * static and outlive the window, so what OnStarted subscribes OnDestroyed must remove.
 */
using Jorvat.Game.Chat;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Platform;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Squads;

/// <summary>The hangar's panel for the squad. The first one of a run starts <see cref="SquadFacade"/>.</summary>
public sealed partial class SquadWindow : Component, SquadView<RelayPlayerModel>
{
    /// <summary>
    /// One turn takes 360 / 60 = 6 seconds, and the sign sets its direction.
    /// </summary>
    const float IndicatorDegreesPerSecond = -60;

    public required SceneObject m_wrapper;
    public required Widget m_windowCollider;
    public required Label m_squadNameText;
    public required SceneObject m_loadingIndicator;

    /// <summary>A column, in which the rows stand above <see cref="m_playerAddView"/>.</summary>
    public required SceneObject m_playersScrollContent;
    public required Template<PlayerView> m_playerTemplate;
    public required SceneObject m_playerAddView;

    /// <summary>Stands in that row, and names those who have yet to answer.</summary>
    public required Label m_awaitedText;
    public required UiItem m_dissolveButton;
    public required UiItem m_leaveButton;
    public required UiItem m_readyButton;
    public required UiItem m_notReadyButton;
    public required SquadContextMenu m_contextMenu;
    public required InviteMessage m_inviteMessage;
    public required SceneObject m_squadButton;
    public SceneObject? m_inSquadStatus;
    public SceneObject? m_notInSquadStatus;

    /// <summary>How many of the squad are ready. It belongs to the status shown in a squad.</summary>
    public Label? m_readinessText;
    public Color m_allReadyColor = Color.White;

    /// <summary>What goes away while a member is ready.</summary>
    public SceneObject[] m_changeVisibleOnReadiness = [];
    public Color m_nameColor = Color.White;

    /// <summary>For how long the answer "ignore" silences an inviter.</summary>
    public float m_IGNORE_TIME_SECOND = 300;

    /// <summary>
    /// The rows in the order they were added. Their count also places the add row and tells whether
    /// the squad is full.
    /// </summary>
    readonly List<PlayerView> m_playerViews = [];

    public static SquadWindow? Instance => Sole<SquadWindow>.Instance;

    public Color NameColor => m_nameColor;

    public bool Hidden
    {
        get => !m_wrapper.IsActive;
        private set => m_wrapper.IsActive = !value;
    }

    /// <summary>The window is open, and the player is in no room.</summary>
    public bool IsLoading
    {
        get;
        // Acts only on a change, so OnFrame can assign it every frame without redoing the
        // visibility each time.
        private set
        {
            if (field == value)
                return;
            field = value;
            UpdateVisibility();
        }
    }

    /// <summary>In solo play there is nobody to invite.</summary>
    static bool AreSquadsOpen =>
        GameData.SquadSettings.isEnabled
        && ProfileInfo.Level >= GameData.SquadSettings.playerLevel
        && !ClientSettings.Current.IsSolo;

    public void Show()
    {
        ShowAwaited();
        m_inviteMessage.Hide();
        // A page change runs OnPageChanged, which hides the window, so the page is switched before
        // the window is made visible.
        if (GUIPager.ActivePageName != GUIPager.MainMenu)
            GUIPager.ToMainMenu();
        IsLoading = !Multiplayer.InRoom;
        Hidden = false;
        // The IsLoading setter does nothing when its value stays the same, as when the window is
        // reopened in a room, so the refresh is also asked for here.
        UpdateVisibility();
    }

    public void Hide()
    {
        IsLoading = false;
        m_contextMenu.HideContextMenu();
        Hidden = true;
    }

    /// <summary>A name for a label that reads colour codes.</summary>
    public string Coloured(SquadPlayerModel player) =>
        $"{NameColor.ToUIColorFormatString()}{ColourCodes.Escape(player.NickName)}^cFFFF";

    public void OnAddPlayer(RelayPlayerModel player)
    {
        var row = m_playerTemplate.Instantiate(m_playersScrollContent);
        row.SetPlayer(player);
        m_playerViews.Add(row);
        // Moves the add row below the new one: three rows take the places 0, 1 and 2, and the add
        // row gets 3.
        m_playerAddView.SiblingIndex = m_playerViews.Count;
        // The player who has just arrived may be one of those still shown as awaited.
        ShowAwaited();
        UpdateVisibility();
        ShowReadiness();
    }

    public void OnRemovePlayer(RelayPlayerModel player)
    {
        if (RowOf(player) is { } row)
            RemovePlayerView(row);
    }

    public void OnPlayerUpdate(RelayPlayerModel player)
    {
        RowOf(player)?.SetPlayer(player);
        // The captain's record may bring another nickname, and the title is built from it.
        if (player.Equals(SquadFacade.Captain))
            OnCaptainChanged(player);
        ShowReadiness();
    }

    public void OnCaptainChanged(RelayPlayerModel newCaptain) =>
        m_squadNameText.Text = Localizer.GetText("lblSquadName", Coloured(newCaptain));

    public void Reset()
    {
        // RemovePlayerView shortens the list, so the first row is taken until none is left. A
        // foreach would throw when the list changed under it.
        while (m_playerViews is [var first, ..])
            RemovePlayerView(first);
    }

    public void OnLeaveButton()
    {
        SquadFacade.LeaveSquad();
        Hide();
    }

    public static void OnAddPlayerButton()
    {
        ChatManager.Instance?.chatController?.ShowSomebodyToInvite();
        ChatManager.Instance?.OnChatButtonClicked();
    }

    /// <summary>
    /// Only the flag is set here. The buttons are swapped by OnMyPlayerChangeReadiness.
    /// </summary>
    public static void OnReadyButton() => SquadFacade.MyPlayer?.IsReady = true;

    public static void OnNotReadyButton() => SquadFacade.MyPlayer?.IsReady = false;

    protected override void OnCreated()
    {
        Sole<SquadWindow>.Instance = this;
        Hidden = true;
        this.Listen(EventId.OnLanguageChange, OnLanguageChanged);
        this.Listen(EventId.GameModeChanged, KeepToTeamMode, priority: 4);
        GUIPager.OnPageChange += OnPageChanged;
        m_inviteMessage.Hide();
        // In the first hangar of a run this comes before SquadFacade.Initialize, which OnStarted
        // calls, so InSquad has to give an answer even then.
        UpdateStatus();
    }

    protected override void OnStarted()
    {
        // Has to come first, as the subscription to MyPlayer at the end relies on there being one.
        SquadFacade.Initialize();
        SquadFacade.SetSquadView(this);
        m_squadButton.IsActive = AreSquadsOpen;
        SquadFacade.OnStateChanged += OnSquadStateChanged;
        SquadFacade.OnInvitedToSquad += ShowInvite;
        SquadFacade.OnLeaveWithReason += OnLeaveWithReasonMessage;
        SquadFacade.OnPlayerNotEnoughFuel += OnPlayerNotEnoughFuel;
        SquadFacade.OnCreationFailed += OnCreationFailed;
        SquadFacade.OnPlaceLost += OnPlaceLost;
        SquadFacade.OnListed += ShowAwaited;
        SquadFacade.MyPlayer!.ReadinessChangedEvent += OnMyPlayerChangeReadiness;
    }

    protected override void OnDestroyed()
    {
        GUIPager.OnPageChange -= OnPageChanged;
        SquadFacade.OnStateChanged -= OnSquadStateChanged;
        SquadFacade.OnInvitedToSquad -= ShowInvite;
        SquadFacade.OnLeaveWithReason -= OnLeaveWithReasonMessage;
        SquadFacade.OnPlayerNotEnoughFuel -= OnPlayerNotEnoughFuel;
        SquadFacade.OnCreationFailed -= OnCreationFailed;
        SquadFacade.OnPlaceLost -= OnPlaceLost;
        SquadFacade.OnListed -= ShowAwaited;
        // Removed before IsReady is cleared below, so that this last change does not reach a
        // window that is going away.
        SquadFacade.MyPlayer?.ReadinessChangedEvent -= OnMyPlayerChangeReadiness;
        SquadFacade.SetSquadView(null);
        // While a hangar loads, the player could not follow his captain.
        if (!SquadFacade.IsCaptain)
            SquadFacade.MyPlayer?.IsReady = false;
    }

    protected override void OnFrame()
    {
        if (Hidden)
            return;
        // Only the first touch counts, and only in the frame in which it begins, so a finger
        // dragged out of the window does not close it.
        if (Touches.Count > 0 && Touches.All[0] is { Phase: TouchPhase.Began } touch && !Covers(touch.Position))
        {
            Hide();
            return;
        }
        IsLoading = !Multiplayer.InRoom;
        if (IsLoading)
            m_loadingIndicator.LocalAngles = new(0, 0, Time.Now * IndicatorDegreesPerSecond);
    }

    /// <summary>
    /// The context menu may reach beyond the window. Its background counts while it is active, or a
    /// press on one of its items could close everything before the item is chosen.
    /// </summary>
    bool Covers(Vector2 pixel) =>
        m_windowCollider.ScreenRect.Contains(pixel)
        || (m_contextMenu.wrapper.IsActive && m_contextMenu.sprBg.ScreenRect.Contains(pixel));

    /// <summary>
    /// Compares with Equals, so the record's own equality decides which row belongs to a member.
    /// The result is null when he has no row.
    /// </summary>
    PlayerView? RowOf(RelayPlayerModel player) => m_playerViews.Find(row => player.Equals(row.GetPlayer()));

    void RemovePlayerView(PlayerView row)
    {
        // Taken off the list before it is destroyed, so that UpdateVisibility does not touch a
        // dead row.
        m_playerViews.Remove(row);
        row.SceneObject.Destroy();
        UpdateVisibility();
        ShowReadiness();
    }

    void UpdateVisibility()
    {
        // While loading both flags are false, which hides the add row and all four buttons.
        // Otherwise exactly one is true, and whoever is not the captain counts as a member.
        var (isCaptain, isMember) = (!IsLoading && SquadFacade.IsCaptain, !IsLoading && !SquadFacade.IsCaptain);
        var isReady = SquadFacade.MyPlayer is { IsReady: true };
        m_loadingIndicator.IsActive = IsLoading;
        m_squadNameText.SceneObject.IsActive = !IsLoading;
        m_playerViews.ForEach(row => row.SceneObject.IsActive = !IsLoading);
        // If maxPlayers were 4, a captain with three rows would see the add row, and a fourth row
        // would hide it.
        m_playerAddView.IsActive = isCaptain && m_playerViews.Count < GameData.SquadSettings.maxPlayers;
        m_dissolveButton.SceneObject.IsActive = isCaptain;
        m_leaveButton.SceneObject.IsActive = isMember;
        m_readyButton.SceneObject.IsActive = isMember && !isReady;
        m_notReadyButton.SceneObject.IsActive = isMember && isReady;
    }

    void UpdateStatus()
    {
        m_inSquadStatus?.IsActive = SquadFacade.InSquad;
        m_notInSquadStatus?.IsActive = !SquadFacade.InSquad;
    }

    void ShowReadiness()
    {
        if (m_readinessText is not { } text)
            return;
        var members = SquadFacade.Players;
        var ready = members.Count(member => member.IsReady);
        text.Text = $"{ready}/{members.Count}";
        // Two ready out of three give "2/3" in the name colour, and three give "3/3" in the
        // all-ready colour. An empty list gives "0/0" and counts as all ready.
        text.Color = ready == members.Count ? m_allReadyColor : m_nameColor;
    }

    void ShowAwaited()
    {
        var names = string.Join(", ", SquadFacade.AwaitedNames);
        m_awaitedText.SceneObject.IsActive = names.Length > 0;
        m_awaitedText.Text = Localizer.GetText("lblSquadAwaited", names);
    }

    void OnLanguageChanged()
    {
        // The title is a finished text, so a change of language shows only when it is built again.
        if (SquadFacade.Captain is { } captain)
            OnCaptainChanged(captain);
    }

    void OnPageChanged(string? from, string to)
    {
        if (AreSquadsOpen)
            m_squadButton.IsActive = to == GUIPager.MainMenu;
        Hide();
    }

    void OnSquadStateChanged(RelaySquadController.State state)
    {
        if (SquadFacade.InSquad)
            m_inviteMessage.Hide();
        else
        {
            // Brings back the objects that readiness had hidden, since outside a squad there is
            // nothing to be ready for.
            OnMyPlayerChangeReadiness(false);
            Hide();
        }
        KeepToTeamMode();
        UpdateStatus();
    }

    /// <summary>Another mode may come with a profile, and each hangar starts with a choice of modes.</summary>
    static void KeepToTeamMode()
    {
        if (SquadFacade.InSquad)
            GameData.Mode = GameData.GameMode.Team;
        // The mode is fixed while in a squad, so the panel for choosing one is hidden until the
        // squad ends.
        MapFramesCreator.Instance?.SetGameModePanelVisible(!SquadFacade.InSquad);
    }

    void OnMyPlayerChangeReadiness(bool isReady)
    {
        // A captain has no ready buttons, so his own flag changes nothing here.
        if (SquadFacade.IsCaptain)
            return;
        MiscTools.SetObjectsActivity(m_changeVisibleOnReadiness, !isReady);
        UpdateVisibility();
    }
}
