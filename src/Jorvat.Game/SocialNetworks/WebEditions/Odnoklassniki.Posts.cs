/*
 * Posts levels, achievements and screenshots to OK through its page. For a screenshot, UploadImage
 * runs as a routine: it asks OK for an upload address, has the backend send the picture there and
 * takes a token from the reply. The post dialog opens with that token, while a failure is only
 * logged. The photo permission is checked alongside, and the upload does not wait for the outcome.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Scores;
using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

public sealed partial class Odnoklassniki
{
    const string PhotoPermission = "PHOTO_CONTENT";

    public override void PostNewLevelToWall() => OpenDialog("OKAPIWrapper.new_level", ProfileInfo.Level);

    public override void PostAchievement(AchievementsIds.Id achievement, string text) =>
        OpenDialog("OKAPIWrapper.achievement_report", $"{achievement}", WithGameLink(text));

    /// <summary>Answers false at once, for the page never tells what became of the post.</summary>
    public override void Post(string text, Texture picture, Action<bool>? callback)
    {
        CheckPermission();
        StartRoutine(UploadImage(picture, PostPhoto, LogToConsole));
        callback?.Invoke(false);

        void PostPhoto(string token) => OpenDialog("OKAPIWrapper.post", WithGameLink(text), token);
    }

    static string WithGameLink(string text) =>
        $"{text} {ClientSettings.Current.Network("ok").Endpoint}/game/{GameData.ClearGameFlags(GameData.CurrentGame)}";

    static void CheckPermission() =>
        CallClient(
            JsonOf(("method", "users.hasAppPermission"), ("ext_perm", PhotoPermission)),
            answer =>
            {
                if (!answer.ValueBool("data"))
                    JSshowPermissions(PhotoPermission);
            }
        );

    static IEnumerator UploadImage(Texture picture, Action<string> onSuccess, Action<string> onFail)
    {
        KorvixSplashScreen.SetActiveWaitingIndicator(true);
        // An empty string marks a step that gave nothing: without an address the upload is
        // skipped, and without a token the routine ends in onFail.
        var (uploadUrl, token) = ("", "");
        yield return Ask(
            JsonOf(("method", "photosV2.getUploadUrl"), ("aid", "other")),
            answer => uploadUrl = answer.ValueString("data/upload_url")
        );
        if (uploadUrl != "")
            yield return Replies.Await<Response>(
                answered => SendPicture("/upload/ok/wall", uploadUrl, picture, answered),
                response => token = response.HaveErrors ? "" : LastToken(response.Prefs)
            );
        // Reached after a failed step too, since such a step leaves an empty string and does not
        // end the routine early.
        KorvixSplashScreen.SetActiveWaitingIndicator(false);
        if (token != "")
            onSuccess(token);
        else
            onFail("Error uploading photo");
    }

    /// <summary>
    /// The "photos" member is an object and not a list, so the last of its values is read:
    /// {"photos":{"a":{"token":"t"}}} gives "t".
    /// </summary>
    static string LastToken(JsonPrefs answer) =>
        new JsonPrefs(answer.ValueObjectDict("photos").Values.LastOrDefault()).ValueString("token");
}
