/*
 * Keeps the kits tab in step with the kits that KitsManager wants shown, and handles purchases
 * made there. Each hangar timer tick compares kitLots with the current offer, rebuilds the row if
 * they differ and hides the tab when it is empty. Kits are matched by reference, so a replaced kit
 * gets a new lot even under the same id. ShowKitsIfDue separately counts hangar visits and opens
 * the tab when enough have passed.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

// The tab of the kits: base kits first, then those for newcomers.
public sealed partial class Bank
{
    /// <summary>Visits of the hangar since the bank last opened itself on the kits.</summary>
    public static int counterForShowingNewbieKitsAfterBattle;

    public required SceneObject kitsPage;
    public required LotRow kitsRow;
    public required Template<BaseKitPage> baseKitOfferTemplate;

    /// <summary>The kits in the tab. One whose template is missing has no lot.</summary>
    readonly Dictionary<AbstractKit, BankLotBase?> kitLots = new(ReferenceEqualityComparer.Instance);
    string[] idsOnOffer = [];

    public static bool ItsTimeToShowNewbieKits =>
        counterForShowingNewbieKitsAfterBattle >= GameData.newbieKitsAfterBattleShowingRate
        && Instance?.IsActiveKits() == true;

    static IEnumerable<AbstractKit> KitsOnOffer => KitsManager.Instance?.AllKits.Where(kit => kit.NeedToShow) ?? [];

    public bool IsActiveKits() => kitsRow.HasActiveFrames;

    /// <summary>
    /// True if a kit in the tab should go or one on offer has no entry yet.
    /// </summary>
    public bool IsNeededToRecreateKits() =>
        kitLots.Keys.Any(kit => !kit.NeedToShow) || !KitsOnOffer.All(kitLots.ContainsKey);

    public void RecreateKitsIfNeeded()
    {
        var before = idsOnOffer;
        // Remembered on every call, even if nothing is rebuilt, so the next comparison is with the
        // latest offer.
        idsOnOffer = [.. KitsOnOffer.Select(kit => kit.ItemId)];
        if (!IsNeededToRecreateKits())
            return;
        // Every whole profile replaces the base kits, mostly by the same ones.
        if (
            !idsOnOffer.SequenceEqual(before)
            && kitLots.Keys.OfType<NewbieKitModel>().Any(kit => kit.Page == GUIPager.ActivePageName)
        )
            GUIPager.ToMainMenu();
        // Stale lots go before new ones are added, and only then is the row put into the order of
        // the offer. By that time each kit on offer has an entry, so the lookup below succeeds;
        // null lots are filtered out.
        DropLots(kit => !kit.NeedToShow);
        FillActiveKitsList();
        kitsRow.Frames.Clear();
        kitsRow.Frames.AddRange(KitsOnOffer.Select(kit => kitLots[kit]?.SceneObject).OfType<SceneObject>());
        kitsRow.FramesReposition();
    }

    public void UpdateKitsTabState()
    {
        tabsGroup.Toggles[(int)Tab.Kits].SceneObject.IsActive = IsActiveKits();
        // Leads away from the bank only if the emptied kits tab is the one open.
        if (!IsActiveKits() && GUIPager.ActivePageName == PageName && tabsGroup.SelectedIndex == (int)Tab.Kits)
            GUIPager.ToMainMenu();
    }

    public void DeleteAllBaseKits() => DropLots(kit => kit is BaseKitModel);

    public void OnDeleteModel(AbstractKit model)
    {
        DropLots(kit => ReferenceEquals(kit, model));
        UpdateKitsTabState();
    }

    /// <summary>The button's object is named after the product.</summary>
    public void OnItemPurchaseClick(UiItem btn)
    {
        // A press that belongs to a swipe must not start a purchase.
        if (IsSwiped)
            return;
        var productId = btn.SceneObject.Name;
        KorvixSplashScreen.SetActiveWaitingIndicator(true, btn.SceneObject, Vector3.Zero);
        // The purchase may finish much later; the visit number shows whether the player has moved
        // to another page meanwhile.
        var visit = GUIPager.Visits;
        IapManager.BuyProductId(productId, () => OnStarterKitBought(productId, visit));
    }

    static void OnStarterKitBought(string productId, int visit)
    {
        if (!productId.Contains("_kit"))
            return;
        MenuController.BuyingSound();
        if (KitsManager.Instance!.NewbieKits.TryGetValue(productId, out var kit))
        {
            if (GUIPager.Visits == visit && (GUIPager.MayLeadOnFrom(PageName) || GUIPager.MayLeadOnFrom(kit.Page)))
                GUIPager.ToMainMenu();
            KitsManager.Instance.DeleteModel(productId);
        }
        Dispatcher.Send(EventId.StarterKitBought, productId);
    }

    static void OnBuyKit(string kitId)
    {
        // Read before the purchase, because another page may be active when it completes.
        var askingPage = GUIPager.ActivePageName;
        IapManager.BuyProductId(kitId, () => GUIPager.LeadHomeFrom(askingPage));
    }

    static void ShowKitsIfDue()
    {
        if (HangarController.firstHangarEnter)
            return;
        // With a rate of 3 and a counter of 0, three visits raise it to 3 and the fourth opens the
        // tab and resets it. If the bank is not ready or has no active kits, counting goes on and
        // the tab opens at a later visit.
        if (Instance is { IsInitialized: true } && ItsTimeToShowNewbieKits)
        {
            HangarController.Instance!.GoToBank(Tab.Kits);
            counterForShowingNewbieKitsAfterBattle = 0;
        }
        else
            counterForShowingNewbieKitsAfterBattle++;
    }

    void OnHangarTimerTick()
    {
        RecreateKitsIfNeeded();
        UpdateKitsTabState();
    }

    void FillActiveKitsList()
    {
        // The selection is fixed in an array before the loop adds to kitLots, on which the filter
        // depends.
        foreach (var kit in KitsOnOffer.Where(kit => !kitLots.ContainsKey(kit)).ToArray())
        {
            // A null lot is stored as well; without that entry the kit would seem new at each tick
            // and be tried again.
            kitLots[kit] = kit is NewbieKitModel newbie ? AddNewbieLot(newbie) : kitsRow.Add(baseKitOfferTemplate);
            kitLots[kit]?.Initialize(kit);
        }
    }

    BankLotBase? AddNewbieLot(NewbieKitModel kit)
    {
        if (Resources.LoadTemplate(kit.TemplatePath) is { } template)
            return kitsRow.Add(new Template<GoodsKit>(template.Draft), kit.TemplateName);
        Log.Error($"Cant create Bank kit lot {kit.TemplatePath}");
        return null;
    }

    void DropLots(Func<AbstractKit, bool> isGone)
    {
        // Works on a copy of the keys because the loop removes entries. A kit without a lot just
        // loses its entry.
        foreach (var kit in kitLots.Keys.Where(isGone).ToArray())
            if (kitLots.Remove(kit, out var lot) && lot != null)
                kitsRow.Discard(lot.SceneObject);
    }
}
