/*
 * Takes the values of a BodykitInEditor once, at construction, so a bodykit must be built after
 * the server's record has been read into its source. The fields then feed two views of the same
 * data: the shop conditions and price of IShopItem, and the gains of IStatGainer. Decal and
 * Pattern derive from it and add what they need to be shown.
 */
using Jorvat.Game.Data;

namespace Jorvat.Game.Hangar;

/// <summary>Paint that is rented for one vehicle and raises its parameters.</summary>
public abstract class Bodykit(BodykitInEditor source) : IShopItem, IStatGainer
{
    public readonly int id = source.id;
    public readonly bool isHidden = source.isHidden;
    public readonly bool isVip = source.isVip;
    public readonly bool isSpecial = source.isSpecial;
    public readonly int availabilityLevel = source.availabilityLevel;

    /// <summary>Hours that a rented copy lives.</summary>
    public readonly double lifetime = source.lifetime;
    public readonly float damageGain = source.damageGain;
    public readonly float rocketDamageGain = source.rocketDamageGain;
    public readonly float speedGain = source.speedGain;
    public readonly float armorGain = source.armorGain;
    public readonly float rofGain = source.rofGain;
    public readonly float ircmRofGain = source.ircmRofGain;
    /// <summary>
    /// Ordered by vehicle group, the first entry being group 1. With three prices, group 5 is
    /// clamped to 3 and reads index 2; with no current vehicle, group 1 applies. It needs at least
    /// one entry, because Math.Clamp throws when its upper bound is 0.
    /// </summary>
    public readonly IReadOnlyList<ProfileInfo.Price> pricesToGroups = [.. source.pricesToGroups];

    public (SpriteAtlas? Atlas, string Name) IconSprite { get; } = source.iconSprite;
    public virtual bool IsUnblockedRecently { get; set; }

    /// <summary>
    /// The required level itself is enough: at availabilityLevel 5, level 4 is locked and level 5
    /// is not.
    /// </summary>
    public bool LockCondition => ProfileInfo.Level < availabilityLevel;
    public bool VipCondition => isVip;
    public bool HideCondition => isHidden;
    public bool SpecialCondition => isSpecial;
    public bool ComingSoonCondition => false;
    public int Id => id;
    public int AvailabilityLevel => availabilityLevel;
    public string Description => "";

    /// <summary>The price on the installed vehicle. A group beyond the list pays as the last one.</summary>
    public ProfileInfo.Price Price =>
        pricesToGroups[Math.Clamp(Shop.CurrentVehicle?.Info.vehicleGroup ?? 1, 1, pricesToGroups.Count) - 1];

    public float Damage => damageGain;
    public float RocketDamage => rocketDamageGain;
    public float Armor => armorGain;
    public float Speed => speedGain;
    public float ROF => rofGain;
    public float IRCMROF => ircmRofGain;

    /// <summary>
    /// Gains of zero or less yield no line, so a bodykit without gains gives an empty string.
    /// </summary>
    public string GetBonusesText() => string.Join('\n', this.BonusLines());
}
