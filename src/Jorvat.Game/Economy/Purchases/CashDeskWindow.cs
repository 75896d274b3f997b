using Jorvat.Game.Controls;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>Asks the player whether to pay for an item with play money.</summary>
public sealed class CashDeskWindow : Component
{
    public required SceneObject wrapper;
    public required Sprite picture;
    public required Label lblTitle;
    public required Label lblPrice;

    Action<bool>? answered;

    public static CashDeskWindow? Instance { get; private set; }
    public static bool IsOpen => Instance?.answered is not null;

    public void Ask(StoreItem item, Action<bool> answer)
    {
        answered = answer;
        var product = GameData.productCatalog.GetValueOrDefault(item.Id);
        picture.SpriteName = product?.SpriteName ?? "crate";
        lblTitle.Text = product is null ? item.Title : Localizer.GetText($"lblProduct{product.Type}");
        lblPrice.Text = PriceLocalizationAgent.GetLocalizedString(item.Id, lblPrice);
        wrapper.IsActive = true;
    }

    public void Pay() => Close(agreed: true);

    public void Cancel() => Close(agreed: false);

    protected override void OnCreated()
    {
        Instance = this;
        Stage.Unloading += OnSceneEnds;
    }

    // Late, so that the hangar still finds the window open and leaves this press alone.
    protected override void OnLateFrame()
    {
        if (IsOpen && Input.GetButtonDown(ActionNames.Back))
            Cancel();
    }

    protected override void OnDestroyed()
    {
        Stage.Unloading -= OnSceneEnds;
        Instance = null;
    }

    void OnSceneEnds(string scene) => Cancel();

    void Close(bool agreed)
    {
        var answer = answered;
        answered = null;
        wrapper.IsActive = false;
        answer?.Invoke(agreed);
    }
}
