/*
 * Fills the VIP shop with cards and, for a player without VIP, blinks the parts of the top panel
 * that VIP affects. After the hangar is ready, InitVipOffers builds the cards through
 * SetVipOffers, at once or when IapManager.OnReady reports the store. The cells go into
 * VipManager.vipOffers, and the closing event lets the sales start. OnPageChanged starts and stops
 * the blinking.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>The page on which VIP is sold. To a player without it, it points out what VIP would change.</summary>
public sealed class VipShopPage : Component
{
    public const string PageName = "VipAccountShop";

    const float BlinkInterval = 1;

    /// <summary>The days that the shop has cards for; the place of each is its duration index.</summary>
    static readonly int[] Durations = [1, 3, 7, 30];

    public required Sprite icoVipFuelBar;
    public required Sprite icoVipUserLevel;
    public required FuelBarManager fuelBarManagerFromTopPanel;
    public required Label lblVipTimer;
    public required SimpleItemsPanel vipsPanel;

    readonly List<(Sprite Sprite, Color Colour, Routine Routine)> blinking = [];

    public static VipShopPage? Instance => Sole<VipShopPage>.Instance;
    public static bool IsOnScreen => GUIPager.ActivePageName == PageName;

    public bool IsInitialized { get; private set; }
    public ScrollArea Area => vipsPanel.ScrollableItemsBehaviour.ScrollableArea!;

    public void GoToNeededOffer(string iapId)
    {
        // Centres the card: at X 900, with a visible length of 600 and a range of 1200, the value
        // is (900 - 300) / 1200 = 0.5. An unknown id leaves the list where it is.
        if (VipManager.Instance!.vipOffers.TryGetValue(iapId, out var cell))
            Area.Value = (cell.SceneObject.LocalPosition.X - Area.VisibleLength / 2) / Area.Range;
    }

    public void UpdateHeader() => lblVipTimer.SceneObject.IsActive = ProfileInfo.IsPlayerVip;

    protected override void OnCreated()
    {
        Sole<VipShopPage>.Instance = this;
        this.Listen(EventId.PageChanged, OnPageChanged);
        this.Listen(EventId.VipStatusUpdated, UpdateHeader);
        this.Listen(EventId.AfterHangarInit, InitVipOffers);
    }

    /// <summary>
    /// OnReady is static and would keep a destroyed page; removing a handler that was not added
    /// does nothing.
    /// </summary>
    protected override void OnDestroyed() => IapManager.OnReady -= SetVipOffers;

    void InitVipOffers()
    {
        // The cards read their prices when they are initialized, so they wait for the store.
        if (!IapManager.IsInitialized())
            IapManager.OnReady += SetVipOffers;
        else if (!IsInitialized)
            SetVipOffers();
    }

    void SetVipOffers()
    {
        var manager = VipManager.Instance!;
        foreach (var price in manager.VipPrices.Where(price => price.IapId != ProductIds.VipKit))
        {
            // 7 days give index 2, which also picks the card's localized texts. A product of 14
            // days gives -1 and is skipped.
            var index = Array.IndexOf(Durations, price.VipDurationDays);
            if (index < 0)
            {
                Log.Warning($"Skipped {price.IapId}: the shop has no card for {price.VipDurationDays} days");
                continue;
            }
            var cell = manager.vipOffers[price.IapId] = vipsPanel.CreateItem<VipOfferTemplate>()!;
            cell.Initialize(index, price.IapId, price.VipDurationDays);
        }
        vipsPanel.ScrollableItemsBehaviour.UpdateContentLength();
        // Set before the event goes out, so that its listeners already find the page initialized.
        IsInitialized = true;
        Dispatcher.Send(EventId.VipOffersInstantiated, new EventInfo_SimpleEvent());
    }

    void OnPageChanged()
    {
        // Runs on each page change, before any new blinking: a routine may stop halfway through a
        // blink, and the kept colour has to be back before it is read again as the normal one.
        foreach (var (sprite, colour, routine) in blinking)
        {
            routine.Stop();
            sprite.Color = colour;
        }
        blinking.Clear();
        UpdateHeader();
        if (!IsOnScreen || ProfileInfo.IsPlayerVip)
            return;
        foreach (
            var sprite in (Sprite[])[.. fuelBarManagerFromTopPanel.GetFuelBonusBars(), icoVipFuelBar, icoVipUserLevel]
        )
            blinking.Add((sprite, sprite.Color, StartRoutine(MiscTools.BlinkingRoutine(sprite, BlinkInterval))));
    }
}
