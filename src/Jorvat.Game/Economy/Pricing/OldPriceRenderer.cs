/*
 * Shows a former price with a line through it. Setting OldPrice writes the amount, its colour and
 * its coin, and writing the amount also fits the line to the new text.
 */
using Jorvat.Game.Data;

namespace Jorvat.Game.Economy;

/// <summary>A former price, struck out.</summary>
public sealed class OldPriceRenderer : Component
{
    const float LineOverhang = 40;

    public required Label oldPriceAmount;
    public required SceneObject wrapper;
    public Sprite? sprRedLine;
    public Sprite? oldCurrencyCoins;
    public bool colorizeCrossedLineAsMoneyLabel;

    /// <summary>
    /// The initial value goes straight into the backing field, so nothing is drawn until a price is
    /// set.
    /// </summary>
    public ProfileInfo.Price OldPrice
    {
        get;
        set
        {
            field = value;
            OldPriceAmount = value.LocalizedValue;
            value.SetMoneySpecificColorIfCan(oldPriceAmount);
            // Takes the colour of the money but keeps the line's own alpha.
            if (colorizeCrossedLineAsMoneyLabel)
                sprRedLine?.Color = value.MoneySpecificColor.WithAlpha(sprRedLine.Alpha);
            oldCurrencyCoins?.SpriteName = value.SpriteName;
        }
    } = new(0, ProfileInfo.PriceCurrency.Silver);

    public string OldPriceAmount
    {
        get => oldPriceAmount.Text;
        set
        {
            oldPriceAmount.Text = value;
            StretchCrossingLine();
        }
    }

    public void SetActive(bool active) => wrapper.IsActive = active;

    protected override void OnCreated() => this.Listen(EventId.OnLanguageChange, StretchCrossingLine);

    /// <summary>
    /// A text 100 wide gets a line of 140, as the overhang is added once to the whole width; the
    /// height stays.
    /// </summary>
    void StretchCrossingLine() =>
        sprRedLine?.Size = new(oldPriceAmount.Measure(oldPriceAmount.Text).X + LineOverhang, sprRedLine.Height);
}
