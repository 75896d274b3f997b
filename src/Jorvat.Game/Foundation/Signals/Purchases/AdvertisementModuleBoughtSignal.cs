namespace Jorvat.Game.Foundation.Signals.Purchases;

/// <summary>A module's delivery was paid for by watching an advert.</summary>
public sealed record AdvertisementModuleBoughtSignal;
