/*
 * Ties the vehicles' technical names to their catalogue ids and to a class. Pattern casts a
 * numeric vehicle id straight to TankKQ to find a mask scale, so the numbers matter as much as the
 * names. ClassOf covers the named vehicles one by one and throws for any other value, such as 0.
 */
using Jorvat.Game.Data;

namespace Jorvat.Game.Hangar;

/// <summary>Names that content is keyed by.</summary>
public static class KX
{
    public static class Constants
    {
        /// <summary>The vehicles by technical name; the values are their catalogue ids.</summary>
        public enum TankKQ
        {
            /// <summary>
            /// The following members count up from here, Heron_300 being 2 and Tapir_14 being 20.
            /// An insertion or a new order would shift the ids after it.
            /// </summary>
            Plover_1 = 1,
            Heron_300,
            Gannet_41,
            Tapir_64,
            Plover_4,
            Siskin_90,
            Kestrel_1,
            Okapi,
            Dunlin_90,
            Heron_600,
            Corvid,
            Corvid_II,
            Shrike,
            Bustard_120,
            Tapir_90,
            Gyrfalcon,
            Curlew_25,
            Lapwing_105,
            Kestrel_2,
            /// <summary>
            /// A vehicle added below this one gets 21 and needs a place in ClassOf, which otherwise
            /// throws for it.
            /// </summary>
            Tapir_14,
        }

        /// <summary>The class that the vehicle's icon and plate show.</summary>
        public static VehicleInfo.TankType ClassOf(TankKQ vehicle) =>
            vehicle switch
            {
                TankKQ.Plover_1 or TankKQ.Plover_4 or TankKQ.Kestrel_1 or TankKQ.Kestrel_2 or TankKQ.Curlew_25 =>
                    VehicleInfo.TankType.Light,
                TankKQ.Gannet_41 or TankKQ.Siskin_90 or TankKQ.Corvid or TankKQ.Corvid_II or TankKQ.Gyrfalcon =>
                    VehicleInfo.TankType.Medium,
                TankKQ.Tapir_14 or TankKQ.Tapir_64 or TankKQ.Tapir_90 or TankKQ.Okapi or TankKQ.Dunlin_90 => VehicleInfo
                    .TankType
                    .Heavy,
                TankKQ.Heron_300 or TankKQ.Heron_600 or TankKQ.Shrike or TankKQ.Bustard_120 or TankKQ.Lapwing_105 =>
                    VehicleInfo.TankType.Killer,
                _ => throw new ArgumentOutOfRangeException(nameof(vehicle), vehicle, "This vehicle has no class."),
            };
    }
}
