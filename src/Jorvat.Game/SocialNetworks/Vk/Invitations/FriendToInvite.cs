/*
 * Draws one friend and sends him an invitation when the button is clicked. Init must come first,
 * since Invite takes the id from Friend. The request ends in OnInvited, which claims the reward
 * and swaps the button for a mark, or in OnRefused, which sorts VK's error codes. In both cases
 * OnComplete then makes the row ready for another click.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

/// <summary>One friend on the invite list, with the button that invites him.</summary>
public sealed class FriendToInvite : Component
{
    const int FloodControl = 9;
    const int InvitesDisallowed = 15;
    const int ValidationRequired = 17;

    public required Label Name;
    public required Avatar avatar;
    public required Sprite bgRenderer;
    public UiLayout? layout;
    public required SceneObject inviteButton;
    public required SceneObject invitedMark;

    bool isInviting;

    public VKUser? Friend { get; private set; }
    /// <summary>
    /// Uses the background's height if the row has no layout.
    /// </summary>
    public float ItemHeight => layout?.Height ?? bgRenderer.Height;

    public static void GetFuelForInvite() => InvitationReward.Claim(AnalyticsEnums.Action.GotViaVKAndroidInvitation);

    public void Init(VKUser vkuser)
    {
        avatar.Init(new Player(SocialPlatform.Vkontakte, $"{vkuser.ID}"));
        avatar.DownloadAvatar();
        Friend = vkuser;
        SceneObject.Name = $"Friend{vkuser.ID}";
        Name.Text = $"{vkuser.FirstName} {vkuser.LastName}";
    }

    public void OnInviteClick()
    {
        // Ignores clicks while an invitation is under way, so a double click sends one request.
        if (!isInviting)
            StartRoutine(Invite());
    }

    public IEnumerator Invite()
    {
        var request = new VKRequestSendInvite { InviteUserID = Friend!.ID, OnSuccess = OnInvited };
        request.OnFailed += OnRefused;
        request.OnComplete += () => isInviting = false;
        isInviting = true;
        // Reading Yield already sends the request, so the handlers and the flag must be set before
        // this line, and it must be read once per request.
        yield return request.Yield;
    }

    static void OnRefused(string failure)
    {
        // OnFailed passes either VK's answer or a plain reason, such as a transport error. Text
        // that is no JSON object is taken as network trouble.
        if (Json.ParseObject(failure) is not { } members)
        {
            NetworkTrouble.Tell();
            return;
        }
        var answer = new JsonPrefs(members);
        // Code 9, for example, leads to the flood-control message. Codes without a case are passed
        // over silently.
        switch (answer.ValueInt("error/error_code"))
        {
            case ValidationRequired:
                App.OpenUrl(answer.ValueString("error/redirect_uri"));
                GetFuelForInvite();
                break;
            case InvitesDisallowed:
                MessageBox.Show(MessageBox.Type.Info, Localizer.GetText("vkInviteDisallowed"));
                break;
            case FloodControl:
                MessageBox.Show(MessageBox.Type.Info, Localizer.GetText("vkFloodControl"));
                break;
        }
    }

    void OnInvited()
    {
        GetFuelForInvite();
        // The answer can arrive after the list was cleared. The reward is still claimed then, but
        // the destroyed row is left alone.
        if (!IsDestroyed)
        {
            inviteButton.IsActive = false;
            invitedMark.IsActive = true;
        }
    }
}
