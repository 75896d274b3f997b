using System.Globalization;

namespace Jorvat.Game.Data;

/// <summary>
/// The player's vehicles as he last saw them, kept over battles and restarts. The backend ends deliveries and rents on its
/// own; what has ended unseen is opened again, so that the hangar ends it in front of him.
/// </summary>
static class VehicleMemory
{
    const string Key = "SeenVehicles";

    public static void Note() =>
        SettingsStore.SetText(
            Key,
            new Dictionary<string, object?>
            {
                ["player"] = ProfileInfo.profileId,
                ["vehicles"] = ProfileInfo.UserTanksDict(),
            }.ToJsonString()
        );

    public static void Reopen(Dictionary<int, VehicleUpgrades> records)
    {
        var seen = new JsonPrefs(Json.ParseObject(SettingsStore.GetText(Key)) ?? []);
        if (seen.ValueInt("player") != ProfileInfo.profileId)
            return;
        var vehicles = seen.ValueObjectDict("vehicles");
        foreach (var (id, record) in records)
            if (
                vehicles.GetValueOrDefault(id.ToString(CultureInfo.InvariantCulture))
                is Dictionary<string, object?> node
            )
                record.Reopen(VehicleUpgrades.FromDictionary(node));
    }
}
