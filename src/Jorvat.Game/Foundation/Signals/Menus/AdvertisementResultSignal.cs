namespace Jorvat.Game.Foundation.Signals.Menus;

/// <summary>An advert has ended.</summary>
public sealed record AdvertisementResultSignal(string AdsType, string Result);
