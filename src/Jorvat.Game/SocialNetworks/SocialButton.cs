using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

/// <summary>A button that acts on the signed-in social network, and is hidden where there is none.</summary>
public sealed class SocialButton : ActivatedUpDownButton
{
    public void ActivateSuccessForTime(float time, Action callback) => CallLater(time, callback);

    protected override void OnStarted() =>
        SceneObject.IsActive = SocialSettings.GetSocialService().Platform != SocialPlatform.Undefined;
}
