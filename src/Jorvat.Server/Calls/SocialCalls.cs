using Jorvat.Server.Players;
using Jorvat.Server.Practice;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Calls;

/// <summary>Accounts on social networks. Uids are public, so a claim counts only where the practice network confirms it.</summary>
static class SocialCalls
{
    static readonly string[] Actions = ["bookmarked", "joined", "shared", "invited", "activated"];

    /// <summary>The game's session is all the proof that the practice network asks for.</summary>
    public static void PracticeLogIn(Call call)
    {
        Refusal.Unless(call.Backend.Settings.PracticeNetworks);
        var network = Network.InFolder(call.Form["network"]) ?? throw new Refusal();
        var user = call.Database.IssuePracticeUser(network, call.Player.Id);
        call.Answer["uid"] = user.Uid;
        call.Answer["access_token"] = call.Database.OpenPracticeLogin(user.Uid);
    }

    /// <summary>Links the accounts that a save names. The first link ever is rewarded.</summary>
    public static void Link(Call call)
    {
        var player = call.Player;
        foreach (var (network, user) in ConfirmedClaims(call))
        {
            if (!call.Database.LinkNetworkAccount(network, $"{user.Uid}", player.Id) || player.IsSocialActivated)
                continue;
            if (call.Tuning.Options.GameData.SocialActivationReward is { } reward)
                player.Earn(reward);
            player.IsSocialActivated = player.ClientCopyIsStale = true;
        }
    }

    /// <summary>Every action is noted. The bonus is paid once, to a member of the game's group.</summary>
    public static void ReportActivity(Call call)
    {
        var player = call.Player;
        var action = call.Form["action"];
        Refusal.Unless(Actions.Contains(action));
        player.SocialActivity.Add(action);
        if (
            call.Tuning.Options.GameData.BonusForSocialActivity is { Enabled: true } bonus
            && !player.SocialBonusTaken
            && ConfirmedClaims(call)
                .Any(claim => call.Database.IsPracticeMember(claim.User.Uid, claim.Network.GameGroup))
        )
        {
            player.Earn(bonus.Price);
            player.SocialBonusTaken = true;
        }
        call.Report(ProfileParts.Money);
    }

    /// <summary>The players among the claimed "friends" who are the caller's friends on the network "social".</summary>
    public static IEnumerable<int> ConfirmedFriends(Call call) =>
        from claim in ConfirmedClaims(call)
        where claim.Network.Name == call.Form["social"]
        from friend in call.Database.PracticeFriendsOf(claim.Network, claim.User.Uid)
        where call.Form["friends"].Contains($"\"{friend.Uid}\"")
        where !call.Database.HasBlocked(friend.Player, call.Player.Id)
        where !call.Database.HasBlocked(call.Player.Id, friend.Player)
        select friend.Player;

    static IEnumerable<(Network Network, PracticeUser User)> ConfirmedClaims(Call call) =>
        from network in Network.All
        where call.Backend.Settings.PracticeNetworks && call.Form[network.Name] != ""
        let user = call.Database.PracticeUserOf(network, call.Player.Id)
        where call.Form[network.Name] == $"{user?.Uid}"
        select (network, user);
}
