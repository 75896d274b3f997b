namespace Jorvat.Server.Practice;

/// <summary>Somebody on the practice network: a player, or one of the friends who are there to be invited.</summary>
sealed record PracticeUser(int Uid, string FirstName, string LastName, int Player = 0)
{
    /// <summary>The uids below it are never issued to players.</summary>
    public const int FirstUid = 1001;

    public static readonly PracticeUser[] Invitable =
    [
        .. Enumerable.Range(1, 3).Select(number => new PracticeUser(number, "Practice", $"friend {number}")),
    ];

    public string FullName => $"{FirstName} {LastName}";

    public static PracticeUser OfPlayer(int uid, int player, string nickName) =>
        new(uid, nickName, "(practice)", player);
}
