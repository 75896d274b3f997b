/*
 * Keeps the offers that raise a pack's amount, in one dictionary for each currency, and tells
 * whether a sale is running. ParseOffer turns an entry of the server's list into a BankOffer, and
 * BankLot reads the result through the static methods. The start event is BankInitialized, by
 * which time the cards that show the offers exist.
 */
using Jorvat.Game.Data;
using static Jorvat.Game.Data.ProfileInfo;

namespace Jorvat.Game.Economy;

/// <summary>The sales on packs of money, by product id.</summary>
public sealed class BankOffersController : SpecialOffersController<BankOffer>
{
    readonly Dictionary<string, BankOffer> goldBankOffers = [];
    readonly Dictionary<string, BankOffer> silverBankOffers = [];

    public static BankOffersController? Instance => Sole<BankOffersController>.Instance;
    /// <summary>
    /// Without an instance each read gives a new empty dictionary: readers find no offers, and
    /// anything stored in it is lost.
    /// </summary>
    public static Dictionary<string, BankOffer> GoldBankOffers => Instance?.goldBankOffers ?? [];
    public static Dictionary<string, BankOffer> SilverBankOffers => Instance?.silverBankOffers ?? [];
    public static bool GoldSale => AnyItemOfGivenBankOffersOnSale(GoldBankOffers);
    public static bool SilverSale => AnyItemOfGivenBankOffersOnSale(SilverBankOffers);

    public override bool AnyItemIsOnSale => GoldSale || SilverSale;

    protected override IEnumerable<BankOffer> AllOffers => goldBankOffers.Values.Concat(silverBankOffers.Values);
    protected override EventId StartEvent => EventId.BankInitialized;
    protected override List<object?>? ServerList => GameData.bankOffersList;

    public static Dictionary<string, BankOffer> GetBankOffersByCurrency(PriceCurrency currency) =>
        currency == PriceCurrency.Silver ? SilverBankOffers : GoldBankOffers;

    /// <summary>
    /// An offer whose time has run out does not count, even while it is still in the dictionary.
    /// </summary>
    public static bool AnyItemOfGivenBankOffersOnSale(Dictionary<string, BankOffer> offers) =>
        offers.Values.Any(offer => offer.Remain > 0);

    protected override void ForgetOffers()
    {
        goldBankOffers.Clear();
        silverBankOffers.Clear();
    }

    protected override void ParseOffer(JsonPrefs entry, double endTime)
    {
        var id = entry.ValueString("id");
        // BankOffer.Initialize reads the pack by this id and would throw if there were none.
        if (!BankData.prices.ContainsKey(id))
            return;
        // Checked before AddOffer, so a rejected entry leaves no card behind. Of two offers for
        // the same id and currency, the first one stays.
        if (entry.ValuePrice("price") is not { } price || GetBankOffersByCurrency(price.currency).ContainsKey(id))
        {
            Log.Error($"Skipped an offer of {id}: it has no price, or is repeated");
            return;
        }
        var offer = AddOffer(SpecialOffersPage.Instance!.bankOfferTemplate);
        offer.Initialize(id, price, endTime);
        GetBankOffersByCurrency(price.currency)[id] = offer;
    }

    protected override void OnCreated()
    {
        // Set before the base class starts, because ParseOffer stores its offers through the
        // static accessors, which need the instance.
        Sole<BankOffersController>.Instance = this;
        base.OnCreated();
    }
}
