/*
 * Builds the nickname window around an EnterNickName component, which holds the input field and
 * price widgets and handles the submit button.
 */
using Jorvat.Game.Onboarding;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Onboarding;

/// <summary>The page that asks a new player for a nickname.</summary>
public static class NicknamePage
{
    /// <summary>
    /// As wide as the two buttons below it with the gap between them.
    /// </summary>
    const float Width = 2 * Theme.ButtonWidth + Theme.Gap;

    public static void AddTo(HangarFrame frame)
    {
        var price = Kit.Amount("gold", out var coin, out var amount);
        // Made before the window, which needs its field and Submit, and added to the page only at
        // the end.
        var page = new EnterNickName
        {
            thisUiItem = Kit.Field("fieldNickname", Width, "lblSettingsNickname"),
            nickChangePrice = amount,
            nickChangeCurrencySprite = coin,
        };
        var window = Kit.Window(
            "Window",
            Kit.Title("lblChooseNickname"),
            page.thisUiItem,
            Kit.Row(Kit.Label("lblNicknameChangeCosts", Theme.Caption), price),
            Kit.Row(
                Kit.Button("btnNicknameLater", EnterNickName.EnterNickLater),
                Kit.MainButton("btnNicknameSubmit", page.Submit, "lblOk")
            )
        );
        frame.AddPage(EnterNickName.PageName, window.At(0, 90)).Add(page);
    }
}
