/*
 * Puts together the selling pages of the hangar by calling the builder of each, then adds the
 * payment dialog. The dialog belongs to the frame's root and not to a page.
 */
using Jorvat.Game.Economy;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Economy;

/// <summary>All that the hangar sells for money, and the cash desk at which it is paid.</summary>
public static class StorePages
{
    public static void AddTo(HangarFrame frame)
    {
        BankPage.AddTo(frame);
        KitPages.AddTo(frame);
        VipPage.AddTo(frame);
        OffersPage.AddTo(frame);
        frame.Root.Holding(Desk());
    }

    static CashDeskWindow Desk()
    {
        // Only this inner dialog is hidden and shown. The CashDeskWindow component sits on the
        // outer group, which stays visible, so hiding the dialog does not switch off the component
        // that must show it again.
        var dialog = Kit.Dialog(
                "Wrapper",
                "lblCashDesk",
                Kit.Slot(
                        "Item",
                        Kit.Picture("crate", 240, 160, atlas: "vehicles").As(out var picture),
                        Kit.Text("Title", "", Theme.Heading).As(out var title),
                        Kit.Text("Cost", "", Theme.Big).Tinted(Theme.Gold).As(out var price)
                    )
                    .Sized(536, 0),
                Kit.Text("Missing", "", Theme.Strong).Tinted(Theme.Red).As(out var missing),
                Kit.Text("PlayMoney", "", Theme.Caption).Wrapped(536).As(out var playMoney),
                Kit.Paragraph("lblPlayMoneyNote", 536).Tinted(Theme.Green),
                Kit.Row(
                    Kit.Button("btnCancelPayment").As(out var cancel),
                    Kit.BuyButton("btnPay", caption: "lblBuy").As(out var pay)
                )
            )
            .OnLayer(DrawLayer.Popup)
            .Hidden();
        var desk = new CashDeskWindow
        {
            wrapper = dialog.SceneObject,
            picture = picture,
            lblTitle = title,
            lblPrice = price,
            lblMissing = missing,
            lblPlayMoney = playMoney,
            btnPay = pay.Activatable(),
        };
        // The buttons are wired here once, as the desk is built, so opening the dialog again adds
        // no second handler and one press cannot pay twice.
        cancel.Clicked += desk.Cancel;
        pay.Clicked += desk.Pay;
        return Kit.Group("CashDesk", dialog).Add(desk);
    }
}
