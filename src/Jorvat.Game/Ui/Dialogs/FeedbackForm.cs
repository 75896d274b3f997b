/*
 * Checks the player's message and reply address, posts them to the backend and shows a mark when
 * they have arrived. Report validates the fields and hands over to Send, which has one request
 * under way at a time until OnSent or OnFailed ends it. The isSending flag and the mark together
 * decide whether a press sends anything; editing either field hides the mark, so changed text can
 * go out again.
 */
using Jorvat.Game.Backend;

namespace Jorvat.Game.Ui;

/// <summary>Sends a message and an address for the reply to the backend.</summary>
public sealed class FeedbackForm : Component
{
    public const string PageName = "FeedbackForm";
    public const int MAX_MESSAGE_LENGTH = 300;
    public const int MAX_EMAIL_LENGTH = 320;

    public required TextField messageTextInput;
    public required TextField emailTextInput;

    /// <summary>Shown from the moment the backend has the message until it is edited.</summary>
    public required SceneObject sentMark;

    readonly Errand sending = new();
    bool isSending;

    public static FeedbackForm? Instance => Sole<FeedbackForm>.Instance;

    public static void Show() => GUIPager.SetActivePage(PageName);

    public static void Close() => GUIPager.Back();

    public void Report()
    {
        if (messageTextInput.Text == "")
            MessageBox.Show(MessageBox.Type.Info, Localizer.GetText("FeedbackMessageValidationError"));
        else if (!emailTextInput.Text.Contains('@'))
            MessageBox.Show(MessageBox.Type.Info, Localizer.GetText("EmailValidationError"));
        else
            Send();
    }

    protected override void OnCreated()
    {
        Sole<FeedbackForm>.Instance = this;
        messageTextInput.MaxLength = MAX_MESSAGE_LENGTH;
        emailTextInput.MaxLength = MAX_EMAIL_LENGTH;
        messageTextInput.Changed += _ => sentMark.IsActive = false;
        emailTextInput.Changed += _ => sentMark.IsActive = false;
    }

    void Send()
    {
        // The message is still in its field after it has gone; a second press would send it again.
        if (isSending || sentMark.IsActive)
            return;
        // Both callbacks must clear this, or later presses would be ignored until the form is made
        // anew.
        isSending = true;
        var request = Manager.Instance.CreateRequest("/player/feedback");
        request.Form.Add("message", messageTextInput.Text).Add("email", emailTextInput.Text);
        sending.Name(request);
        Manager.StartAsyncRequest(request, OnSent, OnFailed);
    }

    void OnSent(Response response)
    {
        sending.Settle(response);
        Log.Info("Feedback successfully submitted to the server.");
        isSending = false;
        // From here the mark, not isSending, holds back a repeat of the same text.
        sentMark.IsActive = true;
    }

    void OnFailed(Response response)
    {
        Log.Warning($"Feedback's submission request failed with error: {response.error}");
        sending.Settle(response);
        isSending = false;
        // The form may be destroyed while the request runs; the failure is then logged and settled
        // without telling the player.
        if (!IsDestroyed)
            CallFailure.Tell(response, "FeedbackNotSent");
    }
}
