/*
 * Supplies a KorvixOffersManager with what it needs to put game offers into the drawer: the side
 * panel, a template for one button and the atlas of pictures. AddTo passes the last two as
 * functions, so Build runs for whoever calls the template. It lays out icon, name and reward, then
 * ties them to a GameOfferButton.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Economy;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Analytics;

/// <summary>The drawer's buttons for the games that the server offers.</summary>
public static class OfferButtons
{
    const float Width = HangarFrame.SideButtonWidth;
    const float Height = HangarFrame.SideButtonHeight;
    /// <summary>
    /// What the icon's 44 and the gap's 12 leave of the width, less another 36. Change it together
    /// with the row in Build.
    /// </summary>
    const float TextWidth = Width - 92;

    public static void AddTo(HangarFrame frame) =>
        frame.Root.Holding(
            Kit.Group("GameOffers")
                .With(
                    new KorvixOffersManager
                    {
                        buttonsPanel = frame.SidePanel,
                        buttonTemplate = new(Build),
                        sprCollectionData = new(() => SpriteAtlas.Named(MoreGamesPage.Atlas)),
                    }
                )
        );

    static SceneObject Build()
    {
        // Both icons are built, and MoneyIcon gets a reference to each, as the template does not
        // know yet which currency an offer pays in.
        var (gold, silver) = (Kit.Icon("gold", 24), Kit.Icon("silver", 24));
        var coin = Kit.Group("Coin", gold, silver)
            .Add(new MoneyIcon { goGoldIcon = gold.SceneObject, goSilverIcon = silver.SceneObject });
        var rewardLine = Kit.Row(Kit.Text("lblReward", "", Theme.Tiny).Tinted(Color.White).As(out var reward), coin)
            .Gap(6);
        // The with expression makes a changed copy, so Theme.Caption stays as it is for other
        // texts.
        var name = Kit.Text("lblGameName", "", Theme.Caption with { Font = Font.Bold, Color = Color.White })
            .Aligned(Anchor.MiddleLeft)
            .Sized(TextWidth, 0);
        var entry = Kit.Row(
                Kit.Picture("Castovel", 44, 44, MoreGamesPage.Atlas).Named("Icon").As(out var icon),
                Kit.Column(name, rewardLine).Gap(0).Adjust(lines => lines.Alignment = Anchor.MiddleLeft)
            )
            .Gap(12)
            .Sized(Width, Height)
            .Backed("panel");
        // Created before it is attached, because Pressable below needs its OnClicked. The texts
        // and the icon start without an offer's data and are reached through these references.
        var button = new GameOfferButton
        {
            iconUp = icon,
            lblGameName = name,
            gameNameTextColor = Theme.Ink,
            gameNameColor = Theme.Gold,
            rewardLine = rewardLine.SceneObject,
            lblReward = reward,
            awardTextColor = Theme.Soft,
            moneyIcon = coin,
        };
        return entry
            .Pressable(button.OnClicked)
            .SceneObject.With(button, new PanelButton { height = Height, priority = 80 });
    }
}
