namespace Jorvat.Server.Players;

/// <summary>Groups of profile keys that travel together. A call names those it touched.</summary>
[Flags]
enum ProfileParts
{
    None = 0,
    Money = 1 << 0,
    Experience = 1 << 1,
    Fuel = 1 << 2,
    Vehicles = 1 << 3,
    CurrentVehicle = 1 << 4,
    Consumables = 1 << 5,
    Name = 1 << 6,
    Account = 1 << 7,
    Store = 1 << 8,
    Day = 1 << 9,
    Awards = 1 << 10,
    Wheel = 1 << 11,
    Adverts = 1 << 12,
    Notifications = 1 << 13,
    GameOffers = 1 << 14,
    All = ~0,
}
