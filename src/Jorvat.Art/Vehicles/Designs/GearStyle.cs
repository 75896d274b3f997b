namespace Jorvat.Art.Vehicles;

/// <summary>What a vehicle rolls on.</summary>
public enum GearStyle
{
    Tracks,
    TallTracks,
    FourTracks,
    Tyres,
}
