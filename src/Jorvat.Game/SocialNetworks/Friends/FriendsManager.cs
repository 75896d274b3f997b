using Jorvat.Game.Backend;
using Jorvat.Game.Chat;
using Jorvat.Game.Data;
using Jorvat.Game.Scores;

namespace Jorvat.Game.SocialNetworks;

/// <summary>Keeps the friends table as the backend reports it. The table outlives the hangar, for battles ask it too.</summary>
public sealed partial class FriendsManager : Component
{
    /// <summary>What has been asked and not answered. Another press of the same button asks nothing.</summary>
    static readonly HashSet<string> underWay = [];
    static bool friendsUpdateInProgress;

    public static FriendsManager? Instance => Sole<FriendsManager>.Instance;

    /// <summary>By player id, the own one included. Each answer replaces it whole.</summary>
    public static IReadOnlyDictionary<int, ScoresFriend> Friends { get; private set; } =
        new Dictionary<int, ScoresFriend>();

    /// <summary>The entries of the last answer, in its order.</summary>
    public static List<Dictionary<string, object?>>? FriendsScoresData { get; private set; }

    /// <summary>Friends on the social network who play the game.</summary>
    public static List<string> socialFriendsUids { get; private set; } = [];

    static ScoresPage? Page => ScoresController.Instance?.friendsScores is var page && page ? page : null;

    public static bool CheckIfAlreadyFriends(int playerId) =>
        Friends.GetValueOrDefault(playerId)?.Status == FriendStatus.STATUS_ACCEPTED;

    public static bool IsSocialFriend(Player player) =>
        player.Social is { } identity && socialFriendsUids.Contains(identity.Uid);

    /// <summary>Also shows or hides the menu's items for befriending and for writing, as suits that player.</summary>
    public static bool IsAlreadyFriends(Player player, PlayerContextMenu contextMenu)
    {
        var isOffered =
            !player.IsBot
            && !IsSocialFriend(player)
            && player.Id != ProfileInfo.profileId
            && !ChatMenuBehaviour.IsBlacklisted(player.Id);
        contextMenu.SetMenuItem(PlayerContextMenu.FriendItem, isOffered);
        contextMenu.SetMenuItem(PlayerContextMenu.MessageItem, isOffered && !PlayerContextMenu.IsOverFriendsChat);
        return CheckIfAlreadyFriends(player.Id);
    }

    public static void UpdateFriends() => ForceUpdateFriends();

    public static void ForceUpdateFriends() =>
        Send(Manager.Instance.CreateQuery("/statistics/friends"), null, _ => Log.Warning("Friends update failed"));

    public static void OnSocialLogin() => GetSocialFriends();

    public static void GetSocialFriends()
    {
        NoteSocialFriends();
        ForceUpdateFriends();
    }

    /// <summary>For every log-in and log-out, also those that no hangar is there to hear of.</summary>
    public static void NoteSocialFriends() =>
        socialFriendsUids = SocialSettings.GetSocialService().GetFriendsAppUsersIds();

    public static void AddSocialFriendsToRequest(Request request)
    {
        var social = SocialSettings.Platform.ToString().ToLowerInvariant();
        if (socialFriendsUids.Count > 0)
            request.Form.Add("friends", Json.Write(socialFriendsUids)).Add("social", social);
    }

    /// <summary>Applies an answer, after those that came before it.</summary>
    public static IEnumerator FriendsUpdated(Response answer)
    {
        while (friendsUpdateInProgress)
            yield return null;
        if (ReadEntries(answer.Prefs) is not { } entries)
            yield break;

        Dictionary<int, ScoresFriend> table = [];
        foreach (var entry in entries)
        {
            ScoresFriend friend = new(new JsonPrefs(entry));
            table[friend.Id] = friend;
        }
        Friends = table;
        FriendsScoresData = entries;
        if (Page is not { } page)
            yield break;

        friendsUpdateInProgress = true;
        try
        {
            yield return Fill(page, entries);
        }
        finally
        {
            friendsUpdateInProgress = false;
        }
    }

    protected override void OnCreated()
    {
        Sole<FriendsManager>.Instance = this;
        Friends = new Dictionary<int, ScoresFriend>();
        this.Listen(EventId.AfterFacebookMainInfoLoaded, GetSocialFriends);
    }

    protected override void OnStarted() => SocialSettings.Instance?.LoginSucceed += OnSocialLogin;

    protected override void OnDestroyed() => SocialSettings.Instance?.LoginSucceed -= OnSocialLogin;

    /// <summary>Every call about friends is answered with the whole table.</summary>
    static void Send(Request request, Action? succeeded, Request.WWWResultCallback failed)
    {
        var question = $"{request.Url} {request.Form.Body}";
        if (!underWay.Add(question) && !request.IsQuery)
            return;
        AddSocialFriendsToRequest(request);
        Manager.StartAsyncRequest(
            request,
            answer =>
            {
                underWay.Remove(question);
                RoutineHelper.Start(FriendsUpdated(answer));
                succeeded?.Invoke();
            },
            answer =>
            {
                underWay.Remove(question);
                if (answer.IsOwn)
                    failed(answer);
            }
        );
    }

    static List<Dictionary<string, object?>>? ReadEntries(JsonPrefs answer)
    {
        if (!answer.Contains("status") || !answer.Contains("stats"))
            return null;
        var status = answer.ValueInt("status");
        if (status == 0)
            Log.Error("Failed to update friends list or no friends");
        return status == 1 ? [.. answer.ValueObjectList("stats").OfType<Dictionary<string, object?>>()] : null;
    }

    /// <summary>One row a frame, so that a long list causes no stutter.</summary>
    static IEnumerator Fill(ScoresPage page, List<Dictionary<string, object?>> entries)
    {
        page.Clear();
        foreach (var entry in entries)
        {
            page.AddItemOrWarn(entry);
            yield return null;
            if (!page)
                yield break;
        }
        page.Reposition();
        Dispatcher.Send(EventId.FriendsScoresHighlightedItemsReady);
    }
}
