namespace Jorvat.Game.Hud;

/// <summary>A hit as the HUD needs it. Healing is negative damage.</summary>
public readonly record struct DamageNotice(int VictimId, int Damage, int AttackerId, ShellType Shell, Vector3 Point)
{
    public VehicleController? Attacker => Roster.VehicleOf(AttackerId);

    public static DamageNotice Of(EventInfo_U info) =>
        new(
            Convert.ToInt32(info[0]),
            Convert.ToInt32(info[1]),
            Convert.ToInt32(info[2]),
            (ShellType)Convert.ToInt32(info[3]),
            info[4] is Vector3 point ? point : default
        );
}
