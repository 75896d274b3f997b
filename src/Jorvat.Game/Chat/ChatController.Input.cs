using System.Text;
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Chat;

// The input line. A message stays in it until the backend has taken it.
public sealed partial class ChatController
{
    /// <summary>A message has fewer letters than this.</summary>
    const int _signLimit = 124;
    const int _byteLengthLimit = 148;

    public required TextField messageInput;
    public required ActivatedUpDownButton btnSend;

    /// <summary>Shown from a failed sending until the text is changed or sent again.</summary>
    public required SceneObject notSentNote;
    public required LabelLocalizationAgent notSentText;
    public string nickNameDelimiter = ", ";

    bool userTyped;
    bool nickClicked;
    bool isSending;

    public void OnMessageChanged(TextField textInput)
    {
        textInput.Text = LongestFittingPrefix(textInput.Text);
        userTyped = textInput.Text != "" && (userTyped || !nickClicked);
        btnSend.Activated = userTyped;
        notSentNote.IsActive = false;
    }

    /// <summary>A name alone is no message: sending waits until the player has typed something.</summary>
    public void InsertNickName(string nickName)
    {
        nickClicked = true;
        messageInput.HasFocus = false;
        messageInput.Text += nickName + nickNameDelimiter;
        messageInput.HasFocus = controls.IsActive;
        nickClicked = false;
    }

    public void SendChatMessage()
    {
        var text = messageInput.Text;
        if (isSending || string.IsNullOrWhiteSpace(text) || currentChatPage is not { } page || !controls.IsActive)
            return;
        messageInput.HasFocus = false;
        if (ProfileInfo.Level < GameData.chatMinAccessLevel)
        {
            messageInput.Text = "";
            MessageBox.Show(MessageBox.Type.Info, Localizer.GetText("lblInaccessible", GameData.chatMinAccessLevel));
            return;
        }

        isSending = true;
        notSentNote.IsActive = false;
        scrollArea.Value = 0;
        if (page is not FriendChatPage { Friend: var friend })
            Owner.SendChatMessage(text, page.room, Answered);
        else if (FriendsManager.CheckIfAlreadyFriends(friend.Id))
            Owner.SendFriendMessage(friend, text, Answered);
        else
            Finish("lblChatNotSent");

        // The player may have typed on meanwhile.
        void Answered(Response answer)
        {
            if (!answer.HaveErrors && messageInput.Text.StartsWith(text, StringComparison.Ordinal))
                messageInput.Text = messageInput.Text[text.Length..];
            var wait = CallFailure.WaitAfter(answer);
            Finish(
                answer switch
                {
                    { HaveErrors: false } => null,
                    { IsUnanswered: true } => "lblChatUnanswered",
                    _ => wait is null ? "lblChatNotSent" : "lblChatTooFast",
                },
                wait
            );
        }

        void Finish(string? failureKey, string? wait = null)
        {
            isSending = false;
            notSentNote.IsActive = failureKey is not null;
            notSentText.key = failureKey;
            notSentText.Parameter = wait;
        }
    }

    /// <summary>Runs after the input line, which may have letters to take that came in the same frame as Enter.</summary>
    void ReadKeys()
    {
        if (Keyboard.Typed != "" && TextField.Focused is null && controls.IsActive)
            StartTyping();
        if (Keyboard.WentDown(Key.Enter) || Keyboard.WentDown(Key.KeypadEnter))
            OnEnter();
        if (!App.IsDevelopmentBuild || !Keyboard.IsHeld(Key.LeftAlt))
            return;
        if (Keyboard.WentDown(Key.Z))
            SendTestText("(V) ( ;,,;) (V)");
        if (Keyboard.WentDown(Key.X))
            SendTestText("(V) (;,,; ) (V)");
    }

    static string LongestFittingPrefix(string text)
    {
        var length = Math.Min(text.Length, _signLimit - 1);
        while (Encoding.UTF8.GetByteCount(text.AsSpan(0, length)) > _byteLengthLimit)
            length--;
        return length > 0 && char.IsHighSurrogate(text[length - 1]) ? text[..(length - 1)] : text[..length];
    }

    /// <summary>The line gives up the keyboard with each message; whoever writes on need not click it again.</summary>
    void StartTyping()
    {
        messageInput.Text += Keyboard.Typed;
        messageInput.HasFocus = true;
    }

    void OnEnter()
    {
        if (userTyped && !isSending)
            SendChatMessage();
        else if (controls.IsActive)
            messageInput.HasFocus = true;
    }

    void SendTestText(string text)
    {
        messageInput.Text = text;
        SendChatMessage();
    }
}
