/*
 * Gives each kind of gear a bit of its own, so that a design can join several with | and
 * VehicleDesign.Has can ask after one.
 */
namespace Jorvat.Art.Vehicles;

/// <summary>The gear that gives a vehicle its character.</summary>
[Flags]
public enum Fittings
{
    None = 0,
    Skirts = 1 << 0,
    FuelDrums = 1 << 1,
    Log = 1 << 2,
    Blade = 1 << 3,
    Stacks = 1 << 4,
    SpareTyre = 1 << 5,
    Cage = 1 << 6,
    Spades = 1 << 7,
    Rockets = 1 << 8,
    Radar = 1 << 9,
    Searchlight = 1 << 10,
    MachineGun = 1 << 11,
    Basket = 1 << 12,
    Rangefinder = 1 << 13,
    Mast = 1 << 14,
    Pennant = 1 << 15,
}
