/*
 * Builds the feedback form as a page of the frame and wires its send button to the form
 * component's Report method. The controls are made first and caught in out variables, then handed
 * to the FeedbackForm component. Unless the client runs solo, two drawer buttons follow: one opens
 * the form, the other belongs to support and carries an unread counter.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Scenes.Ui;

/// <summary>The feedback form, and the drawer's buttons to it and to the support page.</summary>
public static class FeedbackPage
{
    const float Width = 760;

    public static void AddTo(HangarFrame frame)
    {
        var dialog = Kit.Dialog(
            "Form",
            "lblFeedbackTitle",
            Kit.Field("inputMessage", Width, "lblFeedbackMessage", height: 250).As(out var message),
            Kit.Field("inputEmail", Width, "lblFeedbackEmail").As(out var email),
            Kit.Label("lblFeedbackSent").Tinted(Theme.Green).Hidden().As(out var sent),
            Kit.Row(
                Kit.Button("btnClose", FeedbackForm.Close, "lblCloseWindow"),
                Kit.MainButton("btnSend", caption: "lblFeedbackSend", icon: "icon_send").As(out var send)
            )
        );
        // The page and its handler exist in solo mode too; only the drawer buttons depend on the
        // check below.
        send.Clicked += frame
            .AddPage(FeedbackForm.PageName, dialog)
            .Add(
                new FeedbackForm
                {
                    messageTextInput = message,
                    emailTextInput = email,
                    sentMark = sent.SceneObject,
                }
            )
            .Report;
        // Alone, the player would write to himself.
        if (ClientSettings.Current.IsSolo)
            return;
        frame.AddSideButton("btnFeedback", "icon_mail", "lblFeedbackTitle", FeedbackForm.Show, priority: 60);

        // No handler is passed here, so AddSideButton makes the button report its clicks by name.
        var support = frame
            .AddSideButton("btnSupport", "icon_help", "lblSupportButton", priority: 61)
            .Holding(Kit.Counter("Unread").As(out var unread));
        support.SceneObject.Add(new SupportButton { cachedFeedbackButton = support, unreadCounter = unread });
    }
}
