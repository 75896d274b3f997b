/*
 * Keeps one squad at a time and mirrors it into whichever view is attached. Creating and joining
 * both end in Adopt, which unlinks the old squad, links the new one and redraws the view. Later
 * changes reach the view through the model's events, until leaving unlinks the members and resets
 * the view.
 */
namespace Jorvat.Game.Squads;

/// <summary>Owns the local player's record and his squad, and feeds a view. A transport overrides the operations.</summary>
public class SquadController<T>(T myPlayer)
    where T : SquadPlayerModel
{
    public delegate void LeaveWithReasonDelegate(LeaveReasons reason);

    public readonly T MyPlayer = myPlayer;

    SquadModel<T>? squad;
    SquadView<T>? squadView;

    public event LeaveWithReasonDelegate? OnLeaveWithReasonEvent;
    public event EventWithParameter<object?>? OnBattleStarted;

    public SquadModel<T>? Squad => squad;

    [System.Diagnostics.CodeAnalysis.MemberNotNullWhen(true, nameof(Squad))]
    public bool InSquad => Squad is not null;
    /// <summary>
    /// Outside a squad the left side is null, which equals no id, so the answer is false.
    /// </summary>
    public bool IsCaptain => squad?.Captain?.ID == MyPlayer.ID;

    public virtual void KickPlayer(T player) => KickPlayer(player.ID);

    public virtual void KickPlayer(int playerID) => squad?.RemovePlayer(playerID);

    public virtual void CreateSquad()
    {
        var created = CreateNewSquadModel();
        // Adding comes before SetCaptain, which ignores anyone who is not yet a member. The view
        // misses both events, and Adopt then draws the result.
        created.AddPlayer(MyPlayer);
        created.SetCaptain(MyPlayer);
        Adopt(created);
    }

    /// <param name="squadModel">With its members and its captain.</param>
    public virtual void JoinSquad(SquadModel<T> squadModel) => Adopt(squadModel);

    public virtual void LeaveSquad()
    {
        squad?.Unlink();
        squad = null;
        squadView?.Reset();
    }

    public virtual void LeaveSquadWithReason(LeaveReasons reason)
    {
        // This runs the override of a subclass, which may also tell its backend. The event
        // follows, so its subscribers find the squad already gone.
        LeaveSquad();
        OnLeaveWithReasonEvent?.Invoke(reason);
    }

    public virtual void StartBattle(object? data) => OnBattleStarted?.Invoke(data);

    public virtual void OnBattleEnded() { }

    public void SetSquadView(SquadView<T>? view)
    {
        squadView = view;
        RecalculateViewValidState();
    }

    protected virtual SquadModel<T> CreateNewSquadModel() => new();

    /// <summary>Each event goes to the view of its moment: every hangar brings a new one.</summary>
    protected virtual void LinkSquad(SquadModel<T> model)
    {
        model.OnAddPlayer += player => squadView?.OnAddPlayer(player);
        model.OnRemovePlayer += player => squadView?.OnRemovePlayer(player);
        model.OnPlayerUpdated += player => squadView?.OnPlayerUpdate(player);
        model.OnCaptainChanged += captain => squadView?.OnCaptainChanged(captain);
    }

    protected virtual void RecalculateViewValidState()
    {
        if (squadView is null)
            return;
        // Clearing first keeps members from being shown twice when the view already holds some.
        squadView.Reset();
        foreach (var member in squad?.Players ?? [])
            squadView.OnAddPlayer(member);
        if (squad?.Captain is { } captain)
            squadView.OnCaptainChanged(captain);
    }

    void Adopt(SquadModel<T> model)
    {
        // MyPlayer can belong to both squads, and his changes would otherwise reach the view
        // through the old model too.
        squad?.Unlink();
        squad = model;
        LinkSquad(model);
        RecalculateViewValidState();
    }
}
