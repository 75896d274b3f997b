using ModuleType = Jorvat.Game.Data.TankModuleInfos.ModuleType;

namespace Jorvat.Game.Hangar;

/// <summary>The views of a model's modules, for a model that does not name them by the usual paths.</summary>
public sealed class CameraLookPoints : Component
{
    public required CamLookPoint Engine { get; init; }
    public required CamLookPoint Cannon { get; init; }
    public required CamLookPoint Reloader { get; init; }
    public required CamLookPoint Armor { get; init; }
    public required CamLookPoint Tracks { get; init; }

    public CamLookPoint Of(ModuleType type) =>
        type switch
        {
            ModuleType.Cannon => Cannon,
            ModuleType.Reloader => Reloader,
            ModuleType.Armor => Armor,
            ModuleType.Engine => Engine,
            _ => Tracks,
        };
}
