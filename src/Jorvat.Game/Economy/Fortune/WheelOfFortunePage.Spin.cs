using Jorvat.Game.Backend;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Economy;

// One spin: the backend chooses the sector, the wheel runs out on it, and the prize is collected.
public sealed partial class WheelOfFortunePage
{
    const string RollPath = "/gamble/wheel/roll";
    const string RewardPath = "/gamble/wheel/reward";
    const int MAX_TRY_COUNT = 3;
    const float RETRY_PAUSE_IN_SEC = 2;
    const float CentringStep = 0.01f;

    /// <summary>The least time at full speed, in seconds.</summary>
    public float _spinTime = 2;

    /// <summary>Degrees per frame, at the full frame rate.</summary>
    public float _startSpeed = 10;

    bool _isSpin;
    bool _isWaitingServerAnswer;
    bool _hasError;
    bool _hasLeftForBattle;

    /// <summary>The wheel has stopped, but its prize could not be collected: the next press asks for it again.</summary>
    bool _isPrizeOwed;

    /// <summary>The degrees that a wheel turns clockwise to stop on the target: at least half a turn.</summary>
    public static float StopDistance(float angle, float target)
    {
        var distance = (angle > target ? angle : angle + 360) - target;
        return distance < 180 ? distance + 360 : distance;
    }

    public void OnRotateWheel()
    {
        if (_isSpin)
            return;
        _isSpin = true;
        SetPage();
        if (_isPrizeOwed)
        {
            StartRoutine(GetReward());
            return;
        }
        StartRoutine(SendRollRequest());
        StartRoutine(SpinWheel());
        PlaySpinSound();
    }

    void PlaySpinSound() => _soundController.PlayOneShot(SoundKey.Spin);

    IEnumerator SendRollRequest()
    {
        _isWaitingServerAnswer = true;
        yield return Post(RollPath);
        _isWaitingServerAnswer = false;
        if (_hasError)
            yield break;

        ReadProfile();
        UpdateTimeout();
        TimeOnline = 0;
        SetPage();
        SignalManager.Bus.TryFire(new FortuneWheelRolledSignal(_sectorTarget));
        Dispatcher.Send(EventId.FortuneWheelRolled, _sectorTarget);
    }

    IEnumerator SpinWheel()
    {
        _soundController.Play(SoundKey.RotationLoop);
        for (float time = 0; time < _spinTime || _isWaitingServerAnswer; time += Time.Delta)
        {
            _wheel.Angle -= _startSpeed * Time.UnscaledDelta * Pace.StepsPerSecond;
            yield return Wait.NextFrame;
        }

        if (!_hasError)
            yield return Pace.Kept(RunOut());
        _soundController.Stop();
        if (_hasError)
        {
            EndSpin();
            yield break;
        }
        yield return SelectAnimation();
        yield return GetReward();
    }

    /// <summary>The speed falls in proportion to the way that is left.</summary>
    IEnumerator RunOut()
    {
        var (low, high) = _wheel.GetAngleBorders(_sectorTarget);
        var distance = StopDistance(_wheel.Angle, (int)Rng.Range(low, high));
        for (var left = distance; left >= 0.5f; left -= _startSpeed * left / distance)
        {
            _wheel.Angle -= _startSpeed * left / distance;
            _soundController.SetPitch(0.8f + 0.2f * left / distance);
            yield return Wait.NextFrame;
        }
    }

    IEnumerator SelectAnimation()
    {
        yield return Pace.Kept(CentreOnSector());
        _soundController.PlayOneShot(SoundKey.Stop);
        yield return Pace.Kept(_wheel.SelectAnimation(_sectorTarget));
    }

    IEnumerator CentreOnSector()
    {
        var (low, high) = _wheel.GetAngleBorders(_sectorTarget);
        var centre = (int)(low + high) / 2;
        for (var pull = CentringStep; pull < 1; pull += CentringStep)
        {
            _wheel.Angle = Maths.LerpAngle(_wheel.Angle, centre, pull);
            yield return Wait.NextFrame;
        }
    }

    IEnumerator GetReward()
    {
        yield return Post(RewardPath);
        _isPrizeOwed = _hasError;
        if (!_hasError)
        {
            // A profile that came while the prize was owed counted its spin as one that is left.
            ReadProfile();
            _rewardPanel.SubscribeOnCLick(OnRewardSeen);
            _soundController.PlayOneShot(SoundKey.WinDialog);
            _rewardPanel.ShowRewardPanel(_wheel.GetWheelInfo(_sectorTarget));
        }
        EndSpin();
    }

    /// <summary>The wheel ends with the hangar, so a prize that it has not shown yet is collected unseen.</summary>
    void CollectBeforeLeaving()
    {
        _hasLeftForBattle = true;
        if (_isSpin || _isPrizeOwed)
            CollectUnseen();
    }

    static void CollectUnseen() => Manager.StartAsyncRequest(Manager.Instance.CreateRequest(RewardPath));

    void OnRewardSeen()
    {
        _soundController.PlayOneShot(SoundKey.GetReward);
        _lockMessage.IsActive = IsLocked;
    }

    void EndSpin()
    {
        _isSpin = false;
        ShowCountdown();
    }

    /// <summary>Repeating either call is safe: the backend keeps a rolled sector until it has paid it, once.</summary>
    IEnumerator Post(string path)
    {
        for (var tries = 1; ; tries++)
        {
            bool? succeeded = null;
            void Settle(bool isSuccess)
            {
                succeeded = isSuccess;

                // The request for the prize may have overtaken the roll, and this routine may have ended with the hangar.
                if (path == RollPath && _hasLeftForBattle)
                    CollectUnseen();
            }
            Manager.StartAsyncRequest(Manager.Instance.CreateRequest(path), _ => Settle(true), _ => Settle(false));
            yield return Wait.Until(() => succeeded is not null);
            _hasError = succeeded == false;
            if (!_hasError)
                yield break;
            if (tries == MAX_TRY_COUNT)
                break;
            yield return Wait.Seconds(RETRY_PAUSE_IN_SEC);
        }
        RoutineHelper.Start(OutageWatch.TellUntilAnswered());
        Log.Error("Fail!");
    }
}
