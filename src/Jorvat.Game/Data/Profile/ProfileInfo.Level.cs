namespace Jorvat.Game.Data;

// Experience, and the level and price group that follow from it.
public static partial class ProfileInfo
{
    const double LEVEL_MULTIPLIER = 2;
    public const int HighestLevel = 50;

    static int experience;

    // An index into GameData.priceMultipliers; -1 below the first group.
    static int currentGroupOfPriceMultiplier;

    public static int Level { get; private set; } = 1;
    public static int PrevExperience { get; private set; } = 240;
    public static int NextExperience { get; private set; } = 320;

    public static int Experience
    {
        get => experience;
        set
        {
            experience = value;
            var oldLevel = Level;
            CalcLevel();
            if (Level != oldLevel)
                Dispatcher.Send(EventId.PlayerLevelChanged, new EventInfo_SimpleEvent());
            if (GameData.isPriceMultiplierEnabled)
                UpdatePriceGroup();
        }
    }

    public static int CurrentPriceMultiplier =>
        GameData.priceMultipliers?.ElementAtOrDefault(currentGroupOfPriceMultiplier)?.multiplier ?? 1;

    /// <summary>What this player pays for something whose price grows with the price group.</summary>
    public static int WithPriceMultiplier(int basePrice) =>
        GameData.isPriceMultiplierEnabled ? basePrice * CurrentPriceMultiplier : basePrice;

    /// <summary>The level curve, not yet limited to the levels that exist: two levels per doubling.</summary>
    public static int LevelForExperience(int experience) =>
        (int)((Math.Log2((experience + 500.0) / 1000) + 1) * LEVEL_MULTIPLIER);

    public static int ExperienceForLevel(int level) =>
        level < 2 ? 0 : (int)(Math.Pow(2, level / LEVEL_MULTIPLIER - 1) * 1000) - 500;

    public static void CalcLevel()
    {
        Level = Math.Clamp(LevelForExperience(experience), 1, HighestLevel);
        PrevExperience = ExperienceForLevel(Level);
        NextExperience = ExperienceForLevel(Level + 1);
    }

    static void UpdatePriceGroup()
    {
        if (GameData.priceMultipliers is { Count: > 0 } groups)
        {
            groups.Sort((a, b) => a.minExpirience.CompareTo(b.minExpirience));
            currentGroupOfPriceMultiplier = groups.FindLastIndex(group => experience >= group.minExpirience);
        }
        foreach (var consumable in GameData.consumableInfos.Values)
            consumable.UpdatePrice();
    }
}
