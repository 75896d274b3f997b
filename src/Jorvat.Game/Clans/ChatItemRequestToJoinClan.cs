/*
 * Sends the clan's answer to an application to the backend and removes the item once that
 * succeeds. Init stores the request and shows its applicant; either button then leads to Answer
 * with its own path and texts, and the call ends in OnAnswered or OnFailed.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Chat;

namespace Jorvat.Game.Clans;

/// <summary>An application in the clan's room, with the buttons that approve and reject it.</summary>
public sealed class ChatItemRequestToJoinClan : ChatItem
{
    public required UiItem btnOkUiItem;
    public required UiItem btnCancelUiItem;

    /// <summary>
    /// Shared by both buttons, so while one answer is under way a press on either is ignored. Only
    /// a failure clears it; success destroys the item.
    /// </summary>
    bool isAnswering;

    public RequestToJoinClan request { get; private set; } = null!;

    public void Init(RequestToJoinClan shown) => Init((request = shown).Applicant);

    protected override void OnCreated()
    {
        base.OnCreated();
        btnOkUiItem.Clicked += () =>
            Answer(
                "/player/approveClanRequest",
                "ChatApprovedRequestToJoinClan",
                "Can't approve request to join clan. Error: "
            );
        btnCancelUiItem.Clicked += () =>
            Answer(
                "/player/rejectClanRequest",
                "ChatRejectedRequestToJoinClan",
                "Can't reject request to join clan. Error: "
            );
    }

    void Answer(string path, string textKey, string complaint)
    {
        if (isAnswering)
            return;
        isAnswering = true;
        var call = Manager.RequestWith(path, ("requestId", request.Id));
        StartRoutine(call.Call(_ => OnAnswered(textKey), OnFailed));

        void OnFailed(Response answer)
        {
            // Lets the player press again.
            isAnswering = false;
            Log.Error(complaint + answer.error);
        }
    }

    void OnAnswered(string textKey)
    {
        SceneObject.Destroy();
        ChatNotice.Tell(textKey, player);

        // The box closes the chat, so no poll would correct the badges.
        ChatManager.Instance?.LoadClanMessages();
    }
}
