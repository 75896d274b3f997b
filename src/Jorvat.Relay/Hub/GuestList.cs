namespace Jorvat.Relay.Hub;

/// <summary>
/// Who is connected, and who has to make way for whom. Strangers, who have not signed in yet, are counted apart,
/// so that no number of them takes a player's place.
/// </summary>
sealed class GuestList(HubSettings settings)
{
    // Each with the oldest first.
    readonly List<HubGuest> strangers = [];
    readonly List<HubGuest> members = [];
    readonly HashSet<HubGuest> everybody = [];

    public bool IsEmpty => everybody.Count == 0;
    public HubGuest? OldestStranger => strangers.FirstOrDefault();

    public bool Contains(HubGuest guest) => everybody.Contains(guest);

    public void AddStranger(HubGuest guest)
    {
        everybody.Add(guest);
        strangers.Add(guest);
    }

    /// <summary>False when the relay, or the share of the guest's address, is full.</summary>
    public bool TryMakeMember(HubGuest guest)
    {
        if (members.Count >= settings.MaxClients || members.Count(guest.SharesOrigin) >= settings.MaxClientsPerAddress)
            return false;
        strangers.Remove(guest);
        members.Add(guest);
        return true;
    }

    public bool Remove(HubGuest guest) => everybody.Remove(guest) && (strangers.Remove(guest) || members.Remove(guest));

    public HubGuest? StrangerDisplacedBy(HubGuest newcomer) =>
        OldestIfFull(strangers.Where(newcomer.SharesOrigin), settings.MaxStrangersPerAddress)
        ?? OldestIfFull(strangers, settings.MaxStrangers);

    public HubGuest? MemberDisplacedBy(string userId) =>
        OldestIfFull(members.Where(member => member.UserId == userId), settings.MaxConnectionsPerUser);

    static HubGuest? OldestIfFull(IEnumerable<HubGuest> guests, int most) =>
        guests.Count() >= most ? guests.First() : null;
}
