/*
 * Switches a sale mark on or off and writes its label, either with a ready text or with one built
 * from formatString. The label is optional, so a mark without one can still be shown and hidden.
 * ShowDiscount takes its wording from SpecialOffersPage, whose instance must exist by then.
 */
using System.Globalization;

namespace Jorvat.Game.Economy;

/// <summary>The mark of a sale on a cell or a button.</summary>
public sealed class SaleSticker : Component
{
    const float textSize = 0.6f;

    public required SceneObject sprSaleSticker;
    public Label? lblSaleText;
    public string formatString = "";

    public string Text
    {
        set
        {
            lblSaleText?.Text = value;
            lblSaleText?.Scale = new(textSize);
        }
    }

    public void SetActive(bool active) => sprSaleSticker.IsActive = active;

    public void ShowDiscount(int percent)
    {
        SetActive(true);
        Text = SpecialOffersPage.Instance!.GetSaleStickerText(percent);
    }

    public void SetTextWithFormatString(params object[] args)
    {
        if (lblSaleText == null)
        {
            Log.Error($"lblSaleText is not defined on object {SceneObject.Path}");
            return;
        }
        // Turns a typed backslash and n into a real line break. The result is stored, so a later
        // call finds nothing left to replace.
        formatString = formatString.Replace(@"\n", "\n");
        try
        {
            lblSaleText.Text = string.Format(CultureInfo.InvariantCulture, formatString, args);
        }
        catch (FormatException e)
        {
            // A format that asks for more arguments than were given ends here, and the label is
            // emptied.
            Log.Error($"Cant SetText to label {SceneObject.Path}! Error {e.Message}");
            lblSaleText.Text = "";
        }
    }
}
