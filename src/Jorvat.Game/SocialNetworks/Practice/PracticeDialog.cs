/*
 * Shows one question of the practice network and reports the player's answer after the window has
 * gone. A caller gets a window from Open and then calls one of the AskTo methods, which store the
 * two possible answers through Ask. The outcome is the refusal from the start, and only Confirm
 * exchanges it, so closing the window in any other way declines. OnDestroyed passes the outcome
 * on.
 */
using Jorvat.Game.Controls;
using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

/// <summary>The window in which the practice network asks one question: to log in, to invite or to publish.</summary>
public sealed class PracticeDialog : Component
{
    public const string TemplatePath = "Common/PracticeDialog";

    public required Sprite logo;
    public required Label lblStandsIn;
    public required Label lblText;
    public required Sprite photo;
    public required SceneObject friends;
    public required Template<Toggle> friendTemplate;
    public required ActivatedUpDownButton confirm;
    public required Label lblConfirm;

    /// <summary>
    /// Windows created and not yet destroyed, shared by all instances; OnCreated and OnDestroyed
    /// keep it in balance.
    /// </summary>
    static int openCount;

    /// <summary>
    /// What OnDestroyed will run; null until a question has been asked, and then closing reports
    /// nothing.
    /// </summary>
    Action? outcome;
    Action? agreed;

    public static bool IsOpen => openCount > 0;

    public static PracticeDialog Open(PracticeNetwork network)
    {
        var dialog = Resources.Instantiate(TemplatePath).Require<PracticeDialog>();
        dialog.logo.SpriteName = network.Picture;
        dialog.lblStandsIn.Text = Localizer.GetText("lblPracticeStandsIn", network.Title);
        return dialog;
    }

    public void AskToLogIn(Action onAgreed, Action onDeclined) =>
        Ask(Localizer.GetText("lblPracticeLoginHint"), "lblPracticeLogIn", onAgreed, onDeclined);

    public void AskToInvite(
        string message,
        IEnumerable<(string Uid, string Name)> offered,
        Action<List<string>> onChosen,
        Action onDeclined
    )
    {
        List<string> chosen = [];
        friends.IsActive = true;
        // Confirming is possible only with at least one friend chosen; if none are offered, the
        // player can only decline.
        confirm.Activated = false;
        foreach (var (uid, name) in offered)
        {
            var box = friendTemplate.Instantiate(friends);
            box.SceneObject.Name = $"Friend{uid}";
            box.SceneObject.GetBelow<Label>()!.Text = name;
            box.Changed += _ =>
            {
                // Each change flips the choice without reading the box, so the boxes must start
                // unticked. Ticking A and B and then unticking A leaves B, and the button stays
                // active; unticking B too turns it off.
                if (!chosen.Remove(uid))
                    chosen.Add(uid);
                confirm.Activated = chosen.Count > 0;
            };
        }
        Ask(message, "lblInviteFriend", () => onChosen(chosen), onDeclined);
    }

    public void AskToPublish(string text, Texture? picture, Action onAgreed, Action onDeclined)
    {
        photo.Texture = picture;
        // Without a picture the frame is hidden, and an empty text gives way to a hint.
        photo.SceneObject.IsActive = picture is not null;
        Ask(
            text == "" ? Localizer.GetText("lblPracticePublishHint") : text,
            "lblPracticePublish",
            onAgreed,
            onDeclined
        );
    }

    public void Confirm()
    {
        // Must be exchanged before the window is destroyed, since OnDestroyed runs whatever is
        // stored here.
        outcome = agreed;
        SceneObject.Destroy();
    }

    public void Cancel() => SceneObject.Destroy();

    protected override void OnCreated() => openCount++;

    protected override void OnLateFrame()
    {
        // While a message box claims the Back button, the press is left to it and this window
        // stays open.
        if (Input.GetButtonDown(ActionNames.Back) && !MessageBox.TakesBack)
            Cancel();
    }

    // Also when it goes with its scene. The answer waits a frame, so that it never meets a scene that is half gone.
    protected override void OnDestroyed()
    {
        openCount--;
        if (outcome is not null)
            Timers.After(0, outcome);
    }

    void Ask(string text, string confirmKey, Action onAgreed, Action onDeclined)
    {
        lblText.Text = text;
        lblConfirm.Text = Localizer.GetText(confirmKey);
        agreed = onAgreed;
        outcome = onDeclined;
    }
}
