/*
 * Works out how far each parameter can go within a vehicle group and scales the bars to it.
 * RecalcMaxStats replaces GroupMaxima from the vehicles in the shop's cells, and FillParameterBars
 * reads it, so the maxima must be calculated before bars can be filled.
 */
using Jorvat.Game.Data;
using Parameter = Jorvat.Game.Data.VehicleInfo.VehicleParameter;
using ParameterValues = System.Collections.Generic.Dictionary<Jorvat.Game.Data.VehicleInfo.VehicleParameter, float>;

namespace Jorvat.Game.Hangar;

// The parameter bars, which measure a vehicle against the best of its group.
public sealed partial class HangarController
{
    /// <summary>The best values that can be reached, by vehicle group.</summary>
    public Dictionary<int, ParameterValues> GroupMaxima { get; private set; } = [];

    /// <summary>
    /// The flags in itemType choose which kinds of item count towards the maxima.
    /// </summary>
    public void RecalcMaxStats(Shop.ItemType itemType) =>
        GroupMaxima = VehicleShop
            .Selectors.Values.Select(cell => cell.UserVehicle.Info)
            .GroupBy(info => info.vehicleGroup)
            .ToDictionary(group => group.Key, group => Maxima([.. group], itemType));

    /// <summary>Fills all six bars on the scale of the vehicle's group.</summary>
    public void FillParameterBars(UserVehicle vehicle, ParameterValues current, ParameterValues compared)
    {
        // A group without maxima leaves the bars as they were.
        if (!GroupMaxima.TryGetValue(vehicle.Info.vehicleGroup, out var maxima))
            return;
        Fill(Menu.armorBar, Parameter.Armor);
        Fill(Menu.attackBar, Parameter.Damage);
        Fill(Menu.rocketAttackBar, Parameter.RocketDamage);
        Fill(Menu.speedBar, Parameter.Speed);
        Fill(Menu.rofBar, Parameter.RoF);
        Fill(Menu.ircmRofBar, Parameter.IRCMRoF);

        // The indexers throw on a missing key, so all three dictionaries must hold all six
        // parameters.
        void Fill(DeltaProgressBar? bar, Parameter parameter) =>
            FillParameterDelta(bar, maxima[parameter], current[parameter], compared[parameter]);
    }

    public static void FillParameterDelta(DeltaProgressBar? bar, float max, float prim, float sec)
    {
        if (bar == null)
            return;
        bar.Max = max;
        bar.PrimaryValue = prim;
        bar.SecondaryValue = sec;
        bar.Repaint();
    }

    static ParameterValues Maxima(VehicleInfo[] group, Shop.ItemType itemType)
    {
        var bases = Best(group.Select(info => new UserVehicle(info, null)));
        // The keys stay with zero values because the sum below looks up each parameter in bases.
        if (!itemType.HasFlag(Shop.ItemType.Vehicle))
            bases = bases.Keys.ToDictionary(parameter => parameter, _ => 0f);
        var reachable = itemType.HasFlag(Shop.ItemType.Module)
            ? Best(group.Select(info => new UserVehicle(info, VehicleUpgrades.GetFullModuleUpgrades(info))))
            : bases;

        // Pattern and decal each add the best gain as a share of the base value, not of the
        // upgraded one. With base 100, upgraded 150, gain 0.2 and both flags: 150 + 2 * 100 * 0.2
        // = 190.
        var kinds = (itemType.HasFlag(Shop.ItemType.Pattern) ? 1 : 0) + (itemType.HasFlag(Shop.ItemType.Decal) ? 1 : 0);
        return reachable.ToDictionary(
            best => best.Key,
            best => best.Value + kinds * bases[best.Key] * BestGain(best.Key)
        );
    }

    /// <summary>
    /// Each parameter is maximized by itself, so the results may come from different vehicles.
    /// </summary>
    static ParameterValues Best(IEnumerable<UserVehicle> vehicles) =>
        vehicles
            .SelectMany(vehicle => vehicle.GetRealParameters())
            .GroupBy(entry => entry.Key, entry => entry.Value)
            .ToDictionary(values => values.Key, values => values.Max());

    /// <summary>
    /// DefaultIfEmpty yields 0 when there are no kits, where Max alone would throw.
    /// </summary>
    static float BestGain(Parameter parameter) =>
        BodyKitShop.Selectors.Values.Select(cell => GainOf(cell.GetItem<Bodykit>()!, parameter)).DefaultIfEmpty().Max();

    static float GainOf(IStatGainer gainer, Parameter parameter) =>
        parameter switch
        {
            Parameter.Armor => gainer.Armor,
            Parameter.Damage => gainer.Damage,
            Parameter.RocketDamage => gainer.RocketDamage,
            Parameter.Speed => gainer.Speed,
            Parameter.RoF => gainer.ROF,
            _ => gainer.IRCMROF,
        };
}
