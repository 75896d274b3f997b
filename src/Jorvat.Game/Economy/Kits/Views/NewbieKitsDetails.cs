/*
 * Runs the common part of the newcomer kits' pages. Show stores the model and fills the page, and
 * a language change fills it again from the stored model. Subclasses supply the description's key
 * and draw the kit's contents.
 */
using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>The page that describes a newcomer's kit.</summary>
public abstract class NewbieKitsDetails : Component
{
    public Label[] kitPriceLabels = [];
    public Label? lblDescription;

    NewbieKitModel? newbieKitModel;

    /// <summary>The description, whose parameter is the price.</summary>
    protected abstract string LocalizeKey { get; }

    public void Show(NewbieKitModel model)
    {
        newbieKitModel = model;
        SetupKitsWindows();
    }

    protected abstract void ShowContents(NewbieKitModel kit);

    protected override void OnCreated() => this.Listen(EventId.OnLanguageChange, SetupKitsWindows);

    void SetupKitsWindows()
    {
        // The language can change before a kit has been shown.
        if (newbieKitModel is not { } kit)
            return;
        // Until purchasing is initialized the price texts stay as they are, but the contents are
        // still drawn.
        if (IapManager.IsInitialized())
        {
            foreach (var label in kitPriceLabels)
                label.Text = PriceLocalizationAgent.GetLocalizedString(kit.ItemId, label);
            lblDescription?.Text = Localizer.GetText(
                LocalizeKey,
                PriceLocalizationAgent.GetLocalizedString(kit.ItemId, lblDescription)
            );
        }
        ShowContents(kit);
    }
}
