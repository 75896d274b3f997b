using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Onboarding;
using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

/// <summary>
/// Queues the link suggestion once on a device: after a battle of a player who has something to lose by now. In solo play
/// there is nothing to link but networks.
/// </summary>
public sealed class LinkSuggestionTrigger : Component
{
    public const string SuggestedKey = "LinkSuggested";

    const int FirstLevel = 3;

    /// <summary>Read before the hangar starts, which forgets why it was loaded.</summary>
    bool followsBattle;

    static bool HasAnythingToLink => !ClientSettings.Current.IsSolo || SocialSettings.AvailableSocialServices().Any();

    static bool HasLinked =>
        SocialSettings.IsLoggedIn || ProfileInfo.isSocialActivated || ProfileInfo.PlayerEmail != "";

    protected override void OnCreated()
    {
        followsBattle = !HangarController.FirstEnter && !HangarController.IsHangarReloadRequired;
        this.Listen(EventId.OnReadyToStartWindowsQueue, Suggest);
    }

    void Suggest()
    {
        if (
            !followsBattle
            || !HasAnythingToLink
            || HasLinked
            || ProfileInfo.Level < FirstLevel
            || ProfileInfo.TutorialIndex < (int)Tutorials.buyVehicle
            || SettingsStore.GetBool(SuggestedKey)
        )
            return;
        SettingsStore.SetBool(SuggestedKey, true);
        GUIPager.EnqueuePage(LinkSuggestion.PageName);
    }
}
