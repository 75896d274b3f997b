/*
 * Makes camouflage offers from the server's list by way of ShopOffersController, and writes the
 * label of the free vehicle's camouflage. That label is set when the hangar has started and again
 * on a language change. Its number comes from FreeCamoDamagePercent, which the free vehicle's card
 * uses too.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>The sales on camouflages, and the camouflage that comes with the free vehicle.</summary>
public sealed class PatternOffersController : ShopOffersController<PatternOffer>
{
    public static readonly Dictionary<Game, int> FreeVehicleCamos = new() { [Game.Jorvat] = 11 };

    public required Label lblFreeCamo;

    public static PatternOffersController? Instance => Sole<PatternOffersController>.Instance;

    protected override List<object?>? ServerList => GameData.patternOffersList;
    protected override Template<SpecialOfferTemplate> FrameTemplate => SpecialOffersPage.Instance!.patternOfferTemplate;

    /// <summary>Null until the hangar has started.</summary>
    public static float? FreeCamoDamagePercent()
    {
        if (HangarController.Instance is not { IsInitialized: true })
            return null;
        // A game without an entry gives id 0, which is looked up like any other.
        var id = FreeVehicleCamos.GetValueOrDefault(GameData.ClearGameFlags(GameData.CurrentGame));
        if (PatternPool.Instance?.GetItemById(id) is { } camouflage)
            return MathF.Round(camouflage.damageGain * 100, 1);
        Log.Warning($"PatternShop doesn't contain pattern ID {id}");
        // Also null when the pool lacks the camouflage, so callers must be ready for it after the
        // start too.
        return null;
    }

    protected override IShopItem? Find(int id) => PatternPool.Instance!.GetItemById(id);

    protected override void OnCreated()
    {
        Sole<PatternOffersController>.Instance = this;
        base.OnCreated();
        this.Listen(EventId.AfterHangarInit, SetFreePatternDetails);
        this.Listen(EventId.OnLanguageChange, SetFreePatternDetails);
    }

    void SetFreePatternDetails()
    {
        // A language change before the hangar has started leaves the label alone; AfterHangarInit
        // sets it later.
        if (FreeCamoDamagePercent() is { } gain)
            lblFreeCamo.Text = Localizer.GetText("lblFreeCamo", gain);
    }
}
