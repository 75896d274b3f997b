/*
 * Reads one reward from a server node and gives the views its name, text and picture. The type
 * decides which section of the node is read and so which fields are filled: id and lifeTime for
 * paint, id and amount for a consumable, price for money. The remaining fields keep their
 * defaults, so readers go by type first, as Name, Text and GetSprite do. RoulettItemInfo builds
 * one of these for each sector.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>A reward: paint on loan, some consumables, or money.</summary>
public sealed class Entity
{
    public readonly EntityTypes type = EntityTypes.money;
    public readonly int id;
    public readonly int amount;

    /// <summary>Seconds for which paint is lent.</summary>
    public readonly float lifeTime;
    public readonly SimplePrice price;
    public readonly BgColorType bgType;

    public Entity(Dictionary<string, object?> node)
    {
        if (!node.Extract("type", ref type))
            Log.Error($"Entity parsing errors!!! type  = {type}");
        node.Extract("backColor", ref bgType, necessary: false);
        // A price may accompany any kind of reward; for money, the section read below replaces it.
        if (Section(node, "price", necessary: false) is { } cost)
            price = SimplePrice.FromDictionary(cost);

        // Each case matches only if its section is present. Without it no case applies, and the
        // entity is still created with id, amount and lifeTime at zero.
        switch (type)
        {
            case EntityTypes.cam
            or EntityTypes.decal when Section(node, type == EntityTypes.cam ? "camouflage" : "decal") is { } paint:
                paint.Extract("id", ref id);
                // Paint without a lifetime gets 0 seconds and is not rejected.
                lifeTime = paint.ExtractOrDefault("lifetime", 0);
                break;
            case EntityTypes.consumable when Section(node, "consumable") is { } supply:
                supply.Extract("id", ref id);
                // An unknown consumable keeps its id but an amount of 0, and GetSprite then
                // returns an empty name for it.
                if (GameData.consumableInfos.ContainsKey(id))
                    supply.Extract("amount", ref amount);
                else
                    Log.Error($"Reference for unknown consumable! id = {id}");
                break;
            case EntityTypes.money when Section(node, "money") is { } money:
                price = SimplePrice.FromDictionary(money);
                break;
        }
    }

    public ProfileInfo.Price Price => price.ToPrice();

    /// <summary>For paint, whose picture does not tell what it is.</summary>
    public string Name =>
        type switch
        {
            EntityTypes.cam => Localizer.GetText("lblMenuPatterns"),
            EntityTypes.decal => Localizer.GetText("lblOfferDecal"),
            _ => "",
        };

    public string Text =>
        type switch
        {
            EntityTypes.cam or EntityTypes.decal => Clock.GetTimerString((long)lifeTime, trimmedResult: true),
            EntityTypes.consumable => MiscTools.GetCultureSpecificFormatOfNumber(amount),
            EntityTypes.money => Price.LocalizedValue,
            _ => "",
        };

    /// <summary>
    /// Paint pictures are named by id with at least two digits: 7 gives "07" and 123 stays "123".
    /// The flag matters only for consumables.
    /// </summary>
    public string GetSprite(bool useConsumableSpriteWithFrame) =>
        type switch
        {
            EntityTypes.cam or EntityTypes.decal => $"{id:00}",
            EntityTypes.consumable => GameData
                .consumableInfos.GetValueOrDefault(id)
                ?.GetIcon(useConsumableSpriteWithFrame)
                ?? "",
            EntityTypes.money => Price.GetBankSpriteByPriceRange(),
            _ => "",
        };

    /// <summary>
    /// Returns the section instead of filling a reference, so that it can be tested in a case
    /// guard. The result is null unless Extract finds the key.
    /// </summary>
    static Dictionary<string, object?>? Section(Dictionary<string, object?> node, string key, bool necessary = true)
    {
        Dictionary<string, object?>? section = null;
        node.Extract(key, ref section, necessary);
        return section;
    }
}
