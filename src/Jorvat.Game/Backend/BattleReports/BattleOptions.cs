/*
 * Keeps the battle's bonus settings: load replaces them with the "BonusDispatcher" section, and
 * reset goes back to empty options and clears the loaded flag.
 */
namespace Jorvat.Game.Backend;

/// <summary>The settings that the backend gives for one battle.</summary>
public sealed class BattleOptions
{
    public bool loaded;
    public BonusOptions bonusDispatcher = new([]);

    public void reset()
    {
        loaded = false;
        bonusDispatcher = new BonusOptions([]);
    }

    public void load(Dictionary<string, object?> data)
    {
        loaded = true;
        bonusDispatcher = new BonusOptions(new JsonPrefs(data).ValueObjectDict("BonusDispatcher"));
    }
}
