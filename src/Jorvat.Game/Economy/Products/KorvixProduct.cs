/*
 * Turns one JSON entry of the catalogue into a product. The property initialisers read the entry
 * once, at construction, and apart from FullPrice nothing can be set afterwards. Names of enum
 * members are parsed with a fallback, and the alias list becomes a dictionary from store to
 * product id.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Tools;

namespace Jorvat.Game.Economy;

/// <summary>One product of the store's catalogue.</summary>
public sealed class KorvixProduct(JsonPrefs reader)
{
    /// <summary>
    /// Silver has the value zero and is therefore what an unknown type name becomes. The member
    /// names matter too: they are matched against the backend's text, and CashDeskWindow builds
    /// text keys from them, such as "lblProductGold".
    /// </summary>
    public enum ProductType
    {
        Silver,
        Gold,
        Vip,
        Kit,
    }

    /// <summary>
    /// An alias whose market has no key here is passed over without a message.
    /// </summary>
    static readonly Dictionary<string, Store> Markets = new()
    {
        ["google"] = Store.GooglePlay,
        ["amazon"] = Store.AmazonApps,
        ["appstore"] = Store.AppleAppStore,
        ["appstore_mac"] = Store.MacAppStore,
        ["winstore"] = Store.WindowsStore,
    };

    public string ID { get; } = reader.ValueString("id");
    public int IDInt { get; } = reader.ValueInt("idInt");
    public ProductType Type { get; } = MemberOrFirst<ProductType>(reader.ValueString("type"));
    /// <summary>
    /// A value that is not a string becomes null, and CashDesk then shows the product's id as the
    /// title.
    /// </summary>
    public string? Title { get; } = reader.Value("title") as string;
    public string? SpriteName { get; } = reader.Value("spriteName") as string;
    public Dictionary<Store, string>? Aliases { get; } = ReadAliases(reader.ValueObjectList("aliases"));
    public StoreItemKind IAPProductType { get; } = MemberOrFirst<StoreItemKind>(reader.ValueString("iapType"));
    public int VIPSeconds { get; } = reader.ValueInt("vipSeconds");

    /// <summary>The game money that it gives, the bonus included.</summary>
    public ProfileInfo.Price? Price { get; } = reader.ValuePrice("price");
    public ProfileInfo.Price? BonusPrice { get; } = reader.ValuePrice("bonusPrice");
    public ProfileInfo.Price? FullPrice { get; set; }
    public bool ShowBonusPrice { get; } = reader.ValueBool("showBonusPrice");

    /// <summary>What it costs in <see cref="Currency"/>, an ISO 4217 code.</summary>
    public double CostForPlayer { get; } = reader.ValueDouble("costForPlayer");
    public bool IsActive { get; } = reader.ValueBool("isActive");
    public bool Animated { get; } = reader.ValueBool("animated");
    public bool ForCash { get; } = reader.ValueBool("forCash");
    public string? Currency { get; } = reader.Value("currency") as string;

    /// <summary>
    /// An unknown name gives the member with the value zero instead of an error.
    /// </summary>
    static T MemberOrFirst<T>(string name)
        where T : struct, Enum => HelpTools.TryParseToEnum(name, out T member) ? member : default;

    static Dictionary<Store, string>? ReadAliases(List<object?> entries)
    {
        Dictionary<Store, string> aliases = [];
        // An entry counts if its market is known and its alias is not empty. The first alias of a
        // store wins: with "a" and then "b" for google, "a" stays and "b" is logged as a
        // duplicate.
        foreach (var entry in entries.Select(node => new JsonPrefs(node)))
            if (
                Markets.TryGetValue(entry.ValueString("market"), out var store)
                && entry.ValueString("alias") is { Length: > 0 } alias
                && !aliases.TryAdd(store, alias)
            )
                Log.Error($"Duplicate alias found: {alias} => {store}");
        // No usable alias gives null rather than an empty dictionary.
        return aliases.Count > 0 ? aliases : null;
    }
}
