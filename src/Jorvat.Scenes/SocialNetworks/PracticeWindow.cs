/*
 * Builds the practice network's dialog, the blocker that lies beneath it and the rows of its
 * friend list. One dialog serves several kinds of question: the text is there from the start,
 * while the photo and the friend list begin hidden and are handed to PracticeDialog together with
 * the other changeable parts. Build connects the two buttons only after the component exists, then
 * returns it to the caller.
 */
using Jorvat.Game.SocialNetworks;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.SocialNetworks;

/// <summary>The look of the practice network's dialog, which opens over any scene.</summary>
public static class PracticeWindow
{
    /// <summary>
    /// Width of the question slot and of the line below it. The slot pads 24 on each side, so its
    /// text wraps at 640 - 48 = 592.
    /// </summary>
    const float Width = 640;

    public static PracticeDialog Build()
    {
        var title = Kit.Row(Kit.Icon("social", 56).As(out var logo), Kit.Title("lblPracticeNetwork"));
        // Looks like a main button but holds a plain, empty text instead of a translated label,
        // because the dialog sets the caption itself through lblConfirm.
        var confirm = Kit.ButtonOf(
            "btnPracticeConfirm",
            "button_main",
            null,
            Kit.Text("Caption", "", Theme.Strong).Tinted(Color.White).Shadowed().As(out var caption)
        );
        // Without the explicit key the caption would be looked up as "lblPracticeCancel".
        var cancel = Kit.Button("btnPracticeCancel", caption: "lblCancelPayment");
        var dialog = Kit.Dialog(
                "PracticeDialog",
                title,
                Kit.Slot(
                        "Question",
                        Kit.Text("Text")
                            .Wrapped(Width - 48)
                            .Adjust(label => label.InlineStyling = false)
                            .As(out var text),
                        Kit.Picture("white", 512, 288).Named("Photo").Hidden().As(out var photo),
                        Kit.Column().Named("Friends").Gap(12).Hidden().As(out var friends)
                    )
                    .Gap(Theme.Gap)
                    .Pad(24)
                    .Sized(Width, 0),
                Kit.Text("StandsIn").Wrapped(Width).Tinted(Theme.Green).As(out var standsIn),
                Kit.Row(cancel, confirm)
            )
            .OnLayer(DrawLayer.Popup)
            .SceneObject.Add(
                new PracticeDialog
                {
                    logo = logo,
                    lblStandsIn = standsIn,
                    lblText = text,
                    photo = photo,
                    friends = friends.SceneObject,
                    friendTemplate = new(Friend),
                    confirm = confirm.Activatable(),
                    lblConfirm = caption,
                }
            );
        // Both handlers are instance methods, so they can be attached only now that the component
        // has been created.
        cancel.Clicked += dialog.Cancel;
        confirm.Clicked += dialog.Confirm;
        return dialog;
    }

    /// <summary>Lies over the game's windows, and under the dialog and any message.</summary>
    public static ScreenAnchor Canvas() => Kit.Page("Canvas", Kit.Blocker()).OnLayer(DrawLayer.Popup, -1);

    /// <summary>
    /// Given to friendTemplate as a method, not as a finished row. The tick is the toggle's on
    /// state and there is no off state, so the well and its frame stay visible when the friend is
    /// not chosen. Since the whole row is switchable, a click on the name changes the tick too.
    /// </summary>
    static Toggle Friend()
    {
        var tick = Kit.Icon("tick", 44).SceneObject;
        var box = Kit.Sprite("well", 44, 44).Holding(Kit.Sprite("frame", 44, 44).Tinted(Theme.Faint), tick);
        return Kit.Switchable(Kit.Row(box, Kit.PlayerText("Name", 320)).Named("Friend"), tick, null, null);
    }
}
