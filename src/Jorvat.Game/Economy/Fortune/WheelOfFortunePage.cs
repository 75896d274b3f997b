/*
 * Decides when the wheel may be turned and shows the wait until then. ReadProfile takes the
 * attempts, the target sector and the server's moment from the profile; OnTimerTick then runs the
 * server's countdown and the time in the hangar, and ShowCountdown turns the two into _timeIsOver
 * before SetPage redraws the button. Clicking the button starts OnRotateWheel, which shares
 * _isSpin and _isPrizeOwed with this code. While _isSpin holds, profile announcements are ignored
 * and the countdowns stand still, because the spin reads the profile itself after its own
 * requests.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>
/// The wheel's page. A spin needs the server's moment to have come, and as many seconds in the focused hangar as the
/// wait was long.
/// </summary>
public sealed partial class WheelOfFortunePage : Component
{
    public const string PageName = "WheelOfFortune";

    const string TIMEOUT_FORTUNE = "TimeoutFortune";
    const string TIME_ONLINE = "TimeOnline";

    public required WheelController _wheel;
    public required ActivatedUpDownButton _multiButton;
    public required RewardPanel _rewardPanel;
    public required AnimatedNumericIndicator _openPageButtonIndicator;
    public required SceneObject _lockMessage;
    public required Label _timerToNextAttemp;
    public required Label _timer;
    public required Label _attemptsLeftText;
    public required WheelOfFortuneSoundController _soundController;

    int _attemptsLeft;
    int _sectorTarget;
    float _timeToNextAttemptServer;
    float _timeToNextAttemptClient;
    bool _timeIsOver;
    /// <summary>
    /// Stays false until a profile with wheel data has been read, so that ticks do not take the
    /// initial zeros for a wait that has ended.
    /// </summary>
    bool _dataIsActual;
    bool _isApplicationInFocus = App.HasFocus;

    /// <summary>Seconds in the focused hangar since the last spin.</summary>
    public static float TimeOnline
    {
        get => SettingsStore.GetFloat(TIME_ONLINE);
        set => SettingsStore.SetFloat(TIME_ONLINE, value);
    }

    /// <summary>The length of the current wait, in seconds.</summary>
    public float Timeout
    {
        get
        {
            // With no stored wait, the server's remaining seconds become the length, provided that
            // attempts are left.
            if (!SettingsStore.Has(TIMEOUT_FORTUNE))
                UpdateTimeout();
            return SettingsStore.GetFloat(TIMEOUT_FORTUNE);
        }
        set => SettingsStore.SetFloat(TIMEOUT_FORTUNE, value);
    }

    public float TimeToNextAttempt => MathF.Max(_timeToNextAttemptServer, _timeToNextAttemptClient);

    /// <summary>
    /// A prize that is owed enables the button even with no attempts left, since that press only
    /// asks for the prize and rolls nothing.
    /// </summary>
    bool CanSpin => !_isSpin && (_isPrizeOwed || (_attemptsLeft > 0 && _timeIsOver));
    bool IsLocked => _attemptsLeft <= 0 && !_isSpin && !_isPrizeOwed;

    public void OpenPage()
    {
        GUIPager.SetActivePage(PageName, addToHistory: true, showBlackAlphaLayer: true);
        InitPage();
    }

    public void InitPage()
    {
        _wheel.InitWheel();
        _lockMessage.IsActive = IsLocked;
        SetPage();
    }

    /// <summary>
    /// Copies the server's remainder, so ReadProfile has to run first. Clearing _timeIsOver is what
    /// starts a new wait; with no attempts left both values stay as they were.
    /// </summary>
    public void UpdateTimeout()
    {
        if (_attemptsLeft > 0)
        {
            Timeout = _timeToNextAttemptServer;
            _timeIsOver = false;
        }
    }

    public void SetPage()
    {
        _multiButton.Activated = CanSpin;
        _openPageButtonIndicator.Value = CanSpin ? NumericIndicator.Attention : 0;
        _attemptsLeftText.Text = $"{_attemptsLeft} / {GameData.roulettAttemptsCount}";
        // SetPage can only hide the lock; InitPage and OnRewardSeen are what may show it, the
        // latter once the reward has been seen.
        if (_attemptsLeft > 0)
            _lockMessage.IsActive = false;
    }

    protected override void OnCreated()
    {
        _multiButton.Item.Clicked += OnRotateWheel;

        // The first profile is loaded before the hangar exists, and so is never announced to it.
        this.Listen(EventId.AfterHangarInit, OnProfileInfoLoaded);
        this.Listen(EventId.ProfileInfoLoadedFromServer, OnProfileInfoLoaded);
        this.Listen(EventId.HangarTimerTick, OnTimerTick);
        this.Listen(EventId.WentToBattle, CollectBeforeLeaving);
    }

    protected override void OnFocusChanged(bool focused) => _isApplicationInFocus = focused;

    protected override void OnPauseChanged(bool paused) => _isApplicationInFocus = !paused;

    void OnProfileInfoLoaded()
    {
        if (_isSpin)
            return;
        ReadProfile();

        // A new day forgives what was left of yesterday's wait.
        if (!ProfileInfo.dailyBonusIsObtained)
            UpdateTimeout();
        ShowCountdown();
    }

    void ReadProfile()
    {
        if (ProfileInfo.roulettParams is not { } state)
            return;
        _attemptsLeft = state["attempts"];
        // A sector of 0 keeps the last target, which the reward panel still needs when the profile
        // is read again after payment.
        if (state["sector"] > 0)
            _sectorTarget = state["sector"];
        // The profile holds a moment, not a length: 1000 read at 400 leaves 600 seconds, and a
        // moment already past gives a negative number.
        _timeToNextAttemptServer = state["timeout"] - (long)GameData.CurrentTimeStamp;
        _dataIsActual = true;
    }

    void OnTimerTick()
    {
        if (!_dataIsActual)
            return;
        if (!_isSpin && !_timeIsOver)
        {
            _timeToNextAttemptServer--;
            if (_isApplicationInFocus)
                TimeOnline++;
        }
        ShowCountdown();
    }

    void ShowCountdown()
    {
        // Once the wait is over it stays over, whatever the stored numbers say, until
        // UpdateTimeout starts another.
        if (_isSpin || _timeIsOver)
            _timeToNextAttemptServer = _timeToNextAttemptClient = 0;
        else
        {
            // The longer wait decides: with a Timeout of 600, 450 seconds online and 100 left on
            // the server, the client's 150 is shown and the wheel stays shut.
            _timeToNextAttemptClient = Timeout - TimeOnline;
            _timeIsOver = TimeToNextAttempt <= 0;
        }

        var isWaiting = TimeToNextAttempt > 0 && _attemptsLeft > 0 && !_isPrizeOwed;
        _timerToNextAttemp.SceneObject.IsActive = _timer.SceneObject.IsActive = isWaiting;
        if (isWaiting)
            _timer.Text = _timerToNextAttemp.Text = Clock.GetTimerString((long)TimeToNextAttempt);
        SetPage();
    }
}
