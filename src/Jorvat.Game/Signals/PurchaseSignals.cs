using Jorvat.Game.Analytics;

namespace Jorvat.Game.Signals;

/// <summary>A module's delivery was paid for by watching an advert.</summary>
public sealed record AdvertisementModuleBoughtSignal;

/// <summary>A camouflage was rented.</summary>
public sealed record CamouflageBoughtSignal(int ProductId, int DiscountValue) : ProductBoughtSignal(ProductId);

/// <summary>A consumable was bought.</summary>
public sealed record ConsumableBoughtSignal(int ProductId) : ProductBoughtSignal(ProductId);

/// <summary>A decal was rented.</summary>
public sealed record DecalBoughtSignal(int ProductId, int DiscountValue) : ProductBoughtSignal(ProductId);

/// <summary>The fuel was filled up for gold.</summary>
public sealed record FuelBoughtSignal;

/// <summary>More battle time was bought.</summary>
public sealed record GameProlongedSignal;

/// <summary>A store purchase is complete.</summary>
public sealed record InAppPuchasedSignal(AnalyticsItemParameters AnalyticsItemParameters);

/// <summary>A module upgrade was bought.</summary>
public record ModuleBoughtSignal(string ModuleType, int UpgradeLevel);

/// <summary>A module's delivery was paid for.</summary>
public sealed record ModuleDeliveredSignal(string ModuleType, int UpgradeLevel)
    : ModuleBoughtSignal(ModuleType, UpgradeLevel);

/// <summary>Base of the signals that name a bought item.</summary>
public abstract record ProductBoughtSignal(int ProductId);

/// <summary>A bonus for the next life was bought.</summary>
public sealed record RespawnBonusBoughtSignal(string BonusType);

/// <summary>An early respawn was bought.</summary>
public sealed record RespawnHastenBoughtSignal;

/// <summary>A vehicle was bought.</summary>
public sealed record VehicleBoughtSignal(int ProductId, int DiscountValue) : ProductBoughtSignal(ProductId);
