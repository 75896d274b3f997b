/*
 * Turns invitation steps into events and keeps a timed list of ignored players. OnRecieveInvite
 * raises its event without consulting that list, so filtering is up to the caller. Entries lapse
 * only when IsInviteFromPlayerIgnored is called.
 */
namespace Jorvat.Game.Squads;

/// <summary>Tells of invitations, and keeps whose are ignored. A transport calls the base once an operation has succeeded.</summary>
/// <param name="unixTime">Gives the present in seconds.</param>
public abstract class InviteController<T>(Func<long> unixTime)
{
    public delegate void InviteAction(T inviteModel);

    readonly List<IgnoredInvite> ignoredInvites = [];

    public event InviteAction? OnInviteAccepted;
    public event InviteAction? OnInvitedToSquad;
    public event Action<SquadPlayerModel>? OnInviteSended;

    public abstract void DeclineInvite(T inviteModel);

    public virtual void SendInvite(SquadPlayerModel player) => OnInviteSended?.Invoke(player);

    public virtual void AcceptInvite(T inviteModel) => OnInviteAccepted?.Invoke(inviteModel);

    public virtual void OnRecieveInvite(T inviteModel) => OnInvitedToSquad?.Invoke(inviteModel);

    /// <summary>
    /// Ignoring a player twice adds a second entry, and the later expiry decides.
    /// </summary>
    public virtual void IgnorePlayerInvites(SquadPlayerModel player, float timeInSecond) =>
        ignoredInvites.Add(new(player, unixTime() + (double)timeInSecond));

    public virtual bool IsInviteFromPlayerIgnored(SquadPlayerModel player)
    {
        // The bound is inclusive: ignored at 1000 for 60 seconds, a player is heard again at 1060.
        ignoredInvites.RemoveAll(entry => entry.unignoreTime <= unixTime());
        return ignoredInvites.Exists(entry => entry.player.ID == player.ID);
    }

    readonly record struct IgnoredInvite(SquadPlayerModel player, double unignoreTime);
}
