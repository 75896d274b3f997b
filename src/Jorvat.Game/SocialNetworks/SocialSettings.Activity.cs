using Jorvat.Game.Backend;
using Jorvat.Game.Data;

namespace Jorvat.Game.SocialNetworks;

// What the player does on a network for the social bonus.
public sealed partial class SocialSettings
{
    /// <summary>A group's row and its service may both notice the same deed.</summary>
    readonly HashSet<SocialAction> reportsUnderWay = [];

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
        if (!reportsUnderWay.Add(action))
            return;
        var request = Manager.Instance.CreateRequest("/player/socialActivity");
        request.Form.Add("action", action);
        Manager.StartAsyncRequest(
            request,
            _ => ProfileInfo.SaveToServer((_, _) => OnReported(action)),
            refusal =>
            {
                reportsUnderWay.Remove(action);
                Log.Warning($"The social activity {action} was not reported: {refusal.error}");
            }
        );
    }

    void OnReported(SocialAction action)
    {
        reportsUnderWay.Remove(action);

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
