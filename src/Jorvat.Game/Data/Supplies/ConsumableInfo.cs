/*
 * Builds a catalogue entry from one parsed JSON object and works out what the current player sees
 * of it. The constructor reads the required members in a chain, then the price, the effects and,
 * if enabled, the placed item. Afterwards only Price changes: UpdatePrice derives it from
 * basePrice and the player's multiplier, and has to be called again when that multiplier changes.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Ui;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Data;

/// <summary>The catalogue entry of one battle consumable. Times are in seconds.</summary>
public sealed class ConsumableInfo
{
    public readonly int id;
    public readonly string name = "";
    public readonly int position;
    public readonly int availabilityLevel;
    public readonly bool isHidden;
    public readonly bool isVip;
    public readonly SimplePrice basePrice;
    public readonly int countToBuy;
    public readonly int maxInBattle;
    public readonly float firstDelay;
    public readonly float reloadTime;
    public readonly float duration;
    public readonly string icon = "";
    public readonly ConsumableTargetType target;
    public readonly ConsumableTargetType targetType;
    public readonly List<VehicleEffect>? effects;

    /// <summary>The object that the consumable places in the world, if any; the fields below describe it.</summary>
    public readonly string? templateName;
    public readonly float radius;
    public readonly float range;
    public readonly float activationTime;
    public readonly float activationRadius;
    public readonly DamageCalcContext powerContext;
    public readonly VehicleEffect.ModifierType powerModifier;
    public readonly VehicleEffect.ParameterType powerParameter;
    public readonly float powerValue;

    /// <exception cref="FormatException">The element cannot be read as far as its price.</exception>
    public ConsumableInfo(Dictionary<string, object?> node)
    {
        Dictionary<string, object?>? priceNode = null;
        // The chain stops at the first member that fails, and the fields after it keep their
        // initial values. Without "maxInBattle", for example, the delays and the duration stay 0
        // and the icon stays empty, yet the entry is still built because its price was read
        // before.
        var isComplete =
            node.Extract("id", ref id, true)
            && node.Extract("name", ref name, true)
            && node.Extract("position", ref position, true)
            && node.Extract("availabilityLevel", ref availabilityLevel, true)
            && node.Extract("isHidden", ref isHidden, true)
            && node.Extract("isVip", ref isVip, true)
            && node.Extract("price", ref priceNode, true)
            && node.Extract("countToBuy", ref countToBuy, true)
            && node.Extract("maxInBattle", ref maxInBattle, true)
            && node.Extract("firstDelay", ref firstDelay, true)
            && node.Extract("reloadTime", ref reloadTime, true)
            && node.Extract("duration", ref duration, true)
            && node.Extract("icon", ref icon, true)
            && node.Extract("target", ref target, true);
        if (!isComplete)
            Log.Error("Hangar supply parsing errors!!!");
        // A chain that stopped before the price ends here. ServerLists.TryRead catches a
        // FormatException, so a list read through it loses this entry alone.
        basePrice = SimplePrice.FromDictionary(
            priceNode ?? throw new FormatException($"Consumable {id} has no price.")
        );
        UpdatePrice();
        // Needs id and duration, which LoadEffects hands to each effect, so it has to follow the
        // chain.
        effects = LoadEffects(node.ExtractOrDefault<List<object?>?>("effects", null));
        templateName = node.ExtractOrDefault<string?>("templateName", null);
        // Read apart from the chain, so it is filled even where the chain stopped before reaching
        // "target".
        targetType = node.ExtractOrDefault("target", ConsumableTargetType.None);

        Dictionary<string, object?>? item = null;
        node.Extract("item", ref item, true);
        // Without an item that says it is enabled, the fields from radius to powerValue stay at
        // their type's default. templateName is set either way.
        if (item == null || !item.ExtractOrDefault("enabled", false))
            return;
        radius = item.ExtractOrDefault("radius", 0f);
        range = item.ExtractOrDefault("range", 0f);
        activationTime = item.ExtractOrDefault("activationTime", 0f);
        activationRadius = item.ExtractOrDefault("activationRadius", 0f);
        powerContext = item.ExtractOrDefault("context", DamageCalcContext.None);
        powerParameter = item.ExtractOrDefault("parameter", VehicleEffect.ParameterType.None);
        powerModifier = item.ExtractOrDefault("modifier", VehicleEffect.ModifierType.Sum);
        powerValue = item.ExtractOrDefault("value", 0f);
    }

    /// <summary>What this player pays for one pack.</summary>
    public SimplePrice Price { get; private set; }
    public bool IsEnabledByVipStatus => ProfileInfo.IsPlayerVip || !isVip;
    public string IconWithFrame => icon + GameData.CONSUMABLES_SPRITE_FRAMED_VERSION_SUFFIX;

    public string LocalizedDescription
    {
        get
        {
            var key = $"ConsumableName_{id}";
            // Without a translation the catalogue name stands in, and neither bonuses nor duration
            // are shown.
            if (!Localizer.ContainsKey(key))
                return name;
            // Only the empty lines at the front are dropped. Bonuses "", "A", "", "B" become A, a
            // blank line and B.
            var lines = (effects ?? []).Select(effect => effect.BonusString).SkipWhile(string.IsNullOrEmpty);
            return Localizer.GetText(key, string.Join('\n', lines), duration.ToString(GameData.cultureInfo));
        }
    }

    public string GetIcon(bool withFrame) => withFrame ? IconWithFrame : icon;

    /// <summary>
    /// Starts from basePrice each time, so repeated calls do not compound. If the multiplier halves
    /// prices, a base of 100 gives 50 on every call, not 50 and then 25.
    /// </summary>
    public void UpdatePrice() => Price = basePrice with { value = ProfileInfo.WithPriceMultiplier(basePrice.value) };

    /// <summary>
    /// No list gives null, which LocalizedDescription treats as no effects. Elements that are not
    /// objects are left out without a log entry, and each effect lasts as long as the consumable
    /// itself.
    /// </summary>
    List<VehicleEffect>? LoadEffects(List<object?>? list) =>
        list
            ?.OfType<Dictionary<string, object?>>()
            .Select(effect => new VehicleEffect(effect, BonusType.Consumable, id) { Duration = duration })
            .ToList();
}
