// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Economy.Quests;

/// <summary>A task to fulfil in battle.</summary>
public sealed class Quest
{
    public enum Type
    {
        Collect,
        Revenge,
        Mileage,
        MaxKillsInARowPerBattle,
    }

    public int id;
    public Type type;
    public int progress;
    public bool isComplete;

    public static Quest CreateFromDictionary(Dictionary<string, object?> node) =>
        new()
        {
            id = node.ExtractOrDefault("id", 0),
            type = Enum.Parse<Type>(new JsonPrefs(node).ValueString("quest/type"), ignoreCase: true),
            progress = node.ExtractOrDefault("progress", 0),
            isComplete = node.ExtractOrDefault("isComplete", false),
        };
}
