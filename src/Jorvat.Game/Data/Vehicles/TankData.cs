using System.Text;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Ui;
using static Jorvat.Game.Data.VehicleInfo;

namespace Jorvat.Game.Data;

/// <summary>What every client in a room knows about one vehicle: who drives it, how it fights and how it looks.</summary>
public sealed partial class TankData()
{
    /// <summary>The owner's actor number in the room.</summary>
    public int playerId;
    public string playerName = "";
    public int playerLevel;
    public bool newbie;
    public SocialPlatform socialPlatform;
    public string socialUID = "";
    public string country = "";
    public int patternId;
    public int decalId;
    public int maxArmor;
    public int armor;
    public int attack;
    public int rocketAttack;
    public float speed;
    public int magazine;
    public float reloadTime;
    public float rof;
    public float ircmRof;
    public int teamId;
    public bool hideMyFlag;
    public int profileId;
    public bool vip;
    public string? clanName;
    public int regeneration;
    public float takenDamageRatio;
    public int shield;

    /// <summary>Local notes; they do not travel with the record.</summary>
    public readonly Dictionary<string, object?> battleParameters = new(32);

    public TankData(
        string playerName,
        int playerLevel,
        string country,
        bool newbie,
        SocialPlatform socialPlatform,
        string socialUID,
        Dictionary<VehicleParameter, float> hangarParameters,
        float takenDamageRatio,
        VehicleUpgrades hangarVehicleUpgrades,
        int teamId,
        bool hideMyFlag,
        int profileId,
        bool vip,
        string? clanName,
        int regeneration,
        int shield
    )
        : this()
    {
        this.playerName = playerName;
        this.playerLevel = playerLevel;
        this.country = country;
        this.newbie = newbie;
        this.socialPlatform = socialPlatform;
        this.socialUID = socialUID;
        UpdateTankData(hangarParameters, hangarVehicleUpgrades);
        this.teamId = teamId;
        this.profileId = profileId;
        this.hideMyFlag = hideMyFlag;
        this.vip = vip;
        this.clanName = clanName;
        this.regeneration = regeneration;
        this.takenDamageRatio = takenDamageRatio;
        this.shield = shield;
    }

    /// <summary>What is shown of the name that a peer gives: no more than a nickname may hold.</summary>
    public static string ShowableName(string name) =>
        string.Concat(name.EnumerateRunes().Where(letter => !Rune.IsControl(letter)).Take(Settings.MaxNickNameLength));

    public void UpdateTankData(Dictionary<VehicleParameter, float> vehicleParameters, VehicleUpgrades upgrades)
    {
        // The first parameter that is missing ends the reading; the values after it stay as they were.
        var isComplete = true;
        armor = maxArmor = (int)Next(VehicleParameter.Armor, maxArmor);
        attack = (int)Next(VehicleParameter.Damage, attack);
        rocketAttack = (int)Next(VehicleParameter.RocketDamage, rocketAttack);
        speed = Next(VehicleParameter.Speed, speed);
        rof = Next(VehicleParameter.RoF, rof);
        ircmRof = Next(VehicleParameter.IRCMRoF, ircmRof);
        patternId = upgrades.CamouflageId;
        decalId = upgrades.DecalId;

        float Next(VehicleParameter parameter, float current)
        {
            isComplete &= vehicleParameters.TryGetValue(parameter, out var value);
            return isComplete ? value : current;
        }
    }
}
