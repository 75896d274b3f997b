using Jorvat.Server.Friends;
using Jorvat.Server.Players;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Calls;

/// <summary>Asking, answering and ending friendships. Each call answers with the whole list, and may be repeated.</summary>
static class FriendCalls
{
    /// <summary>Of friends and open requests; the chat shows no more rows than this.</summary>
    const int LongestList = 100;

    /// <summary>For who only accepts. Every call about friends reads them all, while everybody else waits.</summary>
    const int MostFriends = 500;

    /// <summary>Those that were accepted or taken back do not count.</summary>
    const int MostRequestsInDay = 20;

    /// <summary>The player's list with his own record and with those who have not answered him yet, the highest score first.</summary>
    public static void List(Call call)
    {
        var statuses = call.Database.FriendsListOf(call.Player.Id);
        foreach (var friend in SocialCalls.ConfirmedFriends(call))
            statuses[friend] = FriendStatus.Accepted;
        statuses[call.Player.Id] = FriendStatus.Accepted;
        var players = call.Database.FactsOf(statuses.Keys).Values;
        var records = PlayerRecords.Of(call, players);
        call.Answer["stats"] = players
            .OrderByDescending(player => player.Experience)
            .Select(
                (player, index) =>
                    new Dictionary<string, object?>(records[player.Id])
                    {
                        ["status"] = (int)statuses[player.Id],
                        ["place"] = index + 1,
                        ["countryCode"] = player.ShownCountry,
                    }
            )
            .ToList();
    }

    public static void Add(Call call)
    {
        var (player, other) = Pair(call);
        var theirs = call.Database.StatusOf(other, player);
        Refusal.Unless(theirs != FriendStatus.Blocked);
        if (theirs is FriendStatus.Pending or FriendStatus.Accepted)
            Befriend(call, player, other);
        else if (call.Database.StatusOf(player, other) != FriendStatus.Pending)
            Ask(call, player, other);
        List(call);
    }

    public static void Accept(Call call)
    {
        var (player, asker) = Pair(call);
        Refusal.Unless(call.Database.StatusOf(asker, player) is FriendStatus.Pending or FriendStatus.Accepted);
        Befriend(call, player, asker);
        List(call);
    }

    public static void Decline(Call call)
    {
        var (player, asker) = Pair(call);
        if (call.Database.StatusOf(asker, player) == FriendStatus.Pending)
        {
            call.Database.SetStatus(asker, player, FriendStatus.Declined, call.Now);
            call.Database.ForgetRefusals(asker, call.Now);
        }
        List(call);
    }

    /// <summary>Nobody wipes out a refusal that he has got, and with it the wait before he may ask again.</summary>
    public static void Remove(Call call)
    {
        var (player, other) = Pair(call);
        if (call.Database.StatusOf(player, other) != FriendStatus.Declined)
            call.Database.Separate(player, other);
        List(call);
    }

    /// <summary>The caller's friends, with those of his social network.</summary>
    public static List<int> FriendsOfCaller(Call call) =>
        [.. call.Database.FriendsOf(call.Player.Id).Union(SocialCalls.ConfirmedFriends(call))];

    /// <summary>The same, and those who have not answered the caller's request yet.</summary>
    public static (List<int> Friends, List<int> Asked) FriendsAndAskedOfCaller(Call call)
    {
        var listed = call.Database.FriendsListOf(call.Player.Id).ToLookup(entry => entry.Value, entry => entry.Key);
        List<int> friends = [.. listed[FriendStatus.Accepted].Union(SocialCalls.ConfirmedFriends(call))];
        return (friends, [.. listed[FriendStatus.Pending].Except(friends)]);
    }

    /// <summary>The player whom the call names. He must exist and not be the caller.</summary>
    public static int OtherPlayer(Call call)
    {
        var other = call.Form.Id("playerId");
        Refusal.Unless(other != call.Player.Id && call.Database.FindFacts(other) != null);
        return other;
    }

    static (int Player, int Other) Pair(Call call) => (call.Player.Id, OtherPlayer(call));

    /// <summary>Whoever was turned down waits a day before he asks that player again.</summary>
    static void Ask(Call call, int player, int other)
    {
        var recent = call.Database.AskedInVainLately(player, call.Now);
        Refusal.Unless(!recent.Contains(other) && recent.Count < MostRequestsInDay);
        Refusal.Unless(call.Database.FriendsListOf(player).Count < LongestList);
        call.Database.SetStatus(player, other, FriendStatus.Pending, call.Now);
    }

    static void Befriend(Call call, int player, int other)
    {
        Refusal.Unless(call.Database.FriendsOf(player).Count(friend => friend != other) < MostFriends);
        call.Database.SetStatus(player, other, FriendStatus.Accepted, call.Now);
        call.Database.SetStatus(other, player, FriendStatus.Accepted, call.Now);
    }
}
