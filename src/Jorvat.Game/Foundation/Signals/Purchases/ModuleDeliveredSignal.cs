namespace Jorvat.Game.Foundation.Signals.Purchases;

/// <summary>A module's delivery was paid for.</summary>
public sealed record ModuleDeliveredSignal(string ModuleType, int UpgradeLevel)
    : ModuleBoughtSignal(ModuleType, UpgradeLevel);
