namespace Jorvat.Server.Platoons;

/// <summary>The open invitations, by guest and by captain, since nearly every call looks for its player's. The oldest come first.</summary>
sealed class InvitationBook
{
    const int MostOfCaptain = 20;

    /// <summary>Anybody can become a captain, and every answer to the guest carries all that he has.</summary>
    const int MostToGuest = 10;

    readonly Dictionary<int, List<Invitation>> byGuest = [];
    readonly Dictionary<int, List<Invitation>> byCaptain = [];

    /// <summary>Also those that have been withdrawn meanwhile.</summary>
    readonly Queue<Invitation> byAge = [];

    public List<Invitation> To(int guest) => byGuest.GetValueOrDefault(guest) ?? [];

    public List<Invitation> Of(int captain) => byCaptain.GetValueOrDefault(captain) ?? [];

    public void Add(Invitation invitation)
    {
        Limit(To(invitation.Guest), MostToGuest - 1);
        Limit(Of(invitation.Captain.Id), MostOfCaptain - 1);
        Enter(byGuest, invitation.Guest, invitation);
        Enter(byCaptain, invitation.Captain.Id, invitation);
        byAge.Enqueue(invitation);
    }

    public void Remove(Invitation invitation)
    {
        Strike(byGuest, invitation.Guest, invitation);
        Strike(byCaptain, invitation.Captain.Id, invitation);
    }

    public void RemoveMadeBefore(DateTimeOffset moment)
    {
        while (byAge.TryPeek(out var oldest) && oldest.Made < moment)
            Remove(byAge.Dequeue());
    }

    /// <summary>New players are free, so a crowd behind one address must not push out the others' invitations.</summary>
    void Limit(List<Invitation> invitations, int most)
    {
        while (invitations.Count > most)
            Remove(invitations.GroupBy(open => open.Home).MaxBy(ofHome => ofHome.Count())!.First());
    }

    static void Enter(Dictionary<int, List<Invitation>> index, int player, Invitation invitation)
    {
        if (!index.TryGetValue(player, out var held))
            index[player] = held = [];
        held.Add(invitation);
    }

    static void Strike(Dictionary<int, List<Invitation>> index, int player, Invitation invitation)
    {
        if (index.TryGetValue(player, out var held) && held.Remove(invitation) && held.Count == 0)
            index.Remove(player);
    }
}
