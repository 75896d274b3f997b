/*
 * Moves members of a JSON document into the static state of the profile. Lists and maps replace
 * what was held before instead of being merged into it. The methods that take the document itself
 * decide what an absent member means: game mode, acceleration, consumables, wheel and ads keep
 * their present value, while the Korvix offers and the flash sale are emptied.
 */
using System.Globalization;
using Jorvat.Game.SocialNetworks;

namespace Jorvat.Game.Data;

// Readers of the members that a stored document and a set of changes have in common.
public static partial class ProfileInfo
{
    static void GetDoubleExpVehiclesList(List<object?> ids)
    {
        doubleExpVehicles.Clear();
        // Each id is converted inside its own TryRead, so one such as "abc" is logged and the ids
        // after it still count.
        foreach (var id in ids)
            ServerLists.TryRead(
                "a double-experience vehicle",
                () => doubleExpVehicles.Add(Convert.ToInt32(id, CultureInfo.InvariantCulture))
            );
    }

    static void GetSocialActivity(List<object?> actions)
    {
        socialActivity.Clear();
        foreach (var name in actions)
        {
            // An element that is no string becomes null here, fails to parse and is logged like an
            // unknown name.
            if (Enum.TryParse(name as string, out SocialAction action))
                socialActivity.Add(action);
            else
                Log.Warning($"cant parse socialactivity: {name}");
        }
    }

    static void SetGameMode(JsonPrefs document)
    {
        if (!document.Contains("GameMode"))
            return;
        var mode = (GameData.GameMode)document.ValueInt("GameMode");
        // A cast accepts any number, so one that names no mode is replaced by the default before
        // it reaches the game.
        GameData.Mode = Enum.IsDefined(mode) ? mode : GameData.DefaultGameMode;
    }

    static void LoadInitialAcceleration(JsonPrefs document)
    {
        if (!document.Contains("InitialAcceleration"))
            return;
        var axes = document.Section("InitialAcceleration");
        initialAcceleration = new Vector3(axes.ValueFloat("x"), axes.ValueFloat("y"), axes.ValueFloat("z"));
    }

    static void LoadKorvixOffers(JsonPrefs document)
    {
        korvixOffers = [];
        foreach (var game in document.ValueObjectDict("KorvixOffers").Keys)
        {
            // Case is ignored, so a status of "installed" gives Installed. A game without a
            // readable status gets no entry.
            if (
                Enum.TryParse(
                    document.ValueString($"KorvixOffers/{game}/status", ""),
                    ignoreCase: true,
                    out KorvixOffersStates state
                )
            )
                korvixOffers[game] = state;
            else
                Log.Warning($"Can't parse offer state for game {game}");
        }
    }

    static void LoadInventoryAndWheel(JsonPrefs document)
    {
        // Silence about the consumables keeps the inventory, whereas an empty object clears it.
        if (document.Contains("Consumables"))
            LoadInventory(document.ValueObjectDict("Consumables"));
        if (document.Contains("WheelOfFortune"))
            LoadRoulettParamsFromDict(document.ValueObjectDict("WheelOfFortune"));
    }

    static void LoadInventory(Dictionary<string, object?> inventory)
    {
        consumableInventory.Clear();
        foreach (var value in inventory.Values)
        {
            int id = 0,
                count = 0;
            var entry = value as Dictionary<string, object?>;
            if (entry != null && !(entry.Extract("id", ref id, true) && entry.Extract("count", ref count, true)))
                return;
            // The id comes from the entry, not from its key. TryAdd keeps the first count: id 7
            // with 3 and then with 5 stays at 3 and logs an error.
            if (entry == null || !consumableInventory.TryAdd(id, count))
                Log.Error("Error while parsing inventory data");
        }
    }

    static void LoadRoulettParamsFromDict(Dictionary<string, object?> wheel) =>
        roulettParams = new()
        {
            ["attempts"] = wheel.ExtractOrDefault("attempts", 0),
            ["sector"] = wheel.ExtractOrDefault("sector", 0),
            ["timeout"] = wheel.ExtractOrDefault("timeout", 0),
        };

    /// <summary>
    /// Builds the new set aside, so that a document without one readable vehicle leaves the present
    /// vehicles in place.
    /// </summary>
    static void GetVehiclesFromDict(Dictionary<string, object?> records)
    {
        Dictionary<int, VehicleUpgrades> owned = [];
        foreach (var (id, record) in records)
            ServerLists.TryRead(
                "an owned vehicle",
                () =>
                    owned[int.Parse(id, CultureInfo.InvariantCulture)] = VehicleUpgrades.FromDictionary(
                        record as Dictionary<string, object?>
                    )
            );
        if (owned.Count == 0)
        {
            Log.Error("No user vehicles loaded");
            return;
        }
        // Reopen is given the new set while vehicleUpgrades still holds the old one; Note runs
        // only after the swap.
        VehicleMemory.Reopen(owned);
        vehicleUpgrades = owned;
        VehicleMemory.Note();
    }

    static void GetAccomplishedTutorials(Dictionary<string, object?> completed)
    {
        // Walks the known steps, not the document: unknown names are ignored and missing steps get
        // their default. The keys are the step names that PrepareForSave writes.
        foreach (var step in TutorialSteps)
            accomplishedTutorials[step] = completed.ExtractOrDefault(step.ToString(), GetTutorDefaultValue(step));
    }

    static void LoadAdsAndFlashSale(JsonPrefs document)
    {
        if (document.Contains("Ads"))
            adsDict = document.ValueObjectDict("Ads");
        // An absent or empty sale ends the running one. That is why TakeNewest puts the current
        // sale back into changes whose word on it is overtaken.
        flashSale = document.ValueObjectDict("FlashSale") is { Count: > 0 } sale ? sale : null;
    }
}
