/*
 * Posts new levels and achievements to the player's VK wall with pictures listed in GameData, and
 * uploads a picture for the wall on request. UploadImage asks VK for an upload address, has the
 * backend send the picture there and then asks VK to save it, waiting for each answer in turn. A
 * step that yields nothing skips the rest, and the end calls either OnSuccess or OnFail.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Scores;

namespace Jorvat.Game.SocialNetworks;

public sealed partial class VKManager
{
    public override void PostNewLevelToWall()
    {
        // Levels count from 1 and the pictures from 0, so level 1 takes entry 0. A level past the
        // end of the list finds no picture and is only logged.
        if (GameData.vkImagesLevels.ElementAtOrDefault(ProfileInfo.Level - 1) is { } picture)
            WebTools.Call("PostToWall", $"{ProfileInfo.Level}", picture);
        else
            Log.Warning($"Not posted to VK, for want of a picture: level {ProfileInfo.Level}");
    }

    public override void PostAchievement(AchievementsIds.Id achievement, string text)
    {
        LeaveFullScreen();
        if (GameData.vkImagesAchievements.GetValueOrDefault($"{achievement}") is { } picture)
            WebTools.Call("PostAchievementToWall", picture, $"{text} {VKSettings.Site}/app{API_id}");
        else
            Log.Warning($"Not posted to VK, for want of a picture: {achievement}");
    }

    /// <summary>Screenshots are not posted from VK's page.</summary>
    public override void Post(string text, Texture picture, Action<bool>? callback) => callback?.Invoke(false);

    /// <summary>Saves a picture for the wall, and passes VK's description of it in JSON.</summary>
    public IEnumerator UploadImage(Texture img, Action<string> OnSuccess, Action<string> OnFail)
    {
        var (uploadUrl, photoJson) = ("", "");
        JsonPrefs? uploadResponse = null;
        yield return GetUploadUrl(address => uploadUrl = address);
        if (uploadUrl != "")
            yield return Upload(uploadUrl, img, answer => uploadResponse = answer);
        // A failed upload leaves null and a refused picture may leave "photo" empty; neither is
        // sent on to be saved. The answer to the saving counts only if it has a "response" member,
        // otherwise photoJson stays empty and OnFail follows.
        if (uploadResponse?.ValueString("photo") is { Length: > 0 })
            yield return CommitUpload(
                uploadResponse,
                saved => photoJson = saved.Contains("response") ? $"{saved}" : ""
            );
        if (photoJson == "")
            OnFail("Error uploading photo");
        else
            OnSuccess(photoJson);
    }

    /// <summary>
    /// Undoes escapes that are left in VK's texts: a\/b becomes a/b. It removes each backslash,
    /// whatever follows it.
    /// </summary>
    static string WithoutBackslashes(string text) => text.Replace("\\", "");

    static IEnumerator Upload(string uploadUrl, Texture img, Action<JsonPrefs?> take)
    {
        Log.Info(Secrets.Mask(uploadUrl));
        return Replies.Await<Response>(
            answered => SendPicture("/upload/vk/wall", uploadUrl, img, answered),
            response =>
            {
                // Logged before the errors are looked at, so a failed upload leaves its text in
                // the log as well.
                Log.Info(Secrets.Mask(response.text));
                take(response.HaveErrors ? null : response.Prefs);
            }
        );
    }

    /// <summary>
    /// The access token comes from the page's address, so GetUrlVars must have run before this.
    /// </summary>
    IEnumerator GetUploadUrl(Action<string> take) =>
        VKApiCall(
            "photos.getWallUploadServer",
            JsonOf(("access_token", AccessToken)),
            answer => take(WithoutBackslashes(answer.ValueString("response/upload_url")))
        );

    /// <summary>
    /// server, photo and hash are handed back to VK as the upload returned them, apart from the
    /// backslashes in photo. server is passed as the parsed value, so it keeps its JSON type.
    /// </summary>
    IEnumerator CommitUpload(JsonPrefs uploadResponse, Action<JsonPrefs> take) =>
        VKApiCall(
            "photos.saveWallPhoto",
            JsonOf(
                ("server", uploadResponse.Value("server")),
                ("photo", WithoutBackslashes(uploadResponse.ValueString("photo"))),
                ("hash", uploadResponse.ValueString("hash")),
                ("access_token", AccessToken)
            ),
            take
        );
}
