namespace Jorvat.Server.Friends;

/// <summary>How one player stands towards another, in the numbers that the client knows.</summary>
enum FriendStatus
{
    /// <summary>He has asked, and waits for the answer.</summary>
    Pending,
    Accepted,

    /// <summary>He has asked, and was turned down.</summary>
    Declined,

    /// <summary>He has put the other on his blacklist.</summary>
    Blocked,
}
