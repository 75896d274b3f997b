namespace Jorvat.Game.Hangar;

/// <summary>Names that content is keyed by.</summary>
public static class KX
{
    public static class Constants
    {
        /// <summary>The vehicles by technical name; the values are their catalogue ids.</summary>
        public enum TankKQ
        {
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
            Tapir_14,
        }
    }
}
