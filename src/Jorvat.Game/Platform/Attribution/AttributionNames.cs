/*
 * Builds names for attribution data from one shared prefix, as constants that callers use in place
 * of literal texts.
 */
namespace Jorvat.Game.Platform;

/// <summary>The attribution service's standard names. The game's own begin with the same prefix.</summary>
public static class AttributionNames
{
    /// <summary>
    /// Each constant below is built from it, so a change here renames them all: Level is "kx_level"
    /// now.
    /// </summary>
    public const string Prefix = "kx_";

    public const string TutorialCompletion = Prefix + "tutorial_done";
    public const string LevelAchieved = Prefix + "level_reached";
    public const string Purchase = Prefix + "purchase";

    public const string ContentId = Prefix + "content_id";
    public const string ContentType = Prefix + "content_type";
    public const string Level = Prefix + "level";
    public const string Score = Prefix + "score";
    public const string Revenue = Prefix + "revenue";
    public const string Price = Prefix + "price";
    public const string Currency = Prefix + "currency";
    public const string Quantity = Prefix + "quantity";
}
