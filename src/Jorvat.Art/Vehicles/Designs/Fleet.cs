/*
 * Holds the figures from which the vehicles are modelled, one entry for each. An entry states just
 * the free choices, such as sizes, styles and colours; VehicleDesign, TurretDesign and GunDesign
 * work out the rest from them, so one changed number moves everything that is derived from it. Id
 * and Name together make the ObjectName, "1_Tank_Plover_1" for the first entry, so changing either
 * renames the vehicle's object. Hull, Gear, Turret and Gun are required, and an entry without one
 * does not compile, while Fittings may be left out and is then None.
 */
namespace Jorvat.Art.Vehicles;

/// <summary>The twenty vehicles of the game.</summary>
public static class Fleet
{
    /// <summary>
    /// Built once, when the class is first used, and the same list is returned from then on. The
    /// entries stand in the order of their Ids, from 1 at index 0 to 20 at index 19; keep it so
    /// when adding one. A negative Ahead puts the turret behind the middle of the hull. Barrels is
    /// 1 unless given: with 2 and a radius of 0.08, as on Curlew_25, HalfSpread is 1 * 0.08 * 2.2 =
    /// 0.176 and the breeches lie at -0.176 and 0.176.
    /// </summary>
    public static IReadOnlyList<VehicleDesign> All { get; } =
    [
        new(1, "Plover_1", Colour: 0x7C9658, Accent: 0xF4EFE2)
        {
            // The tuple gives style, length, width and height. Here Nose is 4.2 / 2 = 2.1 and Side
            // is 1.4. Being tracked, the vehicle has a TreadWidth of 2.8 * 0.21 = 0.588, which
            // puts Gauge at 1.4 - 0.294 = 1.106. Fender is 0.44 * 2 + 0.42 = 1.3, and the hull's
            // 0.5 on top of it makes Deck 1.8. Over the deck, the turret's Roof is 0.12 + 0.8 =
            // 0.92 and its GunHeight 0.12 + 0.8 * 0.48 = 0.504. On tyres the factors are smaller:
            // 0.17 for the tread and 0.1 over the wheels.
            Hull = (HullStyle.Stepped, 4.2f, 2.8f, 0.5f),
            Gear = (GearStyle.Tracks, 3, 0.44f),
            Turret = new(TurretStyle.Drum, 1.6f, 1.7f, 0.8f, Ahead: 0.1f),
            Gun = new(1.9f, 0.1f, MuzzleStyle.Bell),
            Fittings = Fittings.Pennant | Fittings.Log,
        },
        new(2, "Heron_300", Colour: 0xB9A068, Accent: 0xC5483A)
        {
            Hull = (HullStyle.Lorry, 5.4f, 2.7f, 0.3f),
            Gear = (GearStyle.Tyres, 2, 0.62f),
            Turret = new(TurretStyle.Casemate, 1.8f, 1.9f, 1.15f, Ahead: -1.1f),
            Gun = new(3.9f, 0.1f, MuzzleStyle.Baffles),
            Fittings = Fittings.SpareTyre,
        },
        new(3, "Gannet_41", Colour: 0x5F8F76, Accent: 0xF4EFE2)
        {
            Hull = (HullStyle.Sloped, 5.2f, 3.1f, 0.5f),
            Gear = (GearStyle.Tracks, 5, 0.42f),
            Turret = new(TurretStyle.Faceted, 1.9f, 2.2f, 0.78f, Ahead: 0.45f),
            Gun = new(2.7f, 0.115f, MuzzleStyle.Plain),
            Fittings = Fittings.FuelDrums | Fittings.Log,
        },
        new(4, "Tapir_64", Colour: 0x7F8A94, Accent: 0xD9A441)
        {
            Hull = (HullStyle.Stepped, 5.6f, 3.4f, 0.5f),
            Gear = (GearStyle.Tracks, 6, 0.33f),
            Turret = new(TurretStyle.Tower, 2.1f, 2.4f, 1.5f, Ahead: 0.3f),
            Gun = new(1.9f, 0.21f, MuzzleStyle.Plain),
            Fittings = Fittings.FuelDrums | Fittings.Pennant,
        },
        new(5, "Plover_4", Colour: 0x6C9BB0, Accent: 0xF4EFE2)
        {
            Hull = (HullStyle.Wedge, 4.6f, 2.9f, 0.42f),
            Gear = (GearStyle.Tracks, 4, 0.42f),
            Turret = new(TurretStyle.Rocking, 1.6f, 2.3f, 0.9f, Ahead: -0.55f),
            Gun = new(3, 0.095f, MuzzleStyle.Baffles),
            Fittings = Fittings.Searchlight,
        },
        new(6, "Siskin_90", Colour: 0xA9A552, Accent: 0x30333A)
        {
            Hull = (HullStyle.Boat, 5.5f, 3, 0.55f),
            Gear = (GearStyle.Tyres, 3, 0.6f),
            Turret = new(TurretStyle.Faceted, 2, 2.4f, 0.7f, Ahead: 0.2f),
            Gun = new(3.1f, 0.115f, MuzzleStyle.Pepperpot),
            Fittings = Fittings.MachineGun | Fittings.SpareTyre | Fittings.Basket,
        },
        new(7, "Kestrel_1", Colour: 0xC9884B, Accent: 0xF4EFE2)
        {
            Hull = (HullStyle.Buggy, 4.7f, 3.1f, 0.45f),
            Gear = (GearStyle.Tyres, 2, 0.7f),
            Turret = new(TurretStyle.Pod, 1.3f, 1.6f, 0.7f, Ahead: -0.1f),
            Gun = new(2.4f, 0.085f, MuzzleStyle.Pepperpot),
            Fittings = Fittings.Rockets | Fittings.SpareTyre,
        },
        new(8, "Okapi", Colour: 0x8C6F52, Accent: 0xF4EFE2)
        {
            Hull = (HullStyle.Slab, 6.3f, 3.7f, 0.95f),
            Gear = (GearStyle.TallTracks, 6, 0.3f),
            Turret = new(TurretStyle.Drum, 2.1f, 2.3f, 0.9f, Ahead: 0.5f),
            Gun = new(2.5f, 0.16f, MuzzleStyle.Bell),
            Fittings = Fittings.Stacks | Fittings.Searchlight | Fittings.Pennant,
        },
        new(9, "Dunlin_90", Colour: 0x557F9E, Accent: 0xF0C04A)
        {
            Hull = (HullStyle.Pike, 6.2f, 3.7f, 0.55f),
            Gear = (GearStyle.Tracks, 6, 0.4f),
            Turret = new(TurretStyle.Saucer, 2.8f, 3, 0.8f, Ahead: 0.3f),
            Gun = new(3.7f, 0.15f, MuzzleStyle.Baffles),
            Fittings = Fittings.MachineGun | Fittings.FuelDrums,
        },
        new(10, "Heron_600", Colour: 0x6F8560, Accent: 0xE0853A)
        {
            Hull = (HullStyle.Lorry, 6.4f, 3, 0.3f),
            Gear = (GearStyle.Tyres, 3, 0.62f),
            Turret = new(TurretStyle.Block, 2.2f, 2.5f, 1.25f, Ahead: -1.3f),
            Gun = new(4.9f, 0.125f, MuzzleStyle.Hammer),
            Fittings = Fittings.Spades | Fittings.Basket,
        },
        new(11, "Corvid", Colour: 0x6A7585, Accent: 0xE0853A)
        {
            Hull = (HullStyle.Cast, 5.6f, 3.4f, 0.55f),
            Gear = (GearStyle.Tracks, 5, 0.45f),
            Turret = new(TurretStyle.Dome, 2.3f, 2.5f, 0.95f, Ahead: 0.35f),
            Gun = new(3.4f, 0.125f, MuzzleStyle.Plain),
            Fittings = Fittings.Searchlight | Fittings.Log | Fittings.Basket | Fittings.Rangefinder,
        },
        new(12, "Corvid_II", Colour: 0x4F5F78, Accent: 0xF4EFE2)
        {
            Hull = (HullStyle.Sloped, 6, 3.6f, 0.45f),
            Gear = (GearStyle.Tracks, 6, 0.39f),
            Turret = new(TurretStyle.Block, 2.5f, 2.9f, 0.8f, Ahead: 0.1f),
            Gun = new(3.7f, 0.135f, MuzzleStyle.Plain),
            Fittings = Fittings.Skirts | Fittings.MachineGun | Fittings.Basket | Fittings.Cage,
        },
        new(13, "Shrike", Colour: 0x9A5B48, Accent: 0xF4EFE2)
        {
            Hull = (HullStyle.Wedge, 5.8f, 3.3f, 0.36f),
            Gear = (GearStyle.Tracks, 4, 0.47f),
            Turret = new(TurretStyle.Casemate, 2.5f, 2.8f, 0.95f, Ahead: -0.9f),
            Gun = new(4.6f, 0.14f, MuzzleStyle.Hammer),
            Fittings = Fittings.Blade | Fittings.Rangefinder,
        },
        new(14, "Bustard_120", Colour: 0xA99A78, Accent: 0x4F7F9E)
        {
            Hull = (HullStyle.Stepped, 6.6f, 3.7f, 0.42f),
            Gear = (GearStyle.Tracks, 7, 0.34f),
            Turret = new(TurretStyle.Tower, 2.8f, 3.3f, 1.45f, Ahead: -1.1f),
            Gun = new(5, 0.19f, MuzzleStyle.Baffles),
            Fittings = Fittings.Skirts | Fittings.Spades | Fittings.MachineGun,
        },
        new(15, "Tapir_90", Colour: 0x5D7549, Accent: 0xC5483A)
        {
            Hull = (HullStyle.Cast, 6.7f, 4, 0.7f),
            Gear = (GearStyle.Tracks, 6, 0.44f),
            Turret = new(TurretStyle.Rocking, 2.6f, 3.5f, 1.25f, Ahead: 0.3f),
            Gun = new(4, 0.18f, MuzzleStyle.Hammer),
            Fittings = Fittings.Skirts | Fittings.Blade | Fittings.Stacks,
        },
        new(16, "Gyrfalcon", Colour: 0xC3CAD0, Accent: 0x3F8FD0)
        {
            Hull = (HullStyle.Wedge, 6.4f, 3.7f, 0.42f),
            Gear = (GearStyle.Tracks, 6, 0.41f),
            Turret = new(TurretStyle.Arrowhead, 2.9f, 3.6f, 0.75f, Ahead: -0.1f),
            Gun = new(4.1f, 0.135f, MuzzleStyle.Rails),
            Fittings = Fittings.Skirts | Fittings.Mast | Fittings.Basket,
        },
        new(17, "Curlew_25", Colour: 0x4F9490, Accent: 0xF0C04A)
        {
            Hull = (HullStyle.Pike, 5, 3.1f, 0.6f),
            Gear = (GearStyle.Tracks, 5, 0.37f),
            Turret = new(TurretStyle.Pod, 1.9f, 2, 1, Ahead: -0.3f),
            Gun = new(2.8f, 0.08f, MuzzleStyle.Bell, Barrels: 2),
            Fittings = Fittings.Radar | Fittings.Skirts,
        },
        new(18, "Lapwing_105", Colour: 0x8A7FA0, Accent: 0xF0C04A)
        {
            Hull = (HullStyle.Boat, 7, 3.3f, 0.55f),
            Gear = (GearStyle.Tyres, 4, 0.62f),
            Turret = new(TurretStyle.Arrowhead, 2.4f, 3.1f, 0.78f, Ahead: -0.9f),
            Gun = new(5, 0.14f, MuzzleStyle.Pepperpot),
            Fittings = Fittings.Cage | Fittings.Radar | Fittings.MachineGun,
        },
        new(19, "Kestrel_2", Colour: 0xC2574A, Accent: 0xF4EFE2)
        {
            Hull = (HullStyle.Buggy, 5.5f, 3.3f, 0.4f),
            Gear = (GearStyle.Tyres, 3, 0.64f),
            Turret = new(TurretStyle.Saucer, 1.9f, 2.3f, 0.6f, Ahead: -0.1f),
            Gun = new(3, 0.09f, MuzzleStyle.Rails),
            Fittings = Fittings.Rockets | Fittings.Mast,
        },
        new(20, "Tapir_14", Colour: 0x565A63, Accent: 0xF0B030)
        {
            Hull = (HullStyle.Sloped, 7.2f, 4.3f, 0.62f),
            Gear = (GearStyle.FourTracks, 3, 0.42f),
            Turret = new(TurretStyle.Faceted, 3.2f, 3.7f, 1.15f, Ahead: 0),
            Gun = new(4.1f, 0.165f, MuzzleStyle.Baffles, Barrels: 2),
            Fittings = Fittings.Rockets | Fittings.Stacks | Fittings.Rangefinder | Fittings.Mast,
        },
    ];
}
