using static Jorvat.Game.Data.TankModuleInfos;

namespace Jorvat.Game.Data;

/// <summary>The module descriptions last loaded, kept for the scenes that have no hangar.</summary>
public static class TankModules
{
    /// <summary>The five modules, in the order in which their gains are summed.</summary>
    public static readonly IReadOnlyList<ModuleType> Types =
    [
        ModuleType.Armor,
        ModuleType.Cannon,
        ModuleType.Engine,
        ModuleType.Reloader,
        ModuleType.Tracks,
    ];

    public static Module? cannon;
    public static Module? reloader;
    public static Module? armor;
    public static Module? engine;
    public static Module? tracks;

    public static Module? Get(ModuleType type) =>
        type switch
        {
            ModuleType.Cannon => cannon,
            ModuleType.Reloader => reloader,
            ModuleType.Armor => armor,
            ModuleType.Engine => engine,
            ModuleType.Tracks => tracks,
            _ => null,
        };
}
