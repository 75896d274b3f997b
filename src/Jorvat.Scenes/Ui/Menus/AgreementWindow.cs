/*
 * Builds the licence agreement dialog and adds it to the hangar's frame as a page. The buttons
 * call static handlers of AcceptBox, while the tick box and the accept button are also handed to
 * an AcceptBox component.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Scenes.Ui;

/// <summary>The window in which a new player accepts the licence agreement.</summary>
public static class AgreementWindow
{
    const float Width = 776;

    public static void AddTo(HangarFrame frame)
    {
        var login = Kit.Button("btnAgreementLogin", AcceptBox.OnLoginPressed, "lblAgreementLogin", "icon_user")
            .Sized(Width, Theme.ControlHeight);
        // The server inside the game knows nobody from another computer.
        login.SceneObject.IsActive = !ClientSettings.Current.IsSolo;
        // Dialog has already put the page on the Window layer; the second OnLayer changes that
        // same DrawGroup, so the last call wins.
        var wrapper = Kit.Dialog(
                "Wrapper",
                "lblAgreementTitle",
                Kit.Paragraph("lblAgreementText", Width),
                Kit.Row(
                    Link("btnEULA", AcceptBox.OnEULAPressed, "lblAgreementLicence"),
                    Link("btnPrivacy", AcceptBox.OnPrivacyTermsPressed, "lblAgreementPrivacy")
                ),
                login,
                Kit.Divider(Width),
                Kit.Checkbox("chkAgree", "lblAgreementTick").As(out var tick),
                Kit.Row(
                    Kit.Button("btnDecline", AcceptBox.OnDeclinePressed, "lblAgreementDecline"),
                    Kit.MainButton("btnAccept", AcceptBox.OnAcceptPressed, "lblAgreementAccept")
                        .Activatable()
                        .As(out var accept)
                )
            )
            .OnLayer(DrawLayer.Tutorial, 100)
            .Hidden();
        frame.AddPage(AcceptBox.PageName);
        // The component sits on the outer group, which stays active, so hiding the wrapper does
        // not switch the component off with it.
        frame.Root.Holding(
            Kit.Group("AcceptBox", wrapper)
                .Add(
                    new AcceptBox
                    {
                        wrapper = wrapper.SceneObject,
                        acceptCheckbox = tick,
                        acceptButton = accept,
                    }
                )
        );
    }

    /// <summary>
    /// Two links and the row's gap fill the width exactly: (776 - 16) / 2 = 380 each.
    /// </summary>
    static UiItem Link(string name, Action open, string caption) =>
        Kit.Button(name, open, caption, "icon_link").Sized((Width - Theme.Gap) / 2, Theme.ControlHeight);
}
