/*
 * Runs the respawn countdown after a death and sells a quicker respawn and bonuses for the next
 * life. StartRespawnCountdown sets the counter and reopens the offers, and ShowOffersThatPay hides
 * those that the end of the battle makes useless. A purchase that costs gold takes it first and
 * goes no further if that fails; then it updates the buttons and tells the server. Both bonuses
 * take their price from currentBonusPrice, which rises with each one sold and carries over from
 * one death to the next.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Signals;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hud;

public sealed partial class StatTable
{
    const string BonusButtonPrefix = "btnBuyBonus";

    public required ActivatedUpDownButton btnHasten;
    public required Label lblHastenPrice;
    public required BonusBuyingInfo buyAttack;
    public required BonusBuyingInfo buyReload;
    public SceneObject[] boosts = [];

    /// <summary>Seconds taken off the next respawn countdown.</summary>
    int respawnTimeCorrection;
    int currentBonusPrice = GameManager.BONUS_START_PRICE;

    /// <summary>The room has confirmed the own vehicle's death.</summary>
    public bool IsMyVehicleDeadInRelay
    {
        get;
        set
        {
            field = value;
            RefreshHasten();
        }
    }

    /// <summary>
    /// The tutorial never runs out of time, whatever TimeRemaining says.
    /// </summary>
    static bool IsTimeUp => !ProfileInfo.IsBattleTutorial && BattleController.TimeRemaining <= 0;

    static bool IsHastenFree => ProfileInfo.IsPlayerVip || MiscTools.CheckNewbieSandBox();

    public void OnHasten()
    {
        if (BattleController.IsBattleFinished || IsTimeUp)
            return;
        if (!IsHastenFree && !ProfileInfo.WriteoffBalance(Gold(GameData.hastenPrice)))
            return;
        // Turns the hasten button off through RefreshHasten, until the room confirms another
        // death.
        IsMyVehicleDeadInRelay = false;
        counter.MoveToEnd();
        Manager.BattleServer.BuyHastenRespawn();
        SignalManager.Bus.TryFire(new RespawnHastenBoughtSignal());
        HudAnalytics.Purchase(AnalyticsEnums.Category.RespawnHastenBuying);
    }

    public void OnBuyBonusClick(UiItem item)
    {
        var name = item.SceneObject.Name;
        if (!name.StartsWith(BonusButtonPrefix, StringComparison.Ordinal))
        {
            Log.Info("Incorrect button name for buying bonus");
            return;
        }
        HudSounds.Click();
        // The scene object's name picks the bonus: btnBuyBonusAttack gives Attack. Renaming a
        // button breaks its sale.
        var kind = name[BonusButtonPrefix.Length..];
        if (kind == "Attack")
            BuyBonus(BonusType.Attack, buyAttack);
        else if (kind == "Reload")
            BuyBonus(BonusType.Reload, buyReload);
        else
            Log.Error($"Unknown bonus type from button name ({name} = {kind})");
    }

    static ProfileInfo.Price Gold(int amount) => new(amount, ProfileInfo.PriceCurrency.Gold);

    void StartRespawnCountdown()
    {
        lblHastenPrice.Text = $"{GameData.hastenPrice}";
        RefreshHasten();
        // Seconds already spent in a called-off exit count towards the respawn: 10 less 4 leaves
        // 6. The correction is cleared next, so it serves one countdown.
        counter.StartTimer(GameData.respawnTime - respawnTimeCorrection, showCounter: !exitCounter.IsActive);
        respawnTimeCorrection = 0;
        OfferBonuses();
    }

    void RefreshHasten() =>
        btnHasten.Activated =
            IsMyVehicleDeadInRelay && (IsHastenFree || ProfileInfo.CanBuy(Gold(GameData.hastenPrice)));

    /// <summary>Nothing is sold for a life that the end of the battle forestalls.</summary>
    void ShowOffersThatPay()
    {
        // With 12 seconds of battle left and 10 on the counter there is a life to buy for; at 10
        // and 10 there is not.
        var willRespawn = ProfileInfo.IsBattleTutorial || BattleController.TimeRemaining > counter.CurrentCount;
        foreach (var boost in boosts)
            boost.IsActive = willRespawn;
        btnHasten.SceneObject.IsActive = !IsTimeUp;
    }

    void OfferBonuses()
    {
        // Unblock first, because a blocked offer ignores a new price.
        buyAttack.Blocked = buyReload.Blocked = false;
        buyAttack.Price = buyReload.Price = currentBonusPrice;
    }

    void BuyBonus(BonusType type, BonusBuyingInfo offer)
    {
        var price = offer.Price;
        if (!ProfileInfo.WriteoffBalance(Gold(price)))
            return;
        BattleController.RememberBonus(type, price);
        // Blocked before the prices rise, so that the sold offer goes on showing what was paid.
        offer.Blocked = true;
        // Rounded down: at a ratio of 1.5, a price of 15 becomes 22.
        currentBonusPrice = (int)(GameManager.BONUS_PRICE_INCREASE_RATIO * currentBonusPrice);
        buyAttack.Price = buyReload.Price = currentBonusPrice;
        // The gold just spent may have been what hastening would cost.
        RefreshHasten();
        Manager.BattleServer.BuyRespawnBonus(type, price);
        SignalManager.Bus.TryFire(new RespawnBonusBoughtSignal(type.ToFriendlyString()));
        HudAnalytics.Purchase(AnalyticsEnums.Category.RespawnBonusBuying, AnalyticsEnums.Subject.BonusType, type);
        HudAnalytics.Purchase(AnalyticsEnums.Category.RespawnBonusBuying);
    }

    /// <summary>One button that sells a bonus for the next life. A blocked one is off, and its price frozen.</summary>
    public sealed class BonusBuyingInfo(Label priceLabel, ActivatedUpDownButton button)
    {
        public int Price
        {
            get;
            set
            {
                if (Blocked)
                    return;
                field = value;
                RefreshButton();
            }
        } = GameManager.BONUS_START_PRICE;

        public bool Blocked
        {
            get;
            set
            {
                field = value;
                RefreshButton();
            }
        }

        public bool Loading
        {
            get;
            set
            {
                field = value;
                RefreshButton();
            }
        }

        public void RefreshButton()
        {
            priceLabel.Text = $"{Price}";
            button.Activated = !Blocked && !Loading && ProfileInfo.CanBuy(Gold(Price));
        }
    }
}
