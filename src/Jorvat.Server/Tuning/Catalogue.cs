/*
 * Finds goods by id in the tuning's arrays and works out the values with which a vehicle fights.
 * ParametersOf starts from the vehicle's base values, adds the gains of its modules and then those
 * of its paint. An unknown vehicle throws a Refusal, while unknown paint is null and adds nothing.
 */
using Jorvat.Server.Players;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Tuning;

/// <summary>What the hangar's shops sell.</summary>
sealed record Catalogue(
    VehicleEntry[] Tanks,
    ModuleTable[] Modules,
    PaintEntry[] Patterns,
    PaintEntry[] Decals,
    ConsumableEntry[] Consumables
)
{
    public const int StarterVehicle = 1;

    /// <summary>Comes with a pack of gold and carries two more cans of fuel.</summary>
    public const int ExtraFuelVehicle = 6;

    public ModuleTable ModuleTable => Modules[0];

    public VehicleEntry Vehicle(int id) => Array.Find(Tanks, vehicle => vehicle.Id == id) ?? throw new Refusal();

    public PaintEntry[] Paints(PaintKind kind) => kind == PaintKind.Camouflage ? Patterns : Decals;

    public PaintEntry? FindPaint(PaintKind kind, int id) => Array.Find(Paints(kind), paint => paint.Id == id);

    /// <summary>The values with which a vehicle fights: its base, its modules and its paint.</summary>
    public Dictionary<CombatValue, float> ParametersOf(OwnedVehicle owned)
    {
        var vehicle = Vehicle(owned.TankId);
        // None gets an entry too, so that a module with None as a parameter has somewhere to add
        // its gain.
        var values = Enum.GetValues<CombatValue>().ToDictionary(value => value, vehicle.Base);
        foreach (var module in ModuleTable.All)
        {
            var gains = module.GainsOf(vehicle, owned.ModuleLevels[module.Type]);
            values[module.PrimaryParameter] += gains.PrimaryGain;
            values[module.SecondaryParameter] += gains.SecondaryGain;
        }
        values.Remove(CombatValue.None);

        PaintEntry?[] paints =
        [
            FindPaint(PaintKind.Camouflage, owned.CamouflageId),
            FindPaint(PaintKind.Decal, owned.DecalId),
        ];
        // Paint adds a share of the base, not of the sum so far: base 100, module gain 10 and
        // share 0.05 make 115, not 115.5.
        foreach (var paint in paints.OfType<PaintEntry>())
        foreach (var value in values.Keys)
            values[value] += paint.Gain(value) * vehicle.Base(value);
        return values;
    }
}
