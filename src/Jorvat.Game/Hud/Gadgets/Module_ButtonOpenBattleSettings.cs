namespace Jorvat.Game.Hud;

/// <summary>The button of the battle's settings, shown while the own vehicle is in the field and the table is closed.</summary>
public sealed class Module_ButtonOpenBattleSettings : InterfaceModuleBase
{
    protected override void OnCreated()
    {
        base.OnCreated();
        this.Listen(EventId.MainTankAppeared, Show);
        this.Listen(EventId.OnStatTableChangeVisibility, shown => SetActive(!shown));
    }
}
