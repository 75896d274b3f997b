/*
 * Fills one award line with a place, an amount and a currency icon.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Scores;

/// <summary>A line that shows a place and what it pays.</summary>
public sealed record AwardForPlace(
    SceneObject awardContainer,
    LabelLocalizationAgent awardPlace,
    Label awardAmount,
    CurrencyIcon moneyIcon
)
{
    public void Show(string place, ProfileInfo.Price award)
    {
        // "3" parses and becomes a localized place text, while a range such as "4 - 10" does not
        // and is passed on unchanged.
        awardPlace.Parameter = int.TryParse(place, out var number) ? Localizer.GetPlaceText(number) : place;
        awardAmount.Text = award.LocalizedValue;
        moneyIcon.SetCurrency(award.currency);
    }
}
