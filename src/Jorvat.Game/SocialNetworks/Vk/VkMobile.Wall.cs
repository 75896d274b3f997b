/*
 * Publishes to the player's wall in two ways. A fresh picture is first uploaded and then attached
 * to a post, with the outcome told to the callback, while level and achievement posts use photos
 * whose ids are already in the game data and report nothing back.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Scores;
using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

public sealed partial class VkMobile
{
    public override void Post(string text, Texture picture, Action<bool>? callback) =>
        PostToWall(text, picture, callback);

    public void PostToWall(string text, Texture? picture, Action<bool>? callback)
    {
        var upload = new VKLoadImageToWall { Image = picture, AlbumID = VK.Me?.ID ?? 0 };
        upload.OnFailed += Fail;
        upload.OnSuccess += photo =>
        {
            var post = new VKRequestWallPost { Message = text };
            post.AddPhoto(photo.OwnerID, photo.ID);
            post.AddURL($"{VKSettings.Site}/app{VKSettings.AppID}");
            post.OnSuccess += _ => callback?.Invoke(true);
            post.OnFailed += failure => Fail($"Wall.post failed. {failure}");
            // The log-in is tested again because it may have ended during the upload. In that case
            // the callback gets false without the network notice.
            if (IsLoggedIn)
                post.Execute();
            else
                callback?.Invoke(false);
        };
        upload.Execute();

        void Fail(string failure)
        {
            // Masked because the text may hold a server's raw answer, as it does when the upload
            // is refused.
            Log.Error(Secrets.Mask(failure));
            NetworkTrouble.Tell();
            callback?.Invoke(false);
        }
    }

    public override void PostNewLevelToWall() =>
        PostSavedPhoto(
            Localizer.GetText("textNewLevel", ProfileInfo.Level),
            GameData.vkImagesLevels.ElementAtOrDefault(ProfileInfo.Level - 1)
        );

    public override void PostAchievement(AchievementsIds.Id achievement, string text) =>
        PostSavedPhoto(text, GameData.vkImagesAchievements.GetValueOrDefault($"{achievement}"));

    void PostSavedPhoto(string text, object? photo)
    {
        if (photo is null || !IsLoggedIn)
        {
            Log.Warning($"Not posted to VK, for want of a {(photo is null ? "picture" : "log-in")}: {text}");
            return;
        }
        var post = new VKRequestWallPost { Message = text };
        post.AddPhoto(JsonValues.Text(photo));
        post.Execute();
    }
}
