/*
 * Listens for kills and, when the victim is the own player, fills two labels with the killer's
 * name, vehicle and armour; kills of others leave the last caption standing.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Signals;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hud;

/// <summary>Says who has destroyed the own vehicle, in what, and how much armour he had left.</summary>
public sealed class KillerCaption : Component
{
    public required Label lblKiller;
    public required Label lblDetails;

    protected override void OnCreated() => this.Listen<Kill>(EventId.TankKilled, OnTankKilled);

    void OnTankKilled(Kill kill)
    {
        if (kill.Victim != BattleController.MyPlayerId)
            return;
        // A player who destroyed himself, or a killer with no vehicle in the roster, gets the
        // plain text and no details.
        if (kill.Killer == kill.Victim || Roster.VehicleOf(kill.Killer) is not { } killer)
        {
            lblKiller.Text = Localizer.GetText("lblDestroyed");
            lblDetails.Text = "";
            return;
        }
        lblKiller.Text = Localizer.GetText("lblDestroyedBy", Roster.NameOf(kill.Killer));
        lblDetails.Text = Localizer.GetText(
            "lblKillerDetails",
            killer.vehicleInfo?.vehicleName,
            Math.Max(killer.Armor, 0),
            killer.MaxArmor
        );
    }
}
