/*
 * Sells a full tank for gold, shows the time to the next can and offers a friend invitation. The
 * wrapper's state change drives the page: OnShown subscribes to the ticks and invitation events
 * and fills the labels, and OnHidden takes the same subscriptions away. A purchase runs from
 * BuyFuel through a backend request to OnBought or the failure callback, with isBusy held in
 * between. The page can close before the answer arrives, so OnBought must work in either state.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Signals;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>The page that sells a full tank and counts down to the next can.</summary>
public sealed class RefillGasTank : Component
{
    public const string PageName = "RefillGasTank";

    public static RefillGasTank? instance => Sole<RefillGasTank>.Instance;

    public required StateEventSender wrapper;
    public required Label timer;
    public required Label[] lblRefillAllGas;
    public required SceneObject inviteBonus;
    public required Label inviteBonusValue;
    public SceneObject? inviteButton;

    bool isBusy;

    /// <summary>Seconds until the tank is full.</summary>
    public static int RefillSecondsRemainingFull => SecondsFor(ProfileInfo.MaxFuel - ProfileInfo.Fuel);

    /// <summary>
    /// A missing social service fails the pattern as well, so null counts as no invitation.
    /// </summary>
    static bool CanInvite =>
        GameData.isBonusForSocialActivityEnabled
        && SocialSettings.GetSocialService() is { Platform: not (SocialPlatform.Undefined or SocialPlatform.Facebook) };

    /// <summary>
    /// Minutes are not split into hours: 125 gives 2:05 and 3700 gives 61:40.
    /// </summary>
    public static string GetTimeForTimer(int seconds) => $"{seconds / 60}:{seconds % 60:00}";

    public void ShowRefillGasTankWindow()
    {
        if (ProfileInfo.IsFullTank)
            return;
        MenuController.NextSound();
        GUIPager.SetActivePage(PageName, true, !GameData.IsGame(Game.Jorvat));
    }

    /// <summary>
    /// The checks run in order: a full tank ends the call, too little gold leads to the bank, and
    /// only then is a request considered.
    /// </summary>
    public void BuyFuel()
    {
        if (ProfileInfo.IsFullTank)
        {
            MenuController.CheckBoxSound();
            return;
        }
        if (ProfileInfo.Gold < ProfileInfo.GoldForFullFuelTank)
        {
            MenuController.NextSound();
            HangarController.Instance!.GoToBankFor(
                new(ProfileInfo.GoldForFullFuelTank, ProfileInfo.PriceCurrency.Gold)
            );
            return;
        }

        MenuController.BuyingConsumablesSound();
        // The sound has already played, but a second press sends no second purchase while the
        // first is unanswered. Both callbacks must clear the flag, or buying would stay blocked.
        if (isBusy)
            return;
        isBusy = true;
        Manager.StartAsyncRequest(
            Manager.Instance.CreateRequest("/shop/buyFullFuel"),
            OnBought,
            response =>
            {
                SignalManager.Bus.Fire(new BuyInGameFailedSignal(response));
                ShopRequest.ExplainOutage(response);
                isBusy = false;
            }
        );
    }

    public void InviteFriends()
    {
        // Checked again on the press, because the button shows the state as of the last
        // CheckForButton.
        if (CanInvite)
            SocialSettings.GetSocialService().InviteFriend();
    }

    public void Cancel()
    {
        GUIPager.Back();
        Report(AnalyticsEnums.Action.ClosedWindow);
    }

    protected override void OnCreated()
    {
        Sole<RefillGasTank>.Instance = this;
        // The platform decides whether inviting is possible, so the button is checked again once
        // it is known.
        this.Listen(EventId.AfterWebPlatformDefined, CheckForButton);
        wrapper.StateChanged += (_, shown) => (shown ? (Action)OnShown : OnHidden)();
    }

    /// <summary>
    /// Whatever is subscribed here must be removed in OnHidden; otherwise handlers would pile up
    /// with each showing and run while the page is hidden.
    /// </summary>
    void OnShown()
    {
        SocialSettings.OnLastInviteChanged += CheckForButton;
        Dispatcher.Subscribe(EventId.FriendInviteSuccess, FriendInviteSuccess);
        HangarController.OnTimerTick += OnTick;
        HelpTools.SetTextToAllLabelsInCollection(
            lblRefillAllGas,
            Localizer.GetText("lblRefillGasTank", ProfileInfo.GoldForFullFuelTank)
        );
        inviteBonusValue.Text = $"+{GameData.fuelForInvite}";
        ShowTime();
        CheckForButton();
    }

    void OnHidden()
    {
        SocialSettings.OnLastInviteChanged -= CheckForButton;
        Dispatcher.Unsubscribe(EventId.FriendInviteSuccess, FriendInviteSuccess);
        HangarController.OnTimerTick -= OnTick;
    }

    static int SecondsFor(double cans) => (int)Math.Round(cans * GameData.refuellingTime);

    /// <summary>
    /// Fuel % 1 is the filled part of the current can. With 3.25 cans and a refuellingTime of 600,
    /// the missing 0.75 takes 450 seconds, shown as 7:30; a whole number of cans gives the time of
    /// a full can.
    /// </summary>
    void ShowTime() => timer.Text = GetTimeForTimer(ProfileInfo.IsFullTank ? 0 : SecondsFor(1 - ProfileInfo.Fuel % 1));

    void OnTick(double timeStamp) => ShowTime();

    void CheckForButton()
    {
        inviteButton?.IsActive = CanInvite;
        inviteBonus.IsActive = SocialSettings.PromisesBonusForInvite;
    }

    void OnBought(Response response)
    {
        isBusy = false;
        // If the player has already left, going back would close some other page, so that step is
        // skipped while the events below are still sent.
        if (wrapper.IsRunning)
        {
            MenuController.ShowUserInfo();
            GUIPager.Back();
        }
        Dispatcher.Send(EventId.BuyFuel);
        SignalManager.Bus.Fire(new FuelBoughtSignal());
        Report(AnalyticsEnums.Action.Bought);
    }

    /// <summary>
    /// Cancel closes the page, so an invitation that succeeds is also reported as a closed window.
    /// </summary>
    void FriendInviteSuccess(EventId id, EventInfo? info)
    {
        Dispatcher.Send(EventId.BuyFuelForInvite);
        Cancel();
    }

    public static void Report(AnalyticsEnums.Action action) =>
        EventAnalyticsWrapper.LogEvent(
            new AnalyticsEventParameters()
                .SetCategory(AnalyticsEnums.Category.FuelBuying)
                .SetAction(action)
                .SetLabel(AnalyticsEnums.Subject.PlayerLevel, ProfileInfo.Level)
                .SetValue(ProfileInfo.Gold)
        );
}
