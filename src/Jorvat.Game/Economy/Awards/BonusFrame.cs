/*
 * Displays one day's bonus and lets the player claim it if the day is today's. Setup may run
 * repeatedly on the same frame; it prepares the claim signal, picks the pictures and wires the
 * button. A click posts the request, and a successful answer marks the bonus as obtained, leaves
 * the page and sends the signals. The btnDisabled flag bars further requests until an answer or an
 * exception.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Signals;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>One day of the bonus cycle: taken, today's or still to come.</summary>
public sealed class BonusFrame : Component
{
    /// <summary>The largest amount that each pile stands for, from the smallest pile on.</summary>
    static readonly int[] GoldPiles = [5, 10, 15, 20, 100_000];
    static readonly int[] SilverPiles = [1000, 2000, 3000, 4000, 5_000_000];

    public required UiItem takeBonusBtn;
    public required Sprite sprCurrencyBig;
    public required Sprite bgFrame;
    public required Label[] dayNumLabels;
    public ActivatedUpDownButton? objectsToChangeAlphaWhenDayPassed;
    public ActivatedUpDownButton? objectsToActivateForCurrentDay;
    public ActivatedUpDownButton? objectsToActivateInFutureDays;
    public SceneObject? sprArrow;
    public Label? awardText;
    public Sprite? awardSprite;

    DailyBonusTakenSignal claim = null!;
    bool btnDisabled;

    public void Setup(int day, ProfileInfo.Price price, bool isLast)
    {
        claim = new(price, day);
        sprArrow?.IsActive = !isLast;
        price.ShowOn(awardText, awardSprite);
        foreach (var label in dayNumLabels)
            label.Text = Localizer.GetText("lblBonusDay", day);
        ShowPile(price);

        // The index counts from zero and the days from one: index 2 makes day 3 today's, days 1
        // and 2 passed and day 4 future.
        var today = ProfileInfo.dailyBonusIndex + 1;
        objectsToChangeAlphaWhenDayPassed?.Activated = day < today;
        objectsToActivateForCurrentDay?.Activated = day == today;
        objectsToActivateInFutureDays?.Activated = day > today;
        // Removed first because frames are reused: a second Setup would otherwise post two
        // requests per click, and yesterday's frame would stay claimable.
        takeBonusBtn.Clicked -= OnClickObtainDailyBonus;
        if (day == today)
            takeBonusBtn.Clicked += OnClickObtainDailyBonus;
    }

    public void SetSpriteDependingOnBonusAmount(int min, int max, int amount, string spriteName)
    {
        // Both bounds are inclusive; an amount outside them leaves the sprite alone.
        if (amount >= min && amount <= max)
            sprCurrencyBig.SpriteName = spriteName;
    }

    public void OnClickObtainDailyBonus()
    {
        if (btnDisabled)
            return;
        btnDisabled = true;
        // Catches only failures in building or starting the request. A failed answer goes to
        // OnClaimFailed, and both ways free the button for another try.
        try
        {
            var request = Manager.Instance.CreateRequest("/player/getDailyBonus");
            request.Form.Add("playerId", ProfileInfo.profileId);
            Manager.StartAsyncRequest(request, OnDailyBonusObtained, OnClaimFailed);
        }
        catch (Exception failure)
        {
            btnDisabled = false;
            Manager.ReportException("DailyBonus.TakeDailyBonusBtn", failure);
        }
    }

    public void OnDailyBonusObtained(Response response)
    {
        btnDisabled = false;
        ProfileInfo.dailyBonusIsObtained = true;
        // Only the page's own steps depend on the frame still existing; the profile and the
        // signals are updated regardless.
        if (!IsDestroyed)
        {
            MenuController.ShowUserInfo();
            GUIPager.LeadHomeFrom(DailyBonus.PageName);
        }
        SignalManager.Bus.TryFire(claim);
        Dispatcher.Send(EventId.DailyBonusTaken, claim.Day);
    }

    void OnClaimFailed(Response response)
    {
        btnDisabled = false;
        Log.Error("Failed to obtain daily bonus");
        ShopRequest.ExplainOutage(response, "GiftUnanswered");
    }

    void ShowPile(ProfileInfo.Price price)
    {
        var piles = price.currency == ProfileInfo.PriceCurrency.Gold ? GoldPiles : SilverPiles;
        // Each range starts one above the previous pile. 12 gold misses 0 to 5 and 6 to 10, falls
        // into 11 to 15 and gets the suffix _3. An amount above the last pile keeps the earlier
        // sprite.
        for (var i = 0; i < piles.Length; i++)
            SetSpriteDependingOnBonusAmount(
                i == 0 ? 0 : piles[i - 1] + 1,
                piles[i],
                price.value,
                $"{price.SpriteName}_{i + 1}"
            );
    }
}
