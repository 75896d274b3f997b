/*
 * The ping alarm switches the sign on or off, and the end of a battle or squad battle forces it
 * off. An alarm that arrives once IsBattleFinished is true counts as off, so it cannot relight the
 * sign.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hud;

/// <summary>A sign that blinks while the ping is too high.</summary>
public sealed class Module_BadInternetSign : InterfaceModuleBase
{
    public TweenBase? tweenScript;

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Listen(EventId.HighPingAlarm, (bool alarm) => ShowAlarm(alarm && !BattleController.IsBattleFinished));
        this.Listen(EventId.BattleEnd, () => ShowAlarm(false));
        this.Listen(EventId.SquadBattleEnd, () => ShowAlarm(false));
        tweenScript ??= SceneObject.Get<TweenBase>();
    }

    void ShowAlarm(bool alarm)
    {
        tweenScript?.SetActiveAnimation(alarm);
        SetActive(alarm);
    }
}
