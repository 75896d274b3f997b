using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hud;

/// <summary>Posts a picture of the screen to the player's social network, one post at a time.</summary>
public sealed class ScreenshotShare(string textKey, Action? attempted = null)
{
    const float SuccessMarkTime = 5;

    public bool IsPosting { get; private set; }

    public void Post(SocialButton button)
    {
        if (IsPosting)
            return;
        IsPosting = true;
        button.Activated = false;
        RoutineHelper.Start(Posting(button));
    }

    IEnumerator Posting(SocialButton button)
    {
        KorvixSplashScreen.SetActiveWaitingIndicator(true, button.SceneObject, Vector3.Zero);
        yield return Wait.EndOfFrame;
        if (SocialSettings.GetSocialService() is { } service)
            service.Post(Localizer.GetText(textKey), MiscTools.GetScreenshot(), posted => Finish(button, posted));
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
