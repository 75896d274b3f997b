namespace Jorvat.Game.Foundation.Signals.Purchases;

/// <summary>A module upgrade was bought.</summary>
public record ModuleBoughtSignal(string ModuleType, int UpgradeLevel);
