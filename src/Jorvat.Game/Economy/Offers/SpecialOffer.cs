using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>A sale that runs until a set time. It stands on its card.</summary>
public abstract class SpecialOffer : Component
{
    public int Id { get; protected set; }

    /// <summary>Unix seconds.</summary>
    public double EndTime { get; protected set; }

    /// <summary>The offer runs while this many seconds are above zero.</summary>
    public long Remain => (long)(EndTime - GameData.CorrectedCurrentTimeStamp);

    /// <summary>The player has made all the use of it that is allowed.</summary>
    public virtual bool IsLimited => false;

    public SpecialOfferTemplate OfferFrame => field ??= SceneObject.Require<SpecialOfferTemplate>();

    protected virtual bool IsOver => Remain <= 0;

    public void SubscribeOnTimer()
    {
        UnsubscribeFromTimer();
        HangarController.OnTimerTick += OnTick;
        ShowTime();
    }

    public void UnsubscribeFromTimer() => HangarController.OnTimerTick -= OnTick;

    /// <summary>Ends the sale, and takes its card away.</summary>
    public void Withdraw()
    {
        EndTime = 0;
        UpdateItem();
        SpecialOffersPage.Instance!.row.Discard(SceneObject);
    }

    public virtual void UpdateItem() => OfferFrame.SetActive(!IsOver && !IsLimited);

    protected void InitializeOfferFrame()
    {
        OfferFrame.btnBuy.ItemClicked += OnBuyClick;
        ShowTexts();
        SetSprite();
        SceneObject.Name = GetType().Name;
    }

    protected abstract void OnBuyClick(UiItem button);

    protected virtual void SetBtn() => OfferFrame.lblBuy.Text = Localizer.GetText("lblBuy");

    protected abstract void SetPrice();

    protected virtual void SetSprite() { }

    protected virtual void SetInfo() { }

    protected override void OnCreated()
    {
        this.Listen(EventId.ProfileInfoLoadedFromServer, UpdateItem);
        this.Listen(EventId.OnLanguageChange, ShowTexts, priority: 4);
    }

    protected override void OnDestroyed() => UnsubscribeFromTimer();

    void ShowTexts()
    {
        SetBtn();
        SetPrice();
        SetInfo();
    }

    void ShowTime() => OfferFrame.timer.Text = Clock.GetTimerString(Math.Max(Remain, 0));

    void OnTick(double timeStamp)
    {
        ShowTime();
        if (!IsOver)
            return;
        UnsubscribeFromTimer();
        UpdateItem();
    }
}
