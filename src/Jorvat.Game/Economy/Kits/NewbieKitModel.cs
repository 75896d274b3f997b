/*
 * Holds what is known of a kit sold once to a newcomer, and refills it from the backend's entry.
 * Update reads the times, amounts and contents, then announces the change so that views subscribed
 * to the model redraw. The details page and the resource path are both built from TemplateName,
 * which comes from the product id.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Hangar;

namespace Jorvat.Game.Economy;

/// <summary>A kit that a player can buy once, in the first days.</summary>
public sealed class NewbieKitModel(string itemId) : AbstractKit(itemId)
{
    /// <summary>The gold that the gold kit gives at once.</summary>
    public const int GOLD_KIT_INAPP_CURRENCY_VAL = 100;

    public readonly KitType type = KitType.Newbie;
    public Dictionary<KitContent, int> content = [];

    /// <summary>All the gold of the gold kit.</summary>
    public int displayedAmount;
    public int dailyReward;
    public bool HasContent => content.Count > 0;
    public HangarVehicle? Vehicle =>
        HangarVehiclesHolder.GetByIdOrDefault(content.GetValueOrDefault(KitContent.Vehicle));
    /// <summary>
    /// The second dotted part names the template: "a.gold.b" gives "gold" and the page
    /// "gold_details". An id without a dot is used whole.
    /// </summary>
    public string TemplateName => ItemId.Split('.') is [_, var name, ..] ? name : ItemId;
    public string Page => $"{TemplateName}_details";
    public string TemplatePath =>
        $"{GameManager.CurrentResourcesFolder}/GuiTemplates/Hangar/Bank/BankKits/{type}/{TemplateName}";

    public void Update(Dictionary<string, object?> entry)
    {
        var reader = new JsonPrefs(entry);
        AvailableFrom = reader.ValueLong("availableFrom");
        AvailableTo = reader.ValueLong("availableTo");
        Duration = AvailableTo - AvailableFrom;
        NeedToShow = reader.ValueBool("needToShow");
        // The present value is the default, so an entry that lacks the key keeps the known amount.
        displayedAmount = reader.ValueInt("displayedAmount", displayedAmount);
        dailyReward = reader.ValueInt("dailyReward", dailyReward);
        // An entry with no readable part leaves the former contents in place.
        if (ReadContent(reader.ValueObjectDict("content")) is { Count: > 0 } parts)
            content = parts;
        // Comes last, so that listeners read a fully updated kit.
        AnnounceUpdate();
    }

    static Dictionary<KitContent, int> ReadContent(Dictionary<string, object?> members)
    {
        Dictionary<KitContent, int> parts = [];
        // A missing member formats as empty text, which TryParse rejects, so that part is left
        // out.
        foreach (var part in Enum.GetValues<KitContent>())
            if (int.TryParse($"{members.GetValueOrDefault(part.ToString())}", out var id))
                parts[part] = id;
        return parts;
    }
}
