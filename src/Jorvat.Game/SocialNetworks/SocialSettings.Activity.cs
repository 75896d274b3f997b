using Jorvat.Game.Backend;
using Jorvat.Game.Data;

namespace Jorvat.Game.SocialNetworks;

// What the player does on a network for the social bonus.
public sealed partial class SocialSettings
{
    /// <summary>Called by the page around a web edition, with the exact name of the action.</summary>
    public void ReportSocialActivity(string action)
    {
        try
        {
            ReportSocialActivity(ParseName<SocialAction>(action));
        }
        catch (ArgumentException failure)
        {
            Log.Warning(failure.Message);
        }
    }

    public void ReportSocialActivity(SocialAction action)
    {
        var request = Manager.Instance.CreateRequest("/player/socialActivity");
        request.Form.Add("action", action);
        Manager.StartAsyncRequest(request, _ => ProfileInfo.SaveToServer((_, _) => OnReported(action)));
    }

    void OnReported(SocialAction action)
    {
        // The save may have brought a whole profile that lists it already.
        if (!ProfileInfo.socialActivity.Contains(action))
            ProfileInfo.socialActivity.Add(action);
        service.UpdateSocialActivity();
    }

    void OnActiveSceneChanged(string previous, string current)
    {
        if (GameData.IsHangarScene)
            CheckSocialActivity();
    }

    void CheckSocialActivity()
    {
        if (GameData.isBonusForSocialActivityEnabled)
            service.UpdateSocialActivity();
    }
}
