/*
 * Creates a bot in one pass: behaviour, vehicle, data, team, name, network spawn and first
 * respawn. CreateBotForCurrentProject is the way in, and CreateBot runs the steps, giving null
 * when one of them finds nothing to go on with. ChooseVehicle reads the lookup that
 * CollectVehicleInfos fills, so that must have run before a bot is made outside the tutorial. The
 * tutorial takes a fixed vehicle, dummy names and a fixed lifetime instead.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Platform;
using Jorvat.Game.Tools;
using Jorvat.Game.Vehicle;
using static Jorvat.Game.Data.TankModuleInfos;
using static Jorvat.Game.Data.VehicleInfo;

namespace Jorvat.Game.Bots;

// Who a new bot is and what it drives.
public sealed partial class BotDispatcher
{
    /// <summary>
    /// ChooseVehicle treats a room of this level as level 1.
    /// </summary>
    const int NewbieRoomLevel = 100;
    const int TutorialVehicleId = 1;
    const double TutorialLifetime = 100_000;

    /// <summary>
    /// CreateBot indexes this without a fallback, so a game that is to have bots needs an entry
    /// here.
    /// </summary>
    static readonly Dictionary<Game, string> VehicleTypes = new() { [Game.Jorvat] = "tank" };
    static readonly ModuleType[] Modules =
    [
        ModuleType.Cannon,
        ModuleType.Tracks,
        ModuleType.Reloader,
        ModuleType.Engine,
        ModuleType.Armor,
    ];

    /// <summary>Out of everybody's way, until the bot is put on a spawn point.</summary>
    static readonly Vector3 BirthPlace = new(10_000, 0, 0);

    /// <summary>
    /// Null until OnCreated calls CollectVehicleInfos. The key is the vehicleGroup, which
    /// ChooseVehicle compares with the room's level.
    /// </summary>
    ILookup<int, VehicleInfo> vehicleInfos = null!;
    /// <summary>
    /// Empty until the localization is loaded, because dummy names are made from translated text.
    /// </summary>
    BotNames tutorialBotNames = new([]);

    /// <summary>
    /// Weights and behaviours go in as two parallel lists. They match because a dictionary's Values
    /// and Keys come in the same order.
    /// </summary>
    public static BotBehaviours SelectRandomBotType() =>
        MiscTools.GetRandomFromSeveral([.. botTypePriorities.Values], [.. botTypePriorities.Keys], 1)[0];

    /// <summary>Null if there is no vehicle or no team for a bot.</summary>
    public VehicleController? CreateBotForCurrentProject() =>
        ProfileInfo.IsBattleTutorial
            ? CreateBot(BotBehaviours.Tutorial, randomEquipment: false)
            : CreateBot(
                SelectRandomBotType(),
                randomEquipment: BattleController.MyVehicle is not { data.newbie: true }
            );

    /// <summary>
    /// A missing pool counts as an empty shop, so callers need no null check.
    /// </summary>
    static T[] ItemsOf<T>()
        where T : class, IShopItem => ShopItemPool<T>.Instance?.Items ?? [];

    void CollectVehicleInfos() =>
        vehicleInfos = ItemsOf<VehicleInfo>()
            .Where(info => !info.isHidden && !info.isComingSoon)
            .ToLookup(info => info.vehicleGroup);

    VehicleController? CreateBot(BotBehaviours behaviour, bool randomEquipment)
    {
        if (ChooseVehicle() is not { } vehicle)
            return null;
        var data = Describe(vehicle, behaviour, randomEquipment);
        // The matchmaker is given the finished data, and its answer is stored before the spawn,
        // which sends the data along.
        data.teamId = MatchMaker.GetTeamForNewPlayer(data);
        if (data.teamId is not (0 or 1))
            return null;

        var names = ProfileInfo.IsBattleTutorial ? tutorialBotNames : Manager.BattleServer.botNames;
        (data.playerName, data.country) = names.GetName(uniqueForBattle: true);
        // Outside the tutorial a bot gets 90 to 100 percent of botLifetime, for example 270 to 300
        // out of 300, so bots made together do not all expire together.
        var lifetime = ProfileInfo.IsBattleTutorial ? TutorialLifetime : GameData.botLifetime * Rng.Range(0.9f, 1);
        var template = $"{GameManager.CurrentResourcesFolder}/BattleVehicles/BotVehicles/{vehicle.id:D2}";
        // The last argument is a moment on the Multiplayer.Time clock, not a duration.
        var view = Multiplayer.SpawnForRoom(
            template,
            BirthPlace,
            Quaternion.Identity,
            data,
            (int)behaviour,
            Multiplayer.Time + lifetime
        );
        // The vehicle may be missing or already doomed in this very frame. Either way the caller
        // gets null and not a bot about to vanish.
        if (view?.SceneObject.Get<VehicleController>() is not { } bot || !IsStaying(bot))
            return null;

        bot.SceneObject.Name =
            $"{VehicleTypes[GameData.ClearGameFlags(GameData.CurrentGame)]}_{data.playerId}_{behaviour} (bot)";
        // Brings the bot from BirthPlace into the battle.
        bot.MakeRespawn(forced: false, restoreLife: true, firstTime: true);
        return bot;
    }

    /// <summary>One of the room's group, or of the nearest group that has any.</summary>
    VehicleInfo? ChooseVehicle()
    {
        if (ProfileInfo.IsBattleTutorial)
            return ShopItemPool<VehicleInfo>.Instance?.GetItemById(TutorialVehicleId);
        var roomLevel = Multiplayer.Room?.Properties.Get<int>(RoomKeys.Level) ?? 1;
        // Being long, it keeps the subtraction below from overflowing, whatever level the room
        // holds.
        long level = roomLevel == NewbieRoomLevel ? 1 : roomLevel;
        // With groups 1, 3 and 6 and level 4 the distances are 3, 1 and 2, so group 3 wins. On a
        // tie the first group in the lookup is taken, and an empty lookup gives null.
        return vehicleInfos.MinBy(group => Math.Abs(group.Key - level)) is { } nearest ? Rng.Pick([.. nearest]) : null;
    }

    static TankData Describe(VehicleInfo vehicle, BotBehaviours behaviour, bool randomEquipment)
    {
        Dictionary<VehicleParameter, float> parameters = new()
        {
            [VehicleParameter.Armor] = vehicle.baseArmor,
            [VehicleParameter.Damage] = vehicle.baseDamage,
            [VehicleParameter.Speed] = vehicle.baseSpeed,
            [VehicleParameter.RoF] = vehicle.baseROF,
            [VehicleParameter.IRCMRoF] = vehicle.baseIRCMROF,
            [VehicleParameter.RocketDamage] = vehicle.baseRocketDamage,
        };
        var userVehicle = new UserVehicle(vehicle, new VehicleUpgrades(vehicle));
        // The modules work on the same dictionary that UpdateTankData takes below, so this loop
        // has to come first.
        foreach (var module in Modules)
            GiveModuleForBot(userVehicle, parameters, module, behaviour);
        userVehicle.Upgrades.SetDecalId(GiveBodykitIdForBot(randomEquipment, ItemsOf<Decal>()));
        userVehicle.Upgrades.SetCamouflageId(GiveBodykitIdForBot(randomEquipment, ItemsOf<Pattern>()));

        var playerId = NextBotId;
        // The profile is the negated player id, so bot 900 has profile -900 and two bots with
        // different ids never share one.
        var data = new TankData
        {
            playerId = playerId,
            profileId = -playerId,
            playerLevel = GetAveragePlayerLevel(),
            clanName = "",
            hideMyFlag = GameData.IsTeamMode,
        };
        data.UpdateTankData(parameters, userVehicle.Upgrades);
        return data;
    }

    static void GiveModuleForBot(
        UserVehicle vehicle,
        Dictionary<VehicleParameter, float> parameters,
        ModuleType module,
        BotBehaviours behaviour
    )
    {
        var share = behaviour switch
        {
            BotBehaviours.Fighter => Rng.Range(0.4f, 0.6f),
            BotBehaviours.Agressor => Rng.Range(0.6f, 1),
            _ => 0,
        };
        // The cast drops the fraction: a share of 0.5 with 5 levels gives 2.5 and so level 2.
        // Target and Tutorial bots have share 0 and get level 0.
        vehicle.ApplyModule(parameters, module, (int)(share * vehicle.Info.GetMaxUpgradeLevel(module)), add: true);
    }

    /// <summary>Something that anybody could buy, or 0 for none.</summary>
    static int GiveBodykitIdForBot(bool randomEquipment, IEnumerable<IShopItem> items)
    {
        var ordinary = items.Where(item =>
            item
                is { HideCondition: false, VipCondition: false, SpecialCondition: false }
                    and not Decal { IsForVictoryDay: true }
        );
        // The 0 is one more entry in the draw, so a bot may go without even when there are items,
        // and an empty shop still leaves something to pick.
        return randomEquipment ? Rng.Pick([0, .. ordinary.Select(item => item.Id)]) : 0;
    }

    /// <summary>
    /// Only human players count. Levels 4, 7 and 8 average 6.33 and give 6; with no human vehicle
    /// in the battle the local profile's level is used, as Average would throw on an empty
    /// sequence.
    /// </summary>
    static int GetAveragePlayerLevel() =>
        Maths.RoundToInt(
            BattleController
                .allVehicles.Values.Where(vehicle => !vehicle.IsBot)
                .Select(vehicle => (float)vehicle.data.playerLevel)
                .DefaultIfEmpty(ProfileInfo.Level)
                .Average()
        );
}
