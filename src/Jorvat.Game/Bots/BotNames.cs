/*
 * Hands out bot names from a list that turns like a wheel, filled either from the backend's JSON
 * or with four localized dummy names. The JSON constructor logs the first thing it finds wrong
 * instead of throwing, and shuffles only when all entries could be read. GetName then turns the
 * list, looking for a name that no vehicle in the battle has.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Bots;

/// <summary>The names for a battle's bots, handed out in turn.</summary>
public sealed class BotNames(List<BotName> names)
{
    public readonly List<BotName> names = names;

    /// <summary>From the backend's answer to the start of a battle.</summary>
    public BotNames(JsonPrefs json)
        : this([])
    {
        if (!json.Contains("bots"))
            DT.LogError("There is no 'bots' section in parsed data");
        else if (!json.Contains("bots/names"))
            DT.LogError("There is no 'names' section in parsed data");
        else if (json.Value("bots/names") is not List<object?> entries)
            DT.LogError("Invalid bot names format!");
        else if (TryAddAll(entries))
            MiscTools.Shuffle(names);
        else
            DT.LogError("Error while parsing separate bot name");
    }

    public static BotNames GetDummyNames() => new([.. Enumerable.Range(1, 4).Select(DummyName)]);

    public static bool CheckBotNameForUnique(string name) =>
        BattleController.allVehicles.Values.All(vehicle => vehicle.data.playerName != name);

    /// <summary>When every name is worn, one is worn twice. An empty list gives a numbered name.</summary>
    public BotName GetName(bool uniqueForBattle)
    {
        // The first bot, with NextBotId at 900, becomes number 900 - 900 + 1 = 1.
        if (names.Count == 0)
            return DummyName(BotDispatcher.NextBotId - BotDispatcher.DEFAULT_BOT_ID + 1);
        var name = TakeTurn();
        // With three names there are at most two more turns, so each is tried once and the loop
        // ends even if all are taken.
        for (
            var untried = names.Count - 1;
            untried > 0 && uniqueForBattle && !CheckBotNameForUnique(name.Name);
            untried--
        )
            name = TakeTurn();
        return name;
    }

    static BotName DummyName(int number) =>
        new($"{Localizer.GetText("tutorialBotName")} {number}", GameData.UNKNOWN_FLAG_NAME);

    BotName TakeTurn()
    {
        // Moves the first name to the end: A B C becomes B C A and A is returned. The list must
        // not be empty.
        names.Add(names[0]);
        names.RemoveAt(0);
        return names[^1];
    }

    bool TryAddAll(List<object?> entries)
    {
        foreach (var entry in entries.Select(entry => entry as Dictionary<string, object?>))
        {
            if (
                entry?.GetValueOrDefault("name") is not { } name
                || entry.GetValueOrDefault("countryCode") is not { } country
            )
                return false;
            names.Add(new($"{name}", $"{country}".ToLowerInvariant()));
        }
        return true;
    }
}
