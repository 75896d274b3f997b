using Jorvat.Game.Data;
using Jorvat.Game.Hangar;

namespace Jorvat.Game.Economy;

/// <summary>Turns the backend's list of one kind of sale into cards, and marks the button of their shop.</summary>
public abstract class SpecialOffersController<T> : Component, IOffersController
    where T : SpecialOffer, new()
{
    public SaleSticker? saleSticker;

    /// <summary>The backend's list from which the offers were made.</summary>
    string? shownList;

    public bool Initialized { get; private set; }
    public virtual bool AnyItemIsOnSale => AllOffers.Any(offer => offer.Remain > 0);

    /// <summary>Per cent; -1 without a discount.</summary>
    public int MaxDiscount =>
        AllOffers
            .OfType<ShopOffer>()
            .Where(offer => offer is { Remain: >= 0, IsOwned: false })
            .Max(offer => (int?)offer.Discount)
        ?? -1;

    protected abstract IEnumerable<T> AllOffers { get; }

    /// <summary>What must have happened before the offers can be read.</summary>
    protected virtual EventId StartEvent => EventId.AfterHangarInit;
    protected abstract List<object?>? ServerList { get; }

    public void RefreshOffers()
    {
        SubscribeOnTickSaleSticker();
        foreach (var offer in AllOffers)
        {
            offer.SubscribeOnTimer();
            offer.UpdateItem();
        }
    }

    public void SubscribeOnTickSaleSticker()
    {
        HangarController.OnTimerTick -= SetHangarShopSaleSticker;
        HangarController.OnTimerTick += SetHangarShopSaleSticker;
    }

    /// <summary>Makes the entry's offer, unless it is not for this player.</summary>
    protected abstract void ParseOffer(JsonPrefs entry, double endTime);

    /// <summary>Makes room for other offers, perhaps of the same things.</summary>
    protected abstract void ForgetOffers();

    protected static T AddOffer(Template<SpecialOfferTemplate> template) =>
        SpecialOffersPage.Instance!.Add<T>(template);

    protected override void OnCreated()
    {
        this.Listen(StartEvent, Init);
        this.Listen(EventId.ProfileInfoLoadedFromServer, Renew);
    }

    void Init()
    {
        if (Initialized)
            return;
        ParseOffers();
        GameData.allOffersList.AddRange(AllOffers);
        if (SpecialOffersPage.Controllers.All(controller => controller is { Initialized: true }))
            Dispatcher.Send(EventId.SpecialOffersInitialized, new EventInfo_SimpleEvent());
    }

    /// <summary>Each day's first profile brings new sales.</summary>
    void Renew()
    {
        if (!Initialized || ServerList.ToJsonString() == shownList)
            return;
        var ended = AllOffers.ToArray();
        ForgetOffers();
        ParseOffers();
        foreach (var offer in ended)
        {
            GameData.allOffersList.Remove(offer);
            offer.Withdraw();
        }
        GameData.allOffersList.AddRange(AllOffers);
        SpecialOffersPage.Instance!.Shuffle();
    }

    void ParseOffers()
    {
        shownList = ServerList.ToJsonString();
        ServerLists.ReadEach(
            ServerList ?? [],
            "an offer",
            node =>
            {
                var entry = new JsonPrefs(node);
                ParseOffer(entry, entry.ValueDouble("endTime", -1));
            }
        );
        RefreshOffers();
        Initialized = true;
    }

    void SetHangarShopSaleSticker(double timeStamp)
    {
        if (AnyItemIsOnSale)
        {
            saleSticker?.ShowDiscount(MaxDiscount);
            return;
        }
        saleSticker?.SetActive(false);
        HangarController.OnTimerTick -= SetHangarShopSaleSticker;
    }
}
