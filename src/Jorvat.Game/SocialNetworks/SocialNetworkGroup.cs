using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

/// <summary>A group that a network offers the player to join.</summary>
public sealed class SocialNetworkGroup(SocialNetworkGroupInfo info, bool isMember, ISocialService service)
{
    /// <summary>Passes the group's id.</summary>
    public event Action<string> Joined = delegate { };
    public event Action JoinFailed = delegate { };

    public SocialNetworkGroupInfo Info => info;
    public ISocialService SocialService => service;
    public bool IsMember { get; private set; } = isMember;

    /// <summary>The id of the game's own group on the network of that short name, if the server names one.</summary>
    public static string? GameGroupOf(string network) =>
        GameData.socialGroups.TryGetValue(network, out var id) ? JsonValues.Text(id) : null;

    public static bool IsGameGroup(string groupId, string network) => GameGroupOf(network) == groupId;

    public void Join() =>
        ShowJoinPopup(answer =>
        {
            if (answer != MessageBox.Answer.Yes)
                return;
            StopWaiting();
            service.GroupJoined += GroupJoined;
            service.GroupJoinErrorOccured += ErrorOccurred;
            service.JoinGroup(Info.Id);
        });

    /// <summary>Some services never answer, since joining happens in the browser.</summary>
    public void StopWaiting()
    {
        service.GroupJoined -= GroupJoined;
        service.GroupJoinErrorOccured -= ErrorOccurred;
    }

    void ShowJoinPopup(Action<MessageBox.Answer> callback) =>
        MessageBox.Show(
            MessageBox.Type.Question,
            Localizer.GetText("lblJoinGroupConfirm", ColourCodes.Escape(Info.Name)),
            callback
        );

    void GroupJoined(string groupId)
    {
        if (groupId != Info.Id)
            return;
        IsMember = true;
        StopWaiting();
        Joined(groupId);
        if (
            IsGameGroup(groupId, "fb")
            || (IsGameGroup(groupId, "vk") && !ProfileInfo.socialActivity.Contains(SocialAction.joined))
        )
            SocialSettings.Instance?.ReportSocialActivity(SocialAction.joined);
    }

    void ErrorOccurred()
    {
        StopWaiting();
        JoinFailed();
    }
}
