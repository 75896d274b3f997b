/*
 * Opens the SDK's invitation and share dialogs and acts on their results. InviteFriend and Post
 * both need an initialized SDK, and without a log-in they start one instead, so the player has to
 * repeat the action afterwards. A post runs in steps: UploadAndShare sends the picture to the game
 * server, gets a URL back and passes it to FeedShare, whose result arrives in OnShared. The
 * waiting indicator is switched on in Post, and off in OnShared or after a failed upload.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Backend;
using Jorvat.Game.Platform;
using Jorvat.Game.Scores;
using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

// Invitations and posts, which the player confirms in the network's own dialogs.
public sealed partial class Facebook
{
    public override void InviteFriend()
    {
        if (IsLoggedIn && IsInitialized)
            Sdk.AppRequest(Localizer.GetText("textVkInvitation"), OnInvited);
        else if (IsInitialized)
            OnFacebookButtonClicked();
    }

    /// <summary>Answers false at once, for it waits neither for the upload nor for the dialog. The text is not used.</summary>
    public override void Post(string text, Texture picture, Action<bool>? callback)
    {
        if (IsLoggedIn && IsInitialized)
        {
            KorvixSplashScreen.SetActiveWaitingIndicator(true);
            StartRoutine(UploadAndShare(picture));
        }
        else if (IsInitialized)
            OnFacebookButtonClicked();
        callback?.Invoke(false);
    }

    public override void PostNewLevelToWall() { }

    public override void PostAchievement(AchievementsIds.Id achievement, string text) { }

    static void OnInvited(FacebookResult result)
    {
        // The reward is claimed only if the answer's "to" value names somebody, as a non-empty
        // string or a non-empty collection. A missing key or an empty value is just logged.
        if (result.Error is not null)
            Log.Warning($"Error while friends invite: {result.Error}");
        else if (!result.Values.TryGetValue("to", out var invited))
            Log.Info("Key 'to' not found in answer");
        else if (invited is string { Length: > 0 } or ICollection { Count: > 0 })
            InvitationReward.Claim(
                AnalyticsEnums.Action.GotViaFacebookInvitation,
                _ => Log.Info(InvitationReward.LogLine)
            );
        else
            Log.Info("No one friend invited, cancel");
    }

    static IEnumerator UploadAndShare(Texture picture)
    {
        var form = new MultipartForm()
            .Add("token", Manager.SessionToken)
            .AddFile("image", "image.jpg", "image/jpeg", picture.ToJpeg());
        using var upload = EngineWebRequestWrapper.PostRequest($"{Manager.CurrentServer}/upload/fb", form);
        yield return upload.Send();

        var answer = Json.ParseObject(upload.Text);
        if (upload.Error is null && answer?.GetValueOrDefault("url") is string { Length: > 0 } url)
        {
            Log.Info("Скриншот загружен");
            // The indicator stays on here, since OnShared hides it once the dialog has given its
            // result.
            Sdk.FeedShare(url, OnShared);
            yield break;
        }
        // The first matching cause is logged: a failed request, an empty body, unreadable JSON,
        // then a reply without a usable url.
        Log.Error(
            upload.Error is not null ? $"Facebook.Post: screenshot upload to server failed: {upload.Error}"
            : upload.Text == "" ? "Facebook.Post: server reply is empty"
            : answer is null ? "Facebook.Post: can't deserialize server reply"
            : "Facebook.Post: server returned incorrect URL"
        );
        KorvixSplashScreen.SetActiveWaitingIndicator(false);
        NetworkTrouble.Tell();
    }

    static void OnShared(FacebookResult result)
    {
        if (result.Cancelled || result.Error is not null)
            Log.Error($"FB.FeedShare Error: {result.Error}");
        else
            Log.Info(result.PostId is { Length: > 0 } id ? $"FB.FeedShare postId: {id}" : "FB.FeedShare: success!");
        KorvixSplashScreen.SetActiveWaitingIndicator(false);
    }
}
