/*
 * Turns the loose values of an event into a typed hit, and finds the attacker's vehicle in the
 * roster at each read.
 */
using System.Globalization;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Hud;

/// <summary>A hit as the HUD needs it. Healing is negative damage.</summary>
public readonly record struct DamageNotice(int VictimId, int Damage, int AttackerId, ShellType Shell, Vector3 Point)
{
    public VehicleController? Attacker => Roster.VehicleOf(AttackerId);

    /// <summary>
    /// The first four values must convert to int, or Convert throws; null becomes 0. A fifth that
    /// is no Vector3 gives the point (0, 0, 0).
    /// </summary>
    public static DamageNotice Of(EventInfo_U info) =>
        new(
            Convert.ToInt32(info[0], CultureInfo.InvariantCulture),
            Convert.ToInt32(info[1], CultureInfo.InvariantCulture),
            Convert.ToInt32(info[2], CultureInfo.InvariantCulture),
            (ShellType)Convert.ToInt32(info[3], CultureInfo.InvariantCulture),
            info[4] is Vector3 point ? point : default
        );
}
