/*
 * Indexes the vehicles below its object once, on creation, and serves them through static members,
 * which give null while there is no holder.
 */
namespace Jorvat.Game.Hangar;

/// <summary>The parent of all showroom objects, which finds them by vehicle id.</summary>
public sealed class HangarVehiclesHolder : Component
{
    static HangarVehiclesHolder? instance => Sole<HangarVehiclesHolder>.Instance;

    readonly Dictionary<int, HangarVehicle> hangarVehiclesDict = [];
    HangarVehicle[] hangarVehicles = [];

    public static HangarVehicle[]? HangarVehicles => instance?.hangarVehicles;

    public static HangarVehicle? GetByIdOrDefault(int id) => instance?.hangarVehiclesDict.GetValueOrDefault(id);

    protected override void OnCreated()
    {
        // A second holder destroys its own object before indexing, so the first stays in charge.
        if (instance != null)
        {
            SceneObject.Destroy();
            return;
        }

        // Vehicles that are off display are inactive and must be found too.
        hangarVehicles = SceneObject.GetAllBelow<HangarVehicle>(includeInactive: true);
        foreach (var vehicle in hangarVehicles)
            hangarVehiclesDict[vehicle.IdFromObjectName] = vehicle;
        Sole<HangarVehiclesHolder>.Instance = this;
    }
}
