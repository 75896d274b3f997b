/*
 * Fills the page of one base kit and turns its buttons into a purchase event or a step back.
 * KitsDetails opens the page, then calls the inherited Initialize, which stores the kit and
 * reaches UpdateElements. The button handlers are attached while the page is enabled and removed
 * when it is disabled. When the kit's time is up, the page gives way to the main menu.
 */
using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>The page that describes a base kit and sells it. The pager switches its own object.</summary>
public sealed class BaseKitInfoPage : BaseKitPage
{
    public const string PageName = "BaseKit_details";

    public required UiItem btnExit;
    public required Label lblMainText;
    public required OldPriceRenderer oldPrice;
    public required Label lblNewPriceValue;
    public required Label lblPurchaseCount;

    /// <summary>Shown and hidden with its parent, the plate that it stands on.</summary>
    public required Label lblProfit;

    public void Show()
    {
        // Hide must undo both subscriptions, or a page opened twice would send two purchases for
        // one click.
        btn.Clicked += OnBuy;
        btnExit.Clicked += OnExit;
        // Redraws the kit kept from an earlier opening, and does nothing if none has been set yet.
        OnDataUpdated();
    }

    public void Hide()
    {
        btn.Clicked -= OnBuy;
        btnExit.Clicked -= OnExit;
    }

    protected override void OnEnabled() => Show();

    protected override void OnDisabled() => Hide();

    protected override void UpdateElements(BaseKitModel kit)
    {
        base.UpdateElements(kit);
        lblNewPriceValue.Text = PriceLocalizationAgent.GetLocalizedString(kit.ItemId, lblNewPriceValue);
        // The old price is that of a second product, FakeItemId; a kit without one hides the
        // renderer.
        oldPrice.SetActive(kit.FakeItemId.Length > 0);
        oldPrice.OldPriceAmount = PriceLocalizationAgent.GetLocalizedString(kit.FakeItemId, oldPrice.oldPriceAmount);
        lblMainText.Text = kit.GetCurrentLocalizedPhrase;
        lblProfit.SceneObject.Parent!.IsActive = kit.Profit > 0;
        lblProfit.Text = $"SALE {kit.Profit}%";
        // The count is shown just for kits whose UnitId is 0.
        lblPurchaseCount.SceneObject.IsActive = kit.UnitId == 0;
        lblPurchaseCount.Text =
            $"{Localizer.GetText("lblTimeRemains")} {kit.MaxPurchaseCount} {Localizer.GetText("pieces", kit.MaxPurchaseCount)}";
    }

    protected override void TimeIsUp(BaseKitModel kit)
    {
        // Deletes the model before the page is left.
        base.TimeIsUp(kit);
        GUIPager.ToMainMenu();
    }

    static void OnExit() => GUIPager.Back();

    void OnBuy() => Dispatcher.Send(EventId.BaseKitBought, BaseKitModel!.ItemId);
}
