/*
 * Carries a client from the joined room to its own vehicle on the map. OwnFirstSpawn runs the
 * steps in order: describe the vehicle, settle a team, have the backend open the battle, then ask
 * for a spawn point and spawn there. The steps wait on the shared fields matchedTeam and
 * battleOptionsReceived, which relay events and the backend's answer fill in. SetMainVehicle must
 * have stored the vehicle beforehand, because its static fields describe and name what is spawned.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Squads;
using Jorvat.Game.Ui;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Battle;

// From the joined room to the own vehicle on the map.
public sealed partial class GameManager
{
    /// <summary>
    /// Written by OnBattleStartAnswered and awaited in OpenBattle. A refusal leaves it false, so
    /// outside the tutorial no spawn point is requested.
    /// </summary>
    bool battleOptionsReceived;

    /// <summary>The backend has agreed to this battle.</summary>
    public static bool BattleOptionsReceived => Instance?.battleOptionsReceived ?? false;

    /// <summary>
    /// Sends the whole seconds since the join, cut and not rounded: joined at 100.0 and now 112.7
    /// gives 12. The room must be joined first, as MyJoinRoomTime is -1 until then.
    /// </summary>
    public static void StartBattleTimer() => Manager.BattleServer.StartTimer((int)(Multiplayer.Time - MyJoinRoomTime));

    public static void SetPlayerProperties(TankData data, PlayerStat? stats) =>
        Multiplayer.SetOwnProperties(
            new()
            {
                [PlayerKeys.Health] = data.armor,
                [PlayerKeys.Attack] = data.attack,
                [PlayerKeys.RocketAttack] = data.rocketAttack,
                [PlayerKeys.Speed] = data.speed,
                [PlayerKeys.RateOfFire] = data.rof,
                [PlayerKeys.FlareRate] = data.ircmRof,
                [PlayerKeys.Score] = stats?.score ?? 0,
                [PlayerKeys.Deaths] = stats?.deaths ?? 0,
                [PlayerKeys.Kills] = stats?.kills ?? 0,
            }
        );

    public static void PreWarmBattlePools(VehicleController vehicle)
    {
        PoolManager.PreWarm<PoolObject>(vehicle.hitTemplatePath, 3);
        PoolManager.PreWarm<PoolObject>(vehicle.terrainHitTemplatePath, 3);
        PoolManager.PreWarm<PoolObject>(vehicle.shotTemplatePath, 3);
        PoolManager.PreWarm<PoolObject>(vehicle.shellTemplatePath, 3);
        PoolManager.PreWarm<PoolObject>(vehicle.explosionTemplatePath, 2);
    }

    /// <summary>
    /// NoTeam only holds the place until OwnFirstSpawn writes the settled team. The playerId must
    /// be the actor number, since the master addresses its answer to it.
    /// </summary>
    static TankData DescribeOwnVehicle() =>
        new(
            ProfileInfo.PlayerName,
            ProfileInfo.Level,
            ProfileInfo.CountryCode ?? "",
            ProfileInfo.IsNewbie,
            SocialSettings.GetSocialService().Platform,
            SocialSettings.GetSocialService().Uid(),
            mainVehicleParameters,
            takenDamageRatio: 1,
            vehicleUpgrades!,
            MatchMaker.NoTeam,
            ProfileInfo.isHideMyFlag,
            ProfileInfo.profileId,
            ProfileInfo.IsPlayerVip,
            ProfileInfo.Clan?.Name ?? "",
            regeneration: 0,
            shield: 0
        )
        {
            playerId = Multiplayer.ActorNumber,
        };

    /// <summary>Own properties outlive a room, so whatever an effect of the last battle has left in them goes now.</summary>
    static void AnnouncePresence() =>
        Multiplayer.SetOwnProperties(
            new()
            {
                [PlayerKeys.Existence] = true,
                [PlayerKeys.MaxArmour] = null,
                [PlayerKeys.Regeneration] = null,
                [PlayerKeys.Shield] = null,
                [PlayerKeys.DamageRatio] = null,
            }
        );

    static void SpawnOwnVehicle(TankData player, int pointId)
    {
        var point = SpawnPoints.instance!.GetPoint(player.teamId, pointId);
        SetPlayerProperties(player, BattleConnectManager.Instance!.MyLastPlayerStat);
        var path = $"{CurrentResourcesFolder}/BattleVehicles/PlayerVehicles/{vehicleTemplateName}";
        if (Multiplayer.Spawn(path, point.Position, point.Rotation, player)?.SceneObject is not { } spawned)
            return;

        spawned.Name = $"Vehicle_{Multiplayer.ActorNumber}";
        var vehicle = spawned.Require<VehicleController>();
        PreWarmBattlePools(vehicle);
        // Set before the event goes out, so that listeners of MainTankAppeared already find the
        // main vehicle.
        BattleController.SetMainVehicle(vehicle);
        Dispatcher.Send(EventId.MainTankAppeared, BattleController.MyPlayerId);
    }

    IEnumerator OwnFirstSpawn(int teamIdParam)
    {
        var player = DescribeOwnVehicle();
        AnnouncePresence();
        if (Multiplayer.IsMaster)
            yield return null;
        yield return SettleTeam(player, teamIdParam);
        // A negative team means that RequestTeam has failed and already disconnected. A member led
        // by a captain may pass with one, because his team arrives during the second squad wait in
        // OpenBattle.
        if (matchedTeam < 0 && !SquadFacade.IsLedByCaptain)
            yield break;

        if (!ProfileInfo.IsBattleTutorial)
            yield return OpenBattle(player);
        // Read only now: for a squad member OpenBattle may have just changed matchedTeam, and both
        // the request and the spawn use player.teamId.
        player.teamId = matchedTeam;
        // The room can be lost during the waits above. That is an error only if the client has not
        // left.
        if (Multiplayer.InRoom)
            SpawnPoints.instance!.SendRequestForSpawnPoint(
                point => SpawnOwnVehicle(player, point),
                player.teamId,
                player.playerId
            );
        else if (!BattleConnectManager.Instance!.HasLeft)
            GameData.CriticalError(Localizer.GetText("NTPConnectionError"));
    }

    IEnumerator SettleTeam(TankData player, int givenTeam)
    {
        if (!GameData.IsTeamMode)
        {
            // Without team mode everybody is in team 0, and no master is asked.
            matchedTeam = 0;
            if (!Multiplayer.IsMaster)
                yield return Wait.PhysicsStep;
        }
        else if (givenTeam != MatchMaker.NoTeam)
            matchedTeam = givenTeam;
        else
        {
            // In this first exchange the captain's team is normally still NoTeam, so it only
            // proves that the mates are present. He must wait for them before RequestTeam, which
            // names to the master only the mates it finds in the room.
            if (SquadFacade.InSquad)
                yield return WaitSquadPlayers();
            if (!SquadFacade.IsLedByCaptain)
                yield return RequestTeam(player);
        }
    }

    IEnumerator OpenBattle(TankData player)
    {
        StartBattleReport(GameData.isBotsEnabled);
        yield return Wait.Until(() => battleOptionsReceived);
        // The backend's answer has the last word on the vehicle's values.
        player.UpdateTankData(mainVehicleParameters, vehicleUpgrades!);
        if (SquadFacade.InSquad)
        {
            // The second exchange. By now the captain has his team, and his START_BATTLE hands it
            // to the members. One who already has it passes straight through.
            yield return WaitSquadPlayers();
            DT.Log("Игроки готовы, вход в бой");
        }
        if (GameData.isBotsEnabled || BattleController.CheckPlayersCount())
            StartBattleTimer();
    }

    void StartBattleReport(bool roomWasFulled)
    {
        if (Multiplayer.InRoom)
            Manager.BattleServer.StartBattle(
                Multiplayer.Room,
                vehicleUpgrades!,
                mainVehicleParameters,
                BattleController.battleInventory,
                isRoomCreator,
                roomWasFulled,
                OnBattleStartAnswered
            );
    }

    void OnBattleStartAnswered(bool accepted)
    {
        // The answer has outlived its scene, so nobody will ever end the battle that it opened.
        if (IsDestroyed)
        {
            Manager.BattleServer.EndBattle(BattleConnectManager.FAILURE_DISCONNECT_CAUSE);
            return;
        }

        battleOptionsReceived = accepted;
        if (!accepted)
            BattleConnectManager.Instance!.ForcedDisconnect("Start Battle Failed", false);
        else if (isRoomCreator && Multiplayer.InRoom)
        {
            // The room must be visible before the watch starts, because CheckIfRoomIsOld quits at
            // once for a hidden room. A watch started earlier, when the creation time was set, may
            // have ended that way.
            Multiplayer.Room.IsVisible = true;
            WatchRoomAge();
        }
    }
}
