/*
 * Opens OK's invitation and publishing dialogs, each under a canvas that its outcome destroys.
 * Post and the level and achievement posts meet in Publish, which hands the media to the SDK and
 * passes on whether the player posted. Post and InviteFriend depend on the access permission that
 * Init has loaded at log-in, while ShowShareDialog goes ahead without asking for it.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Scores;
using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

// Invitations and posts, which the player confirms in the network's own dialogs.
public sealed partial class OkMobile
{
    /// <summary>The template that keeps all presses from the game until a dialog has ended.</summary>
    public const string CanvasPath = "Common/OkCanvas";

    public override void InviteFriend()
    {
        if (!hasValuableAccessPermission)
            return;
        var canvas = CreateCanvas();
        sdk.OpenInviteDialog(canvas.Destroy, canvas.Destroy, Localizer.GetText("textVkInvitation"));
    }

    public override void Post(string text, Texture picture, Action<bool>? callback)
    {
        // Without the permission no dialog opens, and the callback hears false before Post
        // returns.
        if (hasValuableAccessPermission)
            Publish([new OkMedia.Text(text), new OkMedia.Photo(picture)], callback);
        else
            callback?.Invoke(false);
    }

    public override void PostNewLevelToWall() =>
        ShowShareDialog(Localizer.GetText("textNewLevel", ProfileInfo.Level), $"level/{ProfileInfo.Level}");

    public override void PostAchievement(AchievementsIds.Id achievement, string text) =>
        ShowShareDialog(text, $"achievements/{achievement}");

    static SceneObject CreateCanvas() => Resources.Instantiate(CanvasPath);

    /// <summary>
    /// The mark completes the picture's address: at level 7 it is "level/7", and "level/7.png" is
    /// appended to the base address as it stands, so the base has to end with a slash.
    /// </summary>
    void ShowShareDialog(string text, string pictureMark)
    {
        OkMedia.AppLink link = new(
            text,
            $"{OdnoklassnikiSettings.BaseUrlForPostImages}{pictureMark}.png",
            pictureMark,
            App.ProductName,
            $"{sdk.Site}/game/{sdk.AppId}",
            ActionMark: " "
        );
        Log.Guard(() => Publish([new OkMedia.Text(text), link], null));
    }

    void Publish(OkMedia[] media, Action<bool>? callback)
    {
        var canvas = CreateCanvas();
        sdk.OpenPublishDialog(() => End(isPosted: true), () => End(isPosted: false), media);

        void End(bool isPosted)
        {
            // The canvas goes first, so that a callback that throws cannot leave it lying over the
            // game.
            canvas.Destroy();
            callback?.Invoke(isPosted);
        }
    }
}
