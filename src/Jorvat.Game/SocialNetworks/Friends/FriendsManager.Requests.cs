using Jorvat.Game.Backend;
using Jorvat.Game.Chat;
using Jorvat.Game.Data;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

// Asking for, answering and ending a friendship.
public sealed partial class FriendsManager
{
    public const string REQUEST_KEY = "RequestFromID";

    /// <summary>Seconds that a translation may promise for a request to arrive. No timer uses it.</summary>
    const int friendsUpdateInterval = 10;
    const float FakeFailureChance = 0.1f;
    const string FailedKey = "lblRequestToAddAsFriendFailed";

    /// <summary>The settings key under which the chat notes the newest message seen from a friend.</summary>
    public static string ChatKey(int playerId, string nickName) => $"ChatWith{playerId}({nickName})";

    /// <summary>Asks the player to be a friend, or accepts if he has asked first. A box tells how it went.</summary>
    public static void AddToFriends(
        Player player,
        Action? successCallback = null,
        Action? failCallback = null,
        bool showCursor = false
    )
    {
        if (player.Id == ProfileInfo.profileId)
            return;
        if (ChatController.CheckRequest(player.Id))
            Send(RequestAbout(player.Id, "/player/acceptFriend"), OnAccepted, OnNotAccepted);
        else
            Ask();

        void Ask() => Send(RequestAbout(player.Id, "/player/addFriend"), OnSent, Fail);

        void OnAccepted()
        {
            ForgetRequest(player.Id);
            Succeed(AcceptedText(player.NickName));
        }

        // Whoever has withdrawn his request meanwhile can still be asked.
        void OnNotAccepted(Response answer)
        {
            if (answer.IsUnanswered)
                Fail(answer);
            else
                Ask();
        }

        // Two who ask each other, as from one table of results, are friends at once.
        void OnSent()
        {
            ChatMenuBehaviour.OnAsked(player.Id);
            Succeed(CheckIfAlreadyFriends(player.Id) ? AcceptedText(player.NickName) : SentText(player.NickName));
        }

        void Succeed(string text)
        {
            successCallback?.Invoke();
            Tell(text, showCursor);
        }

        void Fail(Response answer)
        {
            Tell(Localizer.GetText(FailedKey), showCursor);
            failCallback?.Invoke();
        }
    }

    /// <summary>For a bot: it looks like a request, and reaches nobody.</summary>
    public static void AddToFriendsFake(string nickName, Action? successCallback, Action? failCallback) =>
        RoutineHelper.Start(ImitateRequest(nickName, successCallback, failCallback));

    public static void AcceptFriendshipRequest(
        int playerId,
        Action? successCallback = null,
        Action? failCallback = null
    ) =>
        Send(
            RequestAbout(playerId, "/player/acceptFriend"),
            successCallback + (() => ForgetRequest(playerId)),
            Logging("Can't accept request to add as friend. Error: ", failCallback)
        );

    public static void DeclineFriendshipRequest(
        int playerId,
        Action? successCallback = null,
        Action? failCallback = null
    ) =>
        Send(
            RequestAbout(playerId, "/player/declineFriend"),
            successCallback,
            Logging("Can't reject request to add as friend. Error: ", failCallback)
        );

    /// <summary>Also takes back a request that is not answered yet.</summary>
    public static void RemoveFromFriends(int playerId, Action? successCallback = null)
    {
        var friend = Friends.GetValueOrDefault(playerId);
        Send(
            RequestAbout(playerId, "/player/removeFriend"),
            () =>
            {
                if (friend is not null)
                    SettingsStore.Delete(ChatKey(playerId, friend.NickName));
                successCallback?.Invoke();
            },
            _ => Tell(Localizer.GetText("lblRemoveFriendFailed"), showCursor: false)
        );
    }

    public static void ShowCursor() => Dispatcher.Send(EventId.ShowCursor, true);

    static string SentText(string nickName) =>
        Localizer.GetText(
            "ChatSentRequestToAddAsFriend",
            ColourCodes.Escape(nickName),
            Clock.GetTimerString(friendsUpdateInterval, trimmedResult: true)
        );

    static string AcceptedText(string nickName) =>
        Localizer.GetText("ChatAcceptedRequestToAddAsFriend", ColourCodes.Escape(nickName));

    static Request RequestAbout(int playerId, string path)
    {
        var request = Manager.Instance.CreateRequest(path);
        request.Form.Add("playerId", playerId);
        return request;
    }

    static void ForgetRequest(int playerId) => SettingsStore.Delete(REQUEST_KEY + playerId);

    static Request.WWWResultCallback Logging(string complaint, Action? failCallback) =>
        answer =>
        {
            Log.Error(complaint + answer.error);
            failCallback?.Invoke();
        };

    static IEnumerator ImitateRequest(string nickName, Action? successCallback, Action? failCallback)
    {
        yield return Wait.Seconds(Rng.Range(0.5f, 1));
        var fails = Rng.Value < FakeFailureChance;
        (fails ? failCallback : successCallback)?.Invoke();
        Tell(fails ? Localizer.GetText(FailedKey) : SentText(nickName), showCursor: true);
    }

    /// <summary>An answer that arrives between two scenes finds no box.</summary>
    static void Tell(string text, bool showCursor)
    {
        if (MessageBox.Instance != null)
            MessageBox.Show(showCursor ? new(MessageBox.Type.Info, text, ShowCursor) : new(MessageBox.Type.Info, text));
    }
}
