using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hud;

/// <summary>Posts a picture of the screen to the player's social network, one post at a time.</summary>
public sealed class ScreenshotShare(Action? attempted = null)
{
    const float SuccessMarkTime = 5;

    public bool IsPosting { get; private set; }

    public void Post(SocialButton button, string text)
    {
        if (IsPosting)
            return;
        IsPosting = true;
        button.Activated = false;
        RoutineHelper.Start(Posting(button, text));
    }

    IEnumerator Posting(SocialButton button, string text)
    {
        KorvixSplashScreen.SetActiveWaitingIndicator(true, button.SceneObject, Vector3.Zero);
        yield return Wait.EndOfFrame;
        // The service that stands in while nobody is logged in would never answer.
        if (SocialSettings.IsLoggedIn)
            SocialSettings.GetSocialService().Post(text, MiscTools.GetScreenshot(), posted => Finish(button, posted));
        else
            Finish(button, posted: false);
    }

    void Finish(SocialButton button, bool posted)
    {
        attempted?.Invoke();
        IsPosting = false;
        KorvixSplashScreen.SetActiveWaitingIndicator(false);
        if (posted && button)
            button.ActivateSuccessForTime(SuccessMarkTime, () => button.Activated = true);
        else
            button.Activated = true;
    }
}
