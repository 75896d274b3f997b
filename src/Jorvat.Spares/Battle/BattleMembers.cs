/*
 * Adds members to the battle types through C# extension blocks, so they are called as if those
 * types declared them. The code holds no state: each member reads the current controller, room or
 * map when it is called, or combines calls that the type already has.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Vehicle;

namespace Jorvat.Spares.Battle;

/// <summary>What other editions ask of this topic's types, and this one never does.</summary>
public static class BattleMembers
{
    extension(BattleController)
    {
        // Tests only whether a controller exists, so it is true before a battle as well as after
        // one.
        public static bool BattleIsOver => BattleController.Instance is null;
    }

    extension(BattleController controller)
    {
        public bool IsTeamMode => controller.BattleMode == GameData.GameMode.Team;

        public void ShowRoomCountryInfo()
        {
            DT.Log("Room COUNTRY INFO:");
            // Without a room, or without the property, the loop runs over an empty array and only
            // the heading is logged.
            foreach (var team in Multiplayer.Room?.Properties.Get<RoomCountryInfo[]>(RoomKeys.Countries) ?? [])
                DT.Log("{0}", team);
        }

        public void ShowRoomInfo() => DT.Log("{0}", Multiplayer.Room);
    }

    extension(Map)
    {
        public static SceneObject? MapCenter => Map.Instance?.mapCenter;
    }

    extension(SpawnPoints points)
    {
        // Two steps: a point is drawn for the vehicle's player and team, then corrected for the
        // vehicle itself.
        public Vector3 GetRandomPoint(VehicleController vehicle, int teamId, bool forcedRespawn) =>
            points.GetCorrectPosition(vehicle, points.GetRandomPoint(vehicle.data.playerId, teamId, forcedRespawn));
    }

    extension(HighPingDetector)
    {
        public static void ForceSwitchMasterFromMe()
        {
            // The pattern also fails when no player is found, and then the master stays as it is.
            if (
                HighPingDetector.IsCanSwitchMaster
                && HighPingDetector.FindPlayerWithMinPing(isFilterMaxPing: true, isReadiness: false) is var (heir, ping)
            )
                HighPingDetector.SwitchMasterFromMe(heir, ReasonForSwitching.Pause, ping);
        }
    }

    extension(MatchMaker)
    {
        // An array that fails the check counts as having empty teams, and its entries are not
        // looked at. After that a null entry or a shared one is enough: [unshared, null] gives
        // true, [unshared, unshared] false.
        public static bool EmptyTeamsPresent(RoomCountryInfo[]? teams) =>
            !MatchMaker.CheckRoomCountryInfoArray(teams) || teams.Any(team => team is not { IsShared: false });
    }
}
