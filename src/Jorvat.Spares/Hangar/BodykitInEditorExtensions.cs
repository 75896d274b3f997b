/*
 * Copies the fields of a camouflage or decal into a dictionary under fixed keys, passing the
 * values on as they are except for the group prices, which become dictionaries of their own.
 */
using Jorvat.Game.Hangar;

namespace Jorvat.Spares.Hangar;

/// <summary>Writes a camouflage or decal as the catalogue holds it.</summary>
public static class BodykitInEditorExtensions
{
    extension(BodykitInEditor bodykit)
    {
        // Some keys differ from their fields, such as "hidden" for isHidden and "vip" for isVip,
        // so a renamed field must not change its key. The prices keep their order, and an empty
        // list stays empty.
        public Dictionary<string, object?> ToDictionary() =>
            new()
            {
                ["id"] = bodykit.id,
                ["hidden"] = bodykit.isHidden,
                ["vip"] = bodykit.isVip,
                ["special"] = bodykit.isSpecial,
                ["availabilityLevel"] = bodykit.availabilityLevel,
                ["position"] = bodykit.position,
                ["lifetime"] = bodykit.lifetime,
                ["damageGain"] = bodykit.damageGain,
                ["rocketDamageGain"] = bodykit.rocketDamageGain,
                ["armorGain"] = bodykit.armorGain,
                ["rofGain"] = bodykit.rofGain,
                ["ircmRofGain"] = bodykit.ircmRofGain,
                ["speedGain"] = bodykit.speedGain,
                ["pricesToGroups"] = bodykit.pricesToGroups.ConvertAll<object?>(price => price.ToDictionary()),
            };
    }
}
