// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Bots;

/// <summary>The names that the backend gave for this battle's bots.</summary>
public sealed class BotNames(List<BotName> names)
{
    public readonly List<BotName> names = names;

    public BotNames(JsonPrefs json)
        : this([
            .. json.ValueObjectList("bots/names")
                .OfType<Dictionary<string, object?>>()
                .Select(bot => new BotName(
                    bot.ExtractOrDefault("name", ""),
                    bot.ExtractOrDefault("countryCode", "").ToLowerInvariant()
                )),
        ]) { }
}
