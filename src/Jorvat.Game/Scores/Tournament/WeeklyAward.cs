using Jorvat.Game.Data;

namespace Jorvat.Game.Scores;

/// <summary>What a place in an area pays, or has paid.</summary>
public sealed class WeeklyAward
{
    /// <exception cref="ArgumentException">It has no place or no usable price.</exception>
    public WeeklyAward(WeeklyAwardsArea area, object? json)
    {
        JsonPrefs reader = new(json as Dictionary<string, object?> ?? []);
        Area = area;
        AreaName = reader.ValueString("name");
        Place = reader.ValueInt("place");
        if (Place < 1)
            throw Rejection("place", "Cannot be zero or negative!");
        Award = reader.ValuePrice("price") ?? throw Rejection("price", "Cannot be null!");

        static ArgumentException Rejection(string member, string reason) => new(reason, member);
    }

    public WeeklyAwardsArea Area { get; }
    public string AreaName { get; }
    public ProfileInfo.Price Award { get; }
    public int Place { get; }

    /// <summary>Reads an object with a list for each area, in the order of the areas. A faulty award is left out.</summary>
    public static List<WeeklyAward> ReadAll(JsonPrefs? lists)
    {
        List<WeeklyAward> awards = [];
        foreach (var area in Enum.GetValues<WeeklyAwardsArea>())
        foreach (var entry in lists?.ValueObjectList($"{area}".ToLowerInvariant()) ?? [])
            try
            {
                awards.Add(new(area, entry));
            }
            catch (ArgumentException fault)
            {
                Log.Warning($"A weekly award for {area} was left out: {fault.Message}");
            }
        return awards;
    }
}
