namespace Jorvat.Game.Hangar;

/// <summary>The box of a rented bodykit that is not fitted.</summary>
public sealed class HangarRentedBox : HangarRentingBox;
