using System.Collections.Concurrent;
using System.Net;

namespace Jorvat.Server.Platoons;

/// <summary>
/// Who is in which squad, and who is invited. Like the relay's rooms, squads live in memory and end with the server.
/// Calls use it inside their transaction, so one at a time; only <see cref="Admits"/> and <see cref="AreMates"/>
/// are for other threads.
/// </summary>
sealed class PlatoonRegister(TimeProvider clock, TimeSpan lifetime, int maxPlayers)
{
    public static readonly TimeSpan InvitationLifetime = TimeSpan.FromMinutes(5);

    static readonly TimeSpan SweepInterval = TimeSpan.FromSeconds(1);

    readonly ConcurrentDictionary<int, Platoon> byPlayer = [];
    readonly Dictionary<int, DateTimeOffset> lastHeard = [];
    readonly InvitationBook invitations = new();
    readonly DateTimeOffset start = clock.GetUtcNow();

    /// <summary>Who has logged in while the server was young.</summary>
    readonly HashSet<int> arrivals = [];
    DateTimeOffset nextSweep;
    long revision;
    int lastId;

    DateTimeOffset Now => clock.GetUtcNow();
    bool IsYoung => Now - start < InvitationLifetime;

    public Platoon? Of(int player) => byPlayer.GetValueOrDefault(player);

    public Platoon? OwnedBy(int player) => Of(player) is { } platoon && platoon.Owner.Id == player ? platoon : null;

    /// <summary>
    /// Also after the squad has ended, so that his game learns it while it may still show the invitation. A game that has
    /// outlived the last server may show one of that server's.
    /// </summary>
    public bool MayShowInvitation(int player) =>
        invitations.To(player).Count > 0 || (IsYoung && !arrivals.Contains(player));

    /// <summary>An invitation to a full squad is hidden, and holds again once somebody leaves.</summary>
    public List<Invitation> InvitationsTo(int player) =>
        invitations
            .To(player)
            .FindAll(invitation =>
                Of(invitation.Captain.Id) is { } platoon && platoon.Id == invitation.PlatoonId && HasRoom(platoon)
            );

    public List<Invitation> InvitationsOf(Platoon platoon) =>
        invitations.Of(platoon.Owner.Id).FindAll(open => open.PlatoonId == platoon.Id && HasRoom(platoon));

    public bool HasRoom(Platoon platoon) => platoon.Members.Length < maxPlayers;

    /// <summary>A squad's room is for its members. Any other room is for everybody.</summary>
    public bool Admits(string userId, string roomName) =>
        !roomName.StartsWith(Platoon.RoomPrefix, StringComparison.Ordinal)
        || (int.TryParse(userId, out var player) && Of(player)?.RoomName == roomName);

    public bool AreMates(string userId, string otherId) =>
        int.TryParse(userId, out var player)
        && int.TryParse(otherId, out var other)
        && Of(player) is { Id: var platoon }
        && Of(other)?.Id == platoon;

    /// <summary>Answers can overtake each other, and this number lets a client tell the older from the newer.</summary>
    public long NextRevision() => revision = Math.Max(revision + 1, Now.ToUnixTimeMilliseconds());

    public void Welcome(int player)
    {
        if (IsYoung)
            arrivals.Add(player);
    }

    /// <summary>Notes that a player is still there, and lets go of those who are not.</summary>
    public void Hear(int player)
    {
        if (Now >= nextSweep)
            Sweep();
        if (lastHeard.ContainsKey(player))
            lastHeard[player] = Now;
    }

    public void Found(PlatoonMember owner) => Enlist(owner, new Platoon(++lastId, []));

    public void Enlist(PlatoonMember member, Platoon platoon)
    {
        Remove(member.Id);
        Withdraw(member.Id, platoon.Id);
        lastHeard[member.Id] = Now;
        Publish(platoon with { Members = platoon.Members.Add(member) });
    }

    /// <summary>Without its owner a squad ends.</summary>
    public void Remove(int player)
    {
        if (!byPlayer.TryRemove(player, out var platoon))
            return;
        lastHeard.Remove(player);
        if (platoon.Owner.Id != player)
        {
            Publish(platoon with { Members = platoon.Members.RemoveAll(member => member.Id == player) });
            return;
        }

        foreach (var member in platoon.Members)
        {
            byPlayer.TryRemove(member.Id, out _);
            lastHeard.Remove(member.Id);
        }
    }

    public void Invite(int guest, Platoon platoon, IPAddress home)
    {
        Withdraw(guest, platoon.Id);
        invitations.Add(new(platoon.Id, platoon.Owner, home, guest, Now));
    }

    public void Withdraw(int guest, params int[] platoonIds) =>
        invitations.To(guest).FindAll(open => platoonIds.Contains(open.PlatoonId)).ForEach(invitations.Remove);

    void Publish(Platoon platoon)
    {
        foreach (var member in platoon.Members)
            byPlayer[member.Id] = platoon;
    }

    void Sweep()
    {
        var now = Now;
        nextSweep = now + SweepInterval;
        invitations.RemoveMadeBefore(now - InvitationLifetime);
        foreach (var (player, _) in lastHeard.Where(heard => now - heard.Value > lifetime).ToList())
            Remove(player);
    }
}
