using Jorvat.Server.Wire;

namespace Jorvat.Server.Tuning;

/// <summary>The five modules, with the minutes that each level takes to arrive and the gold that skips them.</summary>
sealed record ModuleTable(
    float[] InventionTime,
    float[] SpeedupPrices,
    ModuleEntry CannonInfo,
    ModuleEntry ReloaderInfo,
    ModuleEntry ArmorInfo,
    ModuleEntry EngineInfo,
    ModuleEntry TracksInfo
)
{
    /// <summary>When a module of that level arrives as the next one, if it is ordered now.</summary>
    public double ArrivalAfter(int level, Moment now) =>
        now.Stamp + InventionTime[Math.Min(level, InventionTime.Length - 1)] * 60;

    public ModuleEntry[] All => [ArmorInfo, CannonInfo, EngineInfo, ReloaderInfo, TracksInfo];
}
