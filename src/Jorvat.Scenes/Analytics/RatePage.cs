/*
 * Builds the rating window and adds the RateThisGame component that runs it. The out variables
 * catch the prompt, the bonus row and its parts while the window is laid out, and are then handed
 * to the component. The buttons call static methods of RateThisGame, so they can be wired before
 * its instance exists.
 */
using Jorvat.Game.Analytics;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Analytics;

/// <summary>The window that asks for a rating in the store.</summary>
public static class RatePage
{
    const int Stars = 5;

    public static void AddTo(HangarFrame frame)
    {
        // The stars are plain icons without a handler; only the buttons act. The bonus row starts
        // hidden and is passed on as ratingBonusWrapper.
        var window = Kit.Window(
                "Window",
                Kit.Title("lblRateTitle"),
                Kit.Row([.. Enumerable.Range(0, Stars).Select(_ => Kit.Icon("icon_star", 80).Tinted(Theme.Gold))]),
                Kit.Text("lblRateThisGame").Wrapped(700).As(out var prompt),
                Kit.Amount("silver", out var coin, out var amount, Theme.Big).Hidden().As(out var bonus),
                Kit.Row(
                    Kit.Button("btnRateCancel", RateThisGame.OnRateCancel),
                    Kit.MainButton("btnRate", RateThisGame.RedirectToPlayMarket)
                )
            )
            .Holding(Kit.CloseButton("btnClose", RateThisGame.ClosePopUpWindow));
        frame
            .AddWindow(RateThisGame.PageName, window)
            .Add(
                new RateThisGame
                {
                    lblRateThisGame = prompt,
                    lblRateThisGameColor = Theme.Ink,
                    lblRateThisGame_GameNameColor = Theme.Gold,
                    ratingBonusWrapper = bonus.SceneObject,
                    sprGameRateBonusCurrency = coin,
                    lblGameRateBonusAmount = amount,
                }
            );
    }
}
