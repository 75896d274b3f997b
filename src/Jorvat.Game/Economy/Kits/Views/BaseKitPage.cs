/*
 * Draws a base kit's card and keeps it current. Initialize binds the card to a model and
 * subscribes to its updates. Model updates, language changes and UpdateDataModel then redraw it
 * through OnDataUpdated and UpdateElements, which subclasses extend. The hangar timer refreshes
 * just the countdown and, when a limited kit is over, calls TimeIsUp, which removes the kit from
 * KitsManager.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Hangar;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>The card of a base kit.</summary>
public class BaseKitPage : BankLotBase, IKitsLot<BaseKitModel>
{
    public required Label lblHeader;
    public required Label lblTimeRemains;
    public required SpriteFromUrl spriteFromUrl;

    /// <summary>Stands in for the backend's picture: the kit's vehicle, or a crate.</summary>
    public required Sprite sprContents;

    // Each amount is shown and hidden with its parent, which also holds its coin.
    public required Label lblGoldAward;
    public required Label lblSilverAward;
    public required Label lblVipAward;

    public BaseKitModel? BaseKitModel { get; private set; }

    public override void Initialize(params object[] parameters)
    {
        // Leaves the former kit first. Otherwise a reused card would still redraw on that kit's
        // updates, and setting the same kit again would subscribe twice.
        BaseKitModel?.OnModelUpdate -= OnDataUpdated;
        BaseKitModel = (BaseKitModel)parameters[0];
        BaseKitModel.OnModelUpdate += OnDataUpdated;
        OnDataUpdated();
    }

    /// <summary>
    /// The argument is ignored: the card redraws the model given to Initialize.
    /// </summary>
    public void UpdateDataModel(BaseKitModel model) => OnDataUpdated();

    public void ShowDetails()
    {
        MenuController.NextSound();
        // Needs a kit, so Initialize must have run before.
        KitsDetails.Show(BaseKitModel!);
    }

    protected virtual void UpdateElements(BaseKitModel kit)
    {
        lblTimeRemains.SceneObject.IsActive = !kit.Infinite;
        lblHeader.Text = kit.GetCurrentLocalizedTitle;
        UpdateTimeRemains(kit);
        ShowAward(lblGoldAward, kit.Gold);
        ShowAward(lblSilverAward, kit.Silver);
        ShowAward(lblVipAward, kit.Vip);
        SetupBackgroundImage(kit);
    }

    protected virtual void TimeIsUp(BaseKitModel kit) => KitsManager.Instance!.DeleteModel(kit.ItemId);

    protected void OnDataUpdated()
    {
        if (BaseKitModel is { } kit)
            UpdateElements(kit);
    }

    protected override void OnCreated()
    {
        this.Listen(EventId.HangarTimerTick, OnTimerTick);
        this.Listen(EventId.OnLanguageChange, OnDataUpdated);
    }

    /// <summary>
    /// The model's event holds a reference to the card, so without this a later update would call a
    /// destroyed card.
    /// </summary>
    protected override void OnDestroyed() => BaseKitModel?.OnModelUpdate -= OnDataUpdated;

    static void ShowAward(Label label, int amount)
    {
        // An amount of 0 hides the whole plate, coin included.
        label.SceneObject.Parent!.IsActive = amount != 0;
        label.Text = MiscTools.GetCultureSpecificFormatOfNumber(amount);
    }

    void SetupBackgroundImage(BaseKitModel kit)
    {
        var url = kit.GetCurrentUrlForBackgroundSprite;
        var vehicle = HangarVehiclesHolder.GetByIdOrDefault(kit.UnitId)?.TechnicalName;
        // Set whether or not there is a picture to download, so something is shown when the
        // address is empty. A UnitId that matches no vehicle gives the crate.
        sprContents.SpriteName = vehicle ?? "crate";
        spriteFromUrl.SceneObject.IsActive = url.Length > 0;
        if (url.Length > 0)
            spriteFromUrl.Download(url);
    }

    void UpdateTimeRemains(BaseKitModel kit) =>
        lblTimeRemains.Text = $"{Localizer.GetText("lblTimeRemains")} {kit.TimerText}";

    void OnTimerTick()
    {
        // Kits without a time limit have no countdown. Ticks also reach a card that isn't running,
        // which must neither redraw nor delete its kit.
        if (BaseKitModel is not { Infinite: false } kit || !IsRunning)
            return;
        UpdateTimeRemains(kit);
        if (kit.IsOver)
            TimeIsUp(kit);
    }
}
