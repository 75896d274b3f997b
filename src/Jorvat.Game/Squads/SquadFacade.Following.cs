using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Squads;

// How the squad follows the profile, the backend's answers and the hangar's pages.
public static partial class SquadFacade
{
    /// <summary>Unix time. Invitations from before it are never shown.</summary>
    static double startTime;
    static long newestRevision;

    /// <summary>By the squad's id, when each invitation in the newest list lapses, in Unix time.</summary>
    static readonly Dictionary<int, double> openInvites = [];

    static bool IsLeavingHangar => HangarController.Instance is { IsBattleEntering: true };

    public static void Initialize()
    {
        if (IsInitilized)
            return;
        startTime = GameData.CorrectedCurrentTimeStamp;

        InviteController = new();
        InviteController.OnInvitedToSquad += invite => OnInvitedToSquad?.Invoke(invite);
        InviteController.OnInviteAccepted += invite => OnInviteAccepted?.Invoke(invite);
        InviteController.OnInviteAccepted += JoinByInvite;
        InviteController.OnInviteSended += player => OnInviteSended?.Invoke(player);

        SquadController = new(new(ProfileInfo.profileId, ProfileInfo.PlayerName), InviteController);
        SquadController.OnStateChangedEvent += state => OnStateChanged?.Invoke(state);
        SquadController.OnStateChangedEvent += StayIfUnableToFollow;
        SquadController.OnLeaveWithReasonEvent += reason => OnLeaveWithReason?.Invoke(reason);
        SquadController.OnBattleStarted += OnBattleStarted;
        SquadController.OnPlayerNotEnoughFuel += playerID => OnPlayerNotEnoughFuel?.Invoke(playerID);

        SquadController.OnPlaceLost += () => OnPlaceLost?.Invoke();

        GUIPager.OnPageChange += OnPageChanged;
        Dispatcher.Subscribe(EventId.NickNameChanged, OnMyPlayerChanged);
        Dispatcher.Subscribe(EventId.FuelUpdated, OnMyPlayerChanged);
        Dispatcher.Subscribe(EventId.VehicleInstalled, OnMyPlayerChanged);
        Dispatcher.Subscribe(EventId.AfterHangarInit, OnMyPlayerChanged);
        Dispatcher.Subscribe(EventId.AfterHangarInit, OnHangarLoaded);
        Dispatcher.Subscribe(EventId.AfterWebPlatformDefined, OnMyPlayerChanged);
        Dispatcher.Subscribe(EventId.ProfileInfoLoadedFromServer, OnServerDataRecieved);
        // A log-in that leads to the VIP players' hangar is announced to nobody.
        Dispatcher.Subscribe(EventId.AfterHangarInit, OnServerDataRecieved);
    }

    /// <summary>The revision tells a list that was overtaken on its way, and would undo what has happened since.</summary>
    public static void HandleProfileInfoChanges(List<object?> platoons, List<object?>? invites, long revision = 0)
    {
        if (SquadController is null || (revision > 0 && Revisions.IsOvertaken(revision, newestRevision)))
            return;
        newestRevision = revision;
        if (GameData.SquadSettings.isEnabled)
        {
            SquadController.HandleSquadInfoUpdate(platoons);
            HandleInvitesFromProfile(invites ?? []);
            OnListed?.Invoke();
        }
        else if (IsCaptain)
            LeaveSquad();
    }

    /// <summary>Whether it can still be accepted, as far as this client knows.</summary>
    public static bool IsOpen(HttpInviteController.Invite invite) =>
        openInvites.TryGetValue(invite.squadID, out var endTime) && GameData.CorrectedCurrentTimeStamp < endTime;

    /// <summary>Every answer that still lists an invitation raises it again.</summary>
    public static void HandleInvitesFromProfile(List<object?> invites)
    {
        openInvites.Clear();
        // The backend's clock may have been put back since.
        startTime = Math.Min(startTime, GameData.CorrectedCurrentTimeStamp);
        foreach (var entry in invites.Select(invite => new JsonPrefs(invite)))
        {
            var (squadID, inviter) = (entry.ValueInt("platoonId"), entry.ValueInt("playerId"));
            if (squadID <= 0 || inviter <= 0)
                UnreadableSquadData.ReportOnce("an invitation");
            else if (!entry.ValueBool("isInviteAccepted") && entry.ValueDouble("createTime") > startTime)
            {
                openInvites[squadID] = entry.ValueDouble("endTime", double.MaxValue);
                InviteController?.OnRecieveInvite(new(new(inviter, entry.ValueString("playerNickname")), squadID));
            }
        }
    }

    static void OnMyPlayerChanged(EventId id, EventInfo? info)
    {
        if (InSquad)
            DescribeMyPlayer();
    }

    static void DescribeMyPlayer()
    {
        if (MyPlayer is not { } me || Shop.CurrentVehicle is not { } vehicle)
            return;
        var network = SocialSettings.GetSocialService();
        me.NickName = ProfileInfo.PlayerName;
        me.Fuel = (byte)ProfileInfo.Fuel;
        me.SoldierID = (byte)vehicle.Info.id;
        me.Experience = ProfileInfo.Experience;
        me.BattlesCount = vehicle.Upgrades.battlesCount;
        me.Social = network.Platform.ToString();
        me.UID = network.Uid();
    }

    /// <summary>Another account leaves the squad, under the id that its members know.</summary>
    static void OnServerDataRecieved(EventId id, EventInfo? info)
    {
        if (MyPlayer is not { } me || me.ID == ProfileInfo.profileId)
            return;
        LeaveSquad();
        me.ID = ProfileInfo.profileId;
    }

    static void OnHangarLoaded(EventId id, EventInfo? info) => SquadController?.OnBattleEnded();

    static void OnPageChanged(string? from, string to)
    {
        // A window that comes up behind the splash must not call the battle off.
        if (SquadController is null || IsLeavingHangar)
            return;
        if (to == MapFramesCreator.PageName)
            SquadController.SetState(RelaySquadController.State.RoomsListenState);
        else if (from == MapFramesCreator.PageName && to == ConsumablesPage.PageName)
            SquadController.SetState(RelaySquadController.State.BattlePreparingState);
        else
            SquadController.OnBattleEnded();
        if (InSquad)
            SquadController.Reconnect();
    }

    static void OnBattleStarted(object? data)
    {
        if (!InSquad || IsCaptain || data is not (object[] and [int mapId, bool isRandom]))
            return;
        if (HangarController.Instance is not { IsInitialized: true } hangar)
            return;
        if (!MapEntry.All.Any(map => (int)map.MapId == mapId && !map.IsRandom))
        {
            UnreadableSquadData.ReportOnce("a call to battle");
            return;
        }

        if (isRandom)
            ProfileInfo.lastMapId = (int)GameManager.MapId.random_map;
        // A member pays what his captain pays, whatever he chose last himself.
        hangar.EnterBattle(MapFramesCreator.GetMapForBattle(mapId), isRandom);
    }

    /// <summary>A member whom the hangar did not let go, as for lack of fuel, returns to the squad's room.</summary>
    static void StayIfUnableToFollow(RelaySquadController.State state)
    {
        if (state == RelaySquadController.State.InBattleState && InSquad && !IsCaptain && !IsLeavingHangar)
            SquadController!.OnBattleEnded();
    }
}
