/*
 * Posts levels, achievements and screenshots to My World by calling functions of its page. A
 * screenshot passes through several answers: SendPicture hands it to the backend, CopyToAlbum has
 * the network copy it from the url that the backend returned, and PostToStream opens the post with
 * the address of that copy. Each step is started by the answer to the one before, so the text and
 * the callbacks travel along as captured variables.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Scores;
using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

public sealed partial class Moimir
{
    const string Album = "_myphoto";

    public override void PostNewLevelToWall() => OpenDialog("MMAPIWrapper.new_level", ProfileInfo.Level);

    public override void PostAchievement(AchievementsIds.Id achievement, string text) =>
        OpenDialog("MMAPIWrapper.achievement_report", $"{achievement}", WithGameLink(text));

    /// <summary>Answers false at once, for it waits neither for the upload nor for the dialogs.</summary>
    public override void Post(string text, Texture picture, Action<bool>? callback)
    {
        KorvixSplashScreen.SetActiveWaitingIndicator(true, null, Vector3.Zero);
        UploadImage(
            picture,
            address =>
            {
                EndWaiting();
                PostToStream(WithGameLink(text), address);
            },
            failure =>
            {
                // The indicator ends on failure as on success, for UploadImage calls one or the
                // other and a branch without this would leave it showing.
                EndWaiting();
                LogToConsole(failure);
            }
        );
        callback?.Invoke(false);
    }

    static void EndWaiting()
    {
        KorvixSplashScreen.SetActiveWaitingIndicator(false);
        LeaveFullScreen();
    }

    static void PostToStream(string text, string pictureAddress) =>
        callbackPool.Listen(
            "mailru.common.stream.post",
            JsonOf(("title", App.ProductName), ("text", text), ("img_url", pictureAddress)),
            "mailru.common.events.streamPublish",
            (news, callback) =>
            {
                // A status of "opened" leaves the listener in place for the event that follows;
                // any other status releases it.
                if (StatusOf(news) != "opened")
                    callbackPool.releasePermanentCallback(callback);
            }
        );

    /// <summary>The picture goes to the backend, from where the network fetches it into the player's album.</summary>
    static void UploadImage(Texture img, Action<string> OnSuccess, Action<string> OnFail) =>
        SendPicture(
            "/upload/screenshot",
            null,
            img,
            response =>
            {
                // An answer without errors may still lack a url, so that is a failure of its own
                // and no copy is requested.
                if (response.HaveErrors)
                    OnFail($"/upload/screenshot failed? result - {response.text}");
                else if (response.Prefs.ValueString("url") is { Length: > 0 } url)
                    CopyToAlbum(url, OnSuccess, OnFail);
                else
                    OnFail("Empty img_url");
            }
        );

    static void CopyToAlbum(string url, Action<string> onSuccess, Action<string> onFail)
    {
        callbackPool.Listen(
            "mailru.common.photos.upload",
            JsonOf(("url", url), ("aid", Album)),
            "mailru.common.events.upload",
            OnUploadEvent
        );

        void OnUploadEvent(object? news, Callback callback)
        {
            var status = StatusOf(news);
            if (status is not ("uploadSuccess" or "closed"))
                return;
            // Released before the outcome is handled, because a permanent callback would also hear
            // the events of the next upload and answer for this one again.
            callbackPool.releasePermanentCallback(callback);
            if (status == "closed")
                onFail("Confirmation dialog closed by user");
            else
                callByCallbackAndParams(
                    "mailru.common.photos.get",
                    OnPhoto,
                    Album,
                    CallbackPool.Read(news).Value("pid")
                );
        }

        void OnPhoto(JsonPrefs photos)
        {
            LogToConsole($"{photos}");
            // The request names a single pid, so the path reads the src of the first photo in the
            // list.
            if (photos.ValueString("0/src") is { Length: > 0 } address)
                onSuccess(address);
            else
                onFail("img_url on mailru server is empty");
        }
    }

    /// <summary>
    /// The link ends in the app_id from app_params, so it is complete only once the page has sent
    /// its parameters. An app_id of 7 gives the endpoint followed by /apps/7.
    /// </summary>
    string WithGameLink(string text) =>
        $"{text} {ClientSettings.Current.Network("mm").Endpoint}/apps/{JsonValues.Text(app_params.GetValueOrDefault("app_id"))}";
}
