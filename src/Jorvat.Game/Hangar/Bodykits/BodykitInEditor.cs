/*
 * Holds a bodykit's values between the scene and the shop. LoadFromDictionary overwrites them from
 * one server record and then marks the object as loaded. BodykitPool offers only active objects
 * with that mark, sorted by position, and the pools build the read-only Decal and Pattern from
 * them. Loading therefore has to come before building, since a Bodykit copies the values only
 * once.
 */
using Jorvat.Game.Data;

namespace Jorvat.Game.Hangar;

/// <summary>A bodykit as the scene describes it: the scene gives the art, the server the values. Its object's name holds the id.</summary>
public abstract class BodykitInEditor : Component
{
    public (SpriteAtlas? Atlas, string Name) iconSprite = (null, "");

    public int id;
    public bool isHidden;
    public bool isVip;
    public bool isSpecial;
    public int availabilityLevel;
    public int position;
    public double lifetime;
    public float damageGain;
    public float rocketDamageGain;
    public float speedGain;
    public float armorGain;
    public float rofGain;
    public float ircmRofGain;
    /// <summary>
    /// Stays false for an object that the server's list does not mention, which keeps it out of the
    /// shop.
    /// </summary>
    public bool isLoadedFromServer;
    public List<ProfileInfo.Price> pricesToGroups = [];

    public void LoadFromDictionary(Dictionary<string, object?> record)
    {
        var reader = new JsonPrefs(record);
        id = reader.ValueInt("id");
        isHidden = reader.ValueBool("hidden");
        isVip = reader.ValueBool("vip");
        isSpecial = reader.ValueBool("special");
        availabilityLevel = reader.ValueInt("availabilityLevel");
        position = reader.ValueInt("position");
        lifetime = reader.ValueDouble("lifetime");
        damageGain = reader.ValueFloat("damageGain");
        rocketDamageGain = reader.ValueFloat("rocketDamageGain");
        armorGain = reader.ValueFloat("armorGain");
        speedGain = reader.ValueFloat("speedGain");
        rofGain = reader.ValueFloat("rofGain");
        ircmRofGain = reader.ValueFloat("ircmRofGain");
        // Order matters: the first price belongs to vehicle group 1, the second to group 2.
        // Entries that are not objects are dropped, and those after them move up.
        pricesToGroups =
        [
            .. reader
                .ValueObjectList("pricesToGroups")
                .OfType<Dictionary<string, object?>>()
                .Select(ProfileInfo.Price.FromDictionary),
        ];
        isLoadedFromServer = true;
    }
}
