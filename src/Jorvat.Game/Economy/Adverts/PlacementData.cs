namespace Jorvat.Game.Economy;

/// <summary>The unit ids of one kind of advert. Only the second is used.</summary>
public sealed record PlacementData(PlacementType Type, string iosID, string androidID);
