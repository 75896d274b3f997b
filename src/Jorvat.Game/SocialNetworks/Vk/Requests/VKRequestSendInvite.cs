/*
 * Sends one invitation to the user in InviteUserID, which must be set before Execute.
 */
namespace Jorvat.Game.SocialNetworks;

/// <summary>Invites a friend to the game.</summary>
public sealed class VKRequestSendInvite : BaseVKRequest
{
    public override string Method => APPS_SEND_REQUEST.REQUEST_PATH;
    public int InviteUserID { get; set; }
    /// <summary>
    /// A plain delegate and not an event, so assigning it again replaces the earlier handler.
    /// </summary>
    public Action? OnSuccess { get; set; }

    public override void Execute()
    {
        if (InviteUserID == 0)
            throw new InvalidOperationException("InviteUserID == 0");
        parameters[APPS_SEND_REQUEST.PARAMETER_USER_ID] = InviteUserID;
        parameters[APPS_SEND_REQUEST.PARAMETER_TYPE] = "invite";
        base.Execute();
    }

    /// <summary>
    /// The answer's content is ignored, since reaching this point is the success.
    /// </summary>
    protected override Action Accept(object? result) => () => OnSuccess?.Invoke();
}
