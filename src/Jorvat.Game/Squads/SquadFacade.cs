using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Platform;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Squads;

/// <summary>The player's squad, as the rest of the game sees it. Until <see cref="Initialize"/> he is alone.</summary>
public static partial class SquadFacade
{
    /// <summary>Seconds for which an invitation to one player is not offered again.</summary>
    public const float INVITE_PAUSE_TIME = 10;

    /// <summary>Seconds between two creations.</summary>
    public const float PAUSE_SQUAD_CREATE_TIME = 5;

    /// <summary>The time is the game time until which the invitation counts as pending.</summary>
    public readonly record struct InvitedPlayer(SquadPlayerModel player, float inviteTime);

    static float _nextCreationTime;

    public static event RelaySquadController.StateChanged? OnStateChanged;
    public static event Action<LeaveReasons>? OnLeaveWithReason;
    public static event Action<int>? OnPlayerNotEnoughFuel;
    public static event Action<HttpInviteController.Invite>? OnInvitedToSquad;
    public static event Action<HttpInviteController.Invite>? OnInviteAccepted;
    public static event Action<SquadPlayerModel>? OnInviteSended;
    public static event Action? OnCreationFailed;
    public static event Action? OnPlaceLost;

    /// <summary>The backend has listed the squad, and who is invited.</summary>
    public static event Action? OnListed;

    public static HttpRelaySquadController? SquadController { get; private set; }
    public static HttpInviteController? InviteController { get; private set; }
    public static Dictionary<int, InvitedPlayer> InvitedPlayers { get; } = [];
    public static bool IsInitilized => SquadController is not null;

    public static bool InSquad => Squad is not null;
    public static bool IsCaptain => SquadController is { IsCaptain: true };
    public static bool IsLedByCaptain => InSquad && !IsCaptain;
    public static bool IsAllPlayersReady => Squad is { IsAllPlayersReady: true };
    public static RelayPlayerModel? MyPlayer => SquadController?.MyPlayer;
    public static RelayPlayerModel? Captain => Squad?.Captain;

    /// <summary>The local player is among them.</summary>
    public static IReadOnlyList<RelayPlayerModel> Players => Squad?.Players ?? [];

    /// <summary>Whom this client has invited and who has yet to answer.</summary>
    public static IEnumerable<string> AwaitedNames =>
        from id in SquadController?.InvitedIds ?? []
        where InvitedPlayers.ContainsKey(id) && !ContainsPlayer(id)
        select InvitedPlayers[id].player.NickName;

    static SquadModel<RelayPlayerModel>? Squad => SquadController?.Squad;

    public static bool ContainsPlayer(int playerID) => GetPlayerByID(playerID) is not null;

    public static RelayPlayerModel? GetPlayerByID(int playerID) => Squad?.GetPlayerByID(playerID);

    /// <summary>A vehicle that the catalogue lacks, or that is not published yet, does not count.</summary>
    public static int GetMaxGroupLevelInSquad() =>
        Players
            .Select(member => ShopItemPool<VehicleInfo>.Instance?.GetItemById(member.SoldierID))
            .Append(Shop.CurrentVehicle?.Info)
            .Max(vehicle => vehicle?.vehicleGroup ?? 0);

    public static int GetMaxBattlesCountInSquad() =>
        Players.Select(member => int.CreateSaturating(member.BattlesCount)).Append(0).Max();

    public static bool ReadyToCreate() => Time.Now > _nextCreationTime;

    public static void CreateSquad()
    {
        if (SquadController is not { } controller)
            return;
        _nextCreationTime = Time.Now + PAUSE_SQUAD_CREATE_TIME;
        DescribeMyPlayer();
        controller.CreateSquadWithAction(() =>
        {
            if (InSquad)
                SignalManager.Bus.Fire(new SquadCreatedSignal(controller.CurrentSquadID));
            else
                OnCreationFailed?.Invoke();
        });
    }

    public static void SendInviteTo(SquadPlayerModel player)
    {
        InvitedPlayers[player.ID] = new(player, Time.Now + INVITE_PAUSE_TIME);
        InviteController?.SendInvite(player);
    }

    public static void JoinSquad(RelayPlayerModelSquad squad)
    {
        DescribeMyPlayer();
        SquadController?.JoinSquad(squad);
    }

    public static void JoinByInvite(HttpInviteController.Invite invite)
    {
        if (SquadController is not { } controller)
            return;
        var squad = new RelayPlayerModelSquad();
        squad.AddPlayer(invite.fromPlayer);
        squad.SetCaptain(invite.fromPlayer);
        squad.AddPlayer(controller.MyPlayer);
        controller.CurrentSquadID = invite.squadID;
        JoinSquad(squad);
    }

    /// <summary>The captain's leaving dissolves the squad.</summary>
    public static void LeaveSquad()
    {
        SignalLeaving();
        SquadController?.LeaveSquad();
    }

    public static void KickPlayer(RelayPlayerModel player) => SquadController?.KickPlayer(player);

    public static void SetSquadView(SquadView<RelayPlayerModel>? view) => SquadController?.SetSquadView(view);

    /// <param name="data">The map's id, and whether it was drawn at random.</param>
    public static void StartBattle(object[] data)
    {
        SquadController?.StartBattle(data);
        if (!Multiplayer.IsOffline)
            Multiplayer.Disconnect();
    }

    public static void PlayerNotEnoughFuel(int playerID) =>
        SquadController?.SendCommandToAll(Command.NOT_ENOUGH_FUEL, playerID);

    internal static void SignalLeaving()
    {
        if (SquadController is not { InSquad: true, CurrentSquadID: var id })
            return;
        if (IsCaptain)
            SignalManager.Bus.Fire(new SquadDisbandmentSignal(id));
        else
            SignalManager.Bus.Fire(new SquadLeavingSignal(id));
    }
}
