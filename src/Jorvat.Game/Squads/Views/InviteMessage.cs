/*
 * Puts an invitation on screen and hands the player's choice to the callback that came with it.
 * Show stores both and fills the label, and each button ends in Close, which calls back and then
 * hides the panel. OnFrame also hides it once SquadFacade no longer counts the invitation as open.
 */
using Jorvat.Game.Ui;

namespace Jorvat.Game.Squads;

/// <summary>The panel that asks whether to join a squad.</summary>
public sealed class InviteMessage : InviteView
{
    public enum Answer
    {
        YES,
        NO,
        IGNORE,
    }

    public required UiItem acceptButton;
    public required UiItem declineButton;
    public required UiItem ignoreButton;
    public required LabelLocalizationAgent message;

    HttpInviteController.Invite? shown;
    Action<Answer>? callback;

    public void Show(HttpInviteController.Invite invite, Action<Answer> answered)
    {
        shown = invite;
        callback = answered;
        SceneObject.IsActive = true;
        message.Parameter = SquadWindow.Instance?.Coloured(invite.fromPlayer);
        message.LocalizeLabel();
    }

    public void Hide() => SceneObject.IsActive = false;

    public void OnYesClicked() => Close(Answer.YES);

    public void OnNoClicked() => Close(Answer.NO);

    public void OnIgnoreClicked() => Close(Answer.IGNORE);

    protected override void OnCreated()
    {
        acceptButton.Clicked += OnYesClicked;
        declineButton.Clicked += OnNoClicked;
        ignoreButton.Clicked += OnIgnoreClicked;
    }

    protected override void OnFrame()
    {
        // An invitation that ends in this way gets no answer, so the callback is not run.
        if (shown is not null && !SquadFacade.IsOpen(shown))
            Hide();
    }

    void Close(Answer answer)
    {
        // The callback runs first, so an invitation that it showed here would be hidden at once.
        callback?.Invoke(answer);
        Hide();
    }
}
