using Jorvat.Game.Backend;

namespace Jorvat.Game.Squads;

/// <summary>A squad whose membership the backend decides, which calls it a platoon.</summary>
public sealed class HttpRelaySquadController(RelayPlayerModel myPlayer, HttpInviteController inviteController)
    : RelaySquadController(myPlayer)
{
    public const string PREFIX = "/platoons/";

    /// <summary>The backend's id of the last squad that it named.</summary>
    public int CurrentSquadID;

    /// <summary>The game was closed while the player was in a squad, and he has lost his place.</summary>
    public event Action? OnPlaceLost;

    /// <summary>The members as the backend last listed them, the owner first.</summary>
    readonly List<RelayPlayerModel> serverPlayersList = [];

    /// <summary>Who had yet to answer an invitation then. He may have accepted and come before that list did.</summary>
    public IReadOnlyList<int> InvitedIds { get; private set; } = [];

    /// <summary>The backend's answer when the last squad was not created.</summary>
    public Response? CreationFailure { get; private set; }

    bool _requestInProgress;

    /// <summary>A platoon that the backend still lists is a leftover, as after a restart of the game.</summary>
    bool m_needRemoveSquad = true;

    /// <summary>Until the player has asked for a squad, a leftover can only be that of an earlier run, which he still counts on.</summary>
    bool hasAskedForSquad;
    bool hasToldOfLostPlace;

    /// <summary>A slow answer must not pull the player out of a battle that he has begun meanwhile.</summary>
    bool IsFreeToJoin => GetCurrentState() != State.InBattleState;

    public override void CreateSquad() => CreateSquadWithAction(null);

    /// <summary>The action runs whether or not a squad came of it.</summary>
    public void CreateSquadWithAction(Action? action)
    {
        _requestInProgress = true;
        m_needRemoveSquad = false;
        hasAskedForSquad = true;
        CreationFailure = null;
        Manager.StartAsyncRequest(
            Manager.RequestWith(PREFIX + "add/platoon", ("roomName", GetRoomName(MyPlayer)), ("mapName", "")),
            _ =>
            {
                if (!InSquad && IsFreeToJoin)
                    base.CreateSquad();
                m_needRemoveSquad = !InSquad;
                Finish(action);
            },
            answer =>
            {
                CreationFailure = answer;
                LeaveSquad();
                Log.Error("Не смог создать взвод");
                Finish(action);
            }
        );
    }

    public override void JoinSquad(SquadModel<RelayPlayerModel> squadModel)
    {
        hasAskedForSquad = true;
        if (serverPlayersList.Contains(MyPlayer) && IsFreeToJoin)
        {
            m_needRemoveSquad = false;
            base.JoinSquad(squadModel);
            return;
        }
        squadModel.Unlink();
        LeaveSquadWithReason(LeaveReasons.Declined);
        SendLeaveSquad(CurrentSquadID, null);
    }

    public override void LeaveSquad() => LeaveSquadWithAction(null);

    /// <summary>Outside a squad the action does not run.</summary>
    public void LeaveSquadWithAction(Action? action)
    {
        m_needRemoveSquad = true;
        if (!InSquad)
            return;
        var wasCaptain = IsCaptain;
        base.LeaveSquad();
        SendGoodbye(wasCaptain, action);
    }

    public override void KickPlayer(int playerID) =>
        Manager.StartAsyncRequest(
            Manager.RequestWith(PREFIX + "player/kick", ("playerId", playerID)),
            _ => base.KickPlayer(playerID),
            response => Log.Error($"Не смог выгнать игрока\n{response.text}")
        );

    public void HandleSquadInfoUpdate(List<object?> platoons)
    {
        serverPlayersList.Clear();
        if (platoons is not [var first, ..])
        {
            if (InSquad)
                LeaveSquadWithReason(LeaveReasons.Dissolved);
            return;
        }

        var platoon = new JsonPrefs(first);
        if (
            platoon.ValueInt("id") is not (> 0 and var id)
            || ParseSquadPlayer(platoon.Value("player")) is not { } owner
            || platoon.ValueObjectList("data/players", null) is not { } members
        )
        {
            UnreadableSquadData.ReportOnce("a platoon");
            return;
        }

        CurrentSquadID = id;
        if (_requestInProgress)
            return;
        serverPlayersList.AddRange([owner, .. members.Select(ParseSquadPlayer).OfType<RelayPlayerModel>()]);
        InvitedIds = [.. platoon.ValueObjectList("data/invited").Select(guest => new JsonPrefs(guest).ValueInt("/"))];
        if (InSquad)
            RemoveAbsentPlayers();
        else if (m_needRemoveSquad && inviteController.CurrentStatus == HttpInviteController.Status.None)
        {
            _requestInProgress = true;
            SendGoodbye(asOwner: owner.ID == MyPlayer.ID, null);
            TellOfLostPlace();
        }
    }

    protected override string GetRoomName(RelayPlayerModel captain) => $"squad_{CurrentSquadID}";

    /// <summary>Once, however often the goodbye has to be repeated.</summary>
    void TellOfLostPlace()
    {
        if (!hasAskedForSquad && !hasToldOfLostPlace)
            OnPlaceLost?.Invoke();
        hasToldOfLostPlace = true;
    }

    static RelayPlayerModel? ParseSquadPlayer(object? data)
    {
        var entry = new JsonPrefs(data);
        if (entry.ValueInt("id") is > 0 and var id)
            return new(id, entry.ValueString("nickName"));
        UnreadableSquadData.ReportOnce("a platoon's member");
        return null;
    }

    void RemoveAbsentPlayers()
    {
        foreach (var member in Squad!.Players.Except(serverPlayersList).ExceptBy(InvitedIds, member => member.ID))
        {
            if (IsCaptain)
                KickPlayer(member);
            Squad.RemovePlayer(member.ID);
        }
    }

    void SendGoodbye(bool asOwner, Action? action)
    {
        if (asOwner)
            SendRemoveSquad(action);
        else
            SendLeaveSquad(CurrentSquadID, action);
    }

    void SendRemoveSquad(Action? action) =>
        Manager.StartAsyncRequest(
            Manager.RequestWith(PREFIX + "remove"),
            _ => Finish(action),
            _ =>
            {
                Finish(action);
                Log.Error("Не смог распустить взвод");
            }
        );

    void SendLeaveSquad(int squadID, Action? action) =>
        Manager.StartAsyncRequest(
            Manager.RequestWith(PREFIX + "player/leave", ("platoonId", squadID)),
            _ => Finish(action),
            _ => Finish(action)
        );

    void Finish(Action? action)
    {
        action?.Invoke();
        _requestInProgress = false;
    }
}
