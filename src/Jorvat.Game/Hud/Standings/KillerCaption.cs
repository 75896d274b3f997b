using Jorvat.Game.Battle;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hud;

/// <summary>Says who has destroyed the own vehicle, in what, and how much armour he had left.</summary>
public sealed class KillerCaption : Component
{
    public required Label lblKiller;
    public required Label lblDetails;

    protected override void OnCreated() => this.Listen<EventInfo_II>(EventId.TankKilled, OnTankKilled);

    void OnTankKilled(EventInfo_II kill)
    {
        if (kill.int1 != BattleController.MyPlayerId)
            return;
        if (kill.int2 == kill.int1 || Roster.VehicleOf(kill.int2) is not { } killer)
        {
            lblKiller.Text = Localizer.GetText("lblDestroyed");
            lblDetails.Text = "";
            return;
        }
        lblKiller.Text = Localizer.GetText("lblDestroyedBy", Roster.NameOf(kill.int2));
        lblDetails.Text = Localizer.GetText(
            "lblKillerDetails",
            killer.vehicleInfo?.vehicleName,
            Math.Max(killer.Armor, 0),
            killer.MaxArmor
        );
    }
}
