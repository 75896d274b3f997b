namespace Jorvat.Game.Economy;

/// <summary>The products of this edition that the client must know by name.</summary>
public static class ProductIds
{
    public const string Prefix = "korvix.";
    public const string GoldKit = Prefix + "gold_kit";
    public const string VipKit = Prefix + "vip_kit";
    public const string VehicleKit = Prefix + "vehicle_kit";

    /// <summary>The pack of gold that brings the free vehicle.</summary>
    public const string FreeVehiclePack = Prefix + "250_gold";
}
