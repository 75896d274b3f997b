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
    public ModuleEntry[] All => [ArmorInfo, CannonInfo, EngineInfo, ReloaderInfo, TracksInfo];
}
