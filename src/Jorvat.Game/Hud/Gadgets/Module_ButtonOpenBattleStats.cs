using Jorvat.Game.Battle;

namespace Jorvat.Game.Hud;

/// <summary>The button that opens and closes the statistics table.</summary>
public sealed class Module_ButtonOpenBattleStats : InterfaceModuleBase
{
    public void OnBtnOpenStatisticksInBattle() => BattleController.Instance?.ShowStatTable();

    protected override void AfterStateChange() => Dispatcher.Send(EventId.BtnBackInBattleChangeVisibility, IsActive);
}
