/*
 * Fills a button from a GameOffer and passes clicks on to whoever listens to Clicked. SetGame
 * stores the offer and sets the icons, and UpdateElements writes the localized texts.
 * UpdateElements also runs when the language changes, which is why the offer is kept.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Analytics;

/// <summary>Shows one offer of another game: its icon, its name and the award for installing it.</summary>
public sealed class GameOfferButton : Component
{
    public required Sprite iconUp;
    public Sprite? iconDown;
    public required Label lblGameName;
    public Color gameNameTextColor = Color.White;
    public Color gameNameColor = new(1, 0.7f, 0, 1);
    public required SceneObject rewardLine;
    public required Label lblReward;
    public Color awardTextColor = Color.White;
    public required MoneyIcon moneyIcon;

    /// <summary>
    /// Passes the button itself, from which a listener can read gameOffer.
    /// </summary>
    public event Action<GameOfferButton>? Clicked;

    public GameOffer? gameOffer { get; private set; }

    public void SetGame(GameOffer offer) =>
        Log.Guard(() =>
        {
            // Must be stored before UpdateElements, which reads the offer from here.
            gameOffer = offer;
            iconUp.SpriteName = offer.id;
            iconDown?.SpriteName = offer.id;
            UpdateElements();
        });

    public void OnClicked()
    {
        // Compared with true because the panel may be absent: null != true holds, so the click
        // then counts.
        if (RightPanel.Instance?.IsSwipeScrollingInProgress != true)
            Clicked?.Invoke(this);
    }

    protected override void OnCreated() => this.Listen(EventId.OnLanguageChange, UpdateElements);

    void UpdateElements()
    {
        // The language can change before SetGame has been called, and then there is nothing to
        // write.
        if (gameOffer is not { award: var award })
            return;
        lblGameName.Text = Localizer.GetText(
            "lblKorvixGameOfferName",
            gameNameTextColor.ToUIColorFormatString(),
            gameNameColor.ToUIColorFormatString(),
            gameOffer.name
        );
        // An award of 0 hides the line, and its text and icon are then left untouched.
        rewardLine.IsActive = award.value > 0;
        if (award.value <= 0)
            return;
        lblReward.Text = Localizer.GetText(
            "lblKorvixGameOfferReward",
            RewardColor(awardTextColor),
            RewardColor(award.MoneySpecificColor),
            award.LocalizedValue
        );
        moneyIcon.IsGold = award.currency == ProfileInfo.PriceCurrency.Gold;
    }

    /// <summary>
    /// A label without inline styling gets an empty text for the colour, so the localized format
    /// still receives the same number of arguments.
    /// </summary>
    string RewardColor(Color color) => lblReward.InlineStyling ? color.ToUIColorFormatString() : "";
}
