namespace Jorvat.Game.Squads;

/// <summary>The members of a squad and its captain. Whatever changes about a member is told as one event.</summary>
public class SquadModel<T>
    where T : SquadPlayerModel
{
    public delegate void PlayerDelegate(T player);
    public delegate void PlayerParameterChange<in P>(P param);

    readonly List<T> players = [];
    readonly List<(T Player, Action Undo)> links = [];

    public event PlayerDelegate? OnAddPlayer;
    public event PlayerDelegate? OnRemovePlayer;
    public event PlayerDelegate? OnPlayerUpdated;
    public event PlayerDelegate? OnCaptainChanged;
    public event PlayerParameterChange<bool>? IsAllPlayersReadyChanged;

    /// <summary>A copy, in the order of joining.</summary>
    public T[] Players => [.. players];

    /// <summary>Stays what it is when the captain is removed.</summary>
    public T? Captain { get; private set; }

    public bool IsAllPlayersReady
    {
        get;
        private set
        {
            if (field == value)
                return;
            field = value;
            IsAllPlayersReadyChanged?.Invoke(value);
        }
    }

    public T? GetPlayerByID(int playerId) => players.Find(player => player.ID == playerId);

    public bool ContainsPlayer(T player) => ContainsPlayer(player.ID);

    public bool ContainsPlayer(int playerID) => GetPlayerByID(playerID) is not null;

    public void AddPlayer(T player)
    {
        if (ContainsPlayer(player))
            return;
        players.Add(player);
        LinkPlayer(player);
        OnAddPlayer?.Invoke(player);
        CheckSquadReadiness();
    }

    public void RemovePlayer(int playerID)
    {
        if (GetPlayerByID(playerID) is not { } member)
            return;
        players.Remove(member);
        UnlinkPlayer(member);
        OnRemovePlayer?.Invoke(member);
        CheckSquadReadiness();
    }

    /// <summary>Copies a fresh record's values into the member's. The last event carries the fresh record.</summary>
    public void UpdatePlayer(T player)
    {
        if (GetPlayerByID(player.ID) is not { } member)
            return;
        UpdatePlayerAction(member, player);
        InvokeOnPlayerUpdate(player);
    }

    public void SetCaptain(T captain) => SetCaptain(captain.ID);

    public void SetCaptain(int captainID)
    {
        if (GetPlayerByID(captainID) is not { } member)
            return;
        Captain = member;
        OnCaptainChanged?.Invoke(member);
    }

    public void CheckSquadReadiness() => IsAllPlayersReady = players.TrueForAll(player => player.IsReady);

    /// <summary>Stops listening to the members, of whom the local player outlives every squad.</summary>
    public void Unlink() => players.ForEach(UnlinkPlayer);

    protected void InvokeOnPlayerUpdate(T player) => OnPlayerUpdated?.Invoke(player);

    /// <summary>An override tells <see cref="WhenUnlinked"/> how its own subscriptions end.</summary>
    protected virtual void LinkPlayer(T player)
    {
        player.NickNameChangedEvent += Updated;
        player.ReadinessChangedEvent += Updated;
        player.ReadinessChangedEvent += Recheck;
        WhenUnlinked(
            player,
            () =>
            {
                player.NickNameChangedEvent -= Updated;
                player.ReadinessChangedEvent -= Updated;
                player.ReadinessChangedEvent -= Recheck;
            }
        );

        void Updated<V>(V _) => InvokeOnPlayerUpdate(player);
        void Recheck(bool _) => CheckSquadReadiness();
    }

    protected virtual void UpdatePlayerAction(T squadPlayer, T fromPlayer) =>
        squadPlayer.NickName = fromPlayer.NickName;

    protected void WhenUnlinked(T player, Action undo) => links.Add((player, undo));

    void UnlinkPlayer(T player)
    {
        foreach (var (_, undo) in links.Where(link => link.Player == player))
            undo();
        links.RemoveAll(link => link.Player == player);
    }
}
