/*
 * Keeps a share button's logos in step with the log-in state and plays a success mark on it.
 * OnStarted draws the first state and subscribes ChangeLogo to both log-in and log-out, and
 * OnDestroyed undoes that. The success mark is independent of this: a circle fades in, a check is
 * drawn over it, and both are cleared after a delay.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

/// <summary>The button that shares a result. It is there only while a network that takes such posts is logged in.</summary>
public sealed class SocialButton : ActivatedUpDownButton
{
    const float StrokeTime = 1;

    public Sprite? socialNetworkLogo;
    public SceneObject? socialNotLoggedInLogo;
    public required Sprite _successCircle;
    public required Sprite _successCheck;

    /// <summary>Draws the success mark and keeps it for that many seconds. A destroyed button never calls back.</summary>
    public void ActivateSuccessForTime(float time, Action? callback)
    {
        ClearStatus();
        // The strokes run one after the other, one second each, and the delay starts after them: a
        // time of 3 clears the mark about 5 seconds after the call. ClearStatus runs before the
        // callback, and a null callback adds nothing to it.
        Tween
            .Sequence(Tween.Over(StrokeTime, alpha => _successCircle.Alpha = alpha), Tween.Over(StrokeTime, DrawCheck))
            .OwnedBy(SceneObject)
            .OnCompleted(() => CallLater(time, ClearStatus + callback));
    }

    public void ClearStatus()
    {
        _successCircle.Alpha = 0;
        DrawCheck(0);
    }

    protected override void OnStarted()
    {
        ChangeLogo();
        SocialSettings.Instance?.LoginSucceed += ChangeLogo;
        SocialSettings.Instance?.LogoutSucceed += ChangeLogo;
        if (SocialSettings.PlatformUndefined || SocialSettings.PlatformFacebook)
            SceneObject.IsActive = false;
        ClearStatus();
    }

    protected override void OnDestroyed()
    {
        SocialSettings.Instance?.LoginSucceed -= ChangeLogo;
        SocialSettings.Instance?.LogoutSucceed -= ChangeLogo;
    }

    /// <summary>
    /// The share is the clip's width: 0 hides the check, 1 shows it whole.
    /// </summary>
    void DrawCheck(float share) => _successCheck.Clip = new(0, 0, share, 1);

    void ChangeLogo()
    {
        if (socialNetworkLogo is null)
            return;
        // The network's logo gives way on log-out if there is a second logo to take its place.
        socialNetworkLogo.SceneObject.IsActive = SocialSettings.IsLoggedIn || socialNotLoggedInLogo is null;
        socialNotLoggedInLogo?.IsActive = !SocialSettings.IsLoggedIn;
        if (SocialSettings.IsLoggedIn)
            return;
        socialNetworkLogo.SpriteName = "social";
        if (!GameData.IsHangarScene)
            Activated = false;
    }
}
