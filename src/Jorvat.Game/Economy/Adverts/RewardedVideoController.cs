/*
 * Ties two buttons, one for doubling a battle's income and one for a module delivery, to rewarded
 * videos. While enabled, it holds the service supplied by ThirdPartyAdsManager, listens to its
 * events and runs a loop that shows or hides the delivery button. A click goes through Watch,
 * which records the state and starts the video. The finished event posts a report whose answer
 * announces the reward, and the closed event posts a cancellation. Both read _state to know which
 * video was running.
 */
using System.Diagnostics.CodeAnalysis;
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Hud;
using Jorvat.Game.Scores;
using Jorvat.Game.Signals;
using Jorvat.Game.Ui;
using ModuleType = Jorvat.Game.Data.TankModuleInfos.ModuleType;

namespace Jorvat.Game.Economy;

/// <summary>Offers a video that doubles a battle's income or delivers a module, and tells the backend how it ended.</summary>
[SuppressMessage("Design", "CA1001", Justification = "OnDisabled disposes of it.")]
public sealed class RewardedVideoController : Component
{
    public enum State
    {
        Idle,
        Delivery,
        AfterBattle,
    }

    public required UiItem btnAfterBattleScreen;
    public required ActivatedUpDownButton btnDeliverFree;
    public Label? moduleInfoText;

    /// <summary>No video is offered for a delivery that would arrive before its end.</summary>
    public float videoSeconds;

    /// <summary>Takes the place of the button once the backend has paid.</summary>
    public Label? lblIncomeDoubled;

    ThirdPartyAdsService? _service;
    CancellationTokenSource? cts_UpdateAsync;
    State _state;
    /// <summary>
    /// Mirrors the delivery button's visibility, so that the loop can compare what is shown with
    /// what should be.
    /// </summary>
    bool m_show;

    /// <summary>What was under way when the video began; the player may look at something else by its end.</summary>
    (int VehicleId, ModuleType Module) delivery;

    public bool ShowOnAfterBattleScreen { get; private set; }
    public bool ShowOnDeliveryScreen { get; private set; }

    /// <summary>The video is offered once a delivery is at most this many seconds away.</summary>
    public int TimeToShowOnDeliveryScreen { get; private set; }

    /// <summary>
    /// Without a current vehicle or an awaited module the pattern fails and the answer is false.
    /// The lower bound is exclusive and the upper inclusive: with a 30 second video and a limit of
    /// 600, a wait of 30 is refused and waits from 31 to 600 are accepted.
    /// </summary>
    bool IsDeliveryNear =>
        ShowOnDeliveryScreen
        && Shop.CurrentVehicle is { Upgrades: { IsAwaitingModule: true } upgrades }
        && upgrades.moduleReadyTime - GameData.CurrentTimeStamp is var wait
        && wait > videoSeconds
        && wait <= TimeToShowOnDeliveryScreen;

    protected override void OnCreated()
    {
        btnAfterBattleScreen.Clicked += () => Watch(State.AfterBattle, AdsRewardType.BattleX2);
        btnDeliverFree.Item.Clicked += OnDeliverFreeClick;
        this.Listen(EventId.ProfileInfoLoadedFromServer, ReadOffers);
    }

    /// <summary>
    /// The button is hidden before the loop starts, so m_show begins as false. Without a service
    /// there is neither a subscription nor a loop, and the delivery button stays hidden.
    /// </summary>
    protected override void OnEnabled()
    {
        ReadOffers();
        ShowDeliveryOffer(false);
        _service = ThirdPartyAdsManager.GetServiceByGamePlacementID(GamePlacementID.AfterBattle);
        if (_service is null)
            return;

        _service.OnRewardedVideoFinished += OnFinished;
        _service.OnRewardedVideoClosed += OnClosed;
        _service.OnRewardedVideoFailedToShow += WithdrawBattleOffer;
        cts_UpdateAsync = new();
        UpdateAsync(_service, cts_UpdateAsync.Token).Forget();
    }

    protected override void OnStarted() =>
        btnAfterBattleScreen.SceneObject.IsActive =
            ShowOnAfterBattleScreen
            && _service?.HasAdContentForGamePlacement(GamePlacementID.AfterBattle, AdsType.Rewarded) == true;

    /// <summary>
    /// Undoes OnEnabled: the token ends the loop, and the handlers go because the next OnEnabled
    /// adds them again, which would otherwise report each video twice.
    /// </summary>
    protected override void OnDisabled()
    {
        cts_UpdateAsync = cts_UpdateAsync.DisposeTokenWithCancel();
        _service?.OnRewardedVideoFinished -= OnFinished;
        _service?.OnRewardedVideoClosed -= OnClosed;
        _service?.OnRewardedVideoFailedToShow -= WithdrawBattleOffer;
    }

    void ReadOffers()
    {
        var prefs = new JsonPrefs(ProfileInfo.adsDict);
        // The delivery offer counts as on when its key is absent. A time limit of 0 still offers
        // nothing as long as videoSeconds is not negative.
        ShowOnAfterBattleScreen = prefs.ValueBool("afterBattleScreen/show");
        ShowOnDeliveryScreen = prefs.ValueBool("deliveryScreen/show", true);
        if (prefs.Contains("deliveryScreen/show"))
            Log.Info($"!!!prefs {ShowOnDeliveryScreen}");
        TimeToShowOnDeliveryScreen = prefs.ValueInt("deliveryScreen/timeToShow");
    }

    async Task UpdateAsync(ThirdPartyAdsService service, CancellationToken token)
    {
        while (true)
        {
            // Sleeps while the button is right. Near a delivery it wakes if the button is hidden
            // or the service has run out of videos; otherwise it wakes only if the button is still
            // showing and has to go.
            await Frames.Until(() => IsDeliveryNear ? !(m_show && service.HasRewardedVideos) : m_show, token);
            var show =
                IsDeliveryNear
                && await service.WarmUpAdPlacementAsync(GamePlacementID.ModuleDelivery, AdsType.Rewarded);
            // A failed warm-up leaves the wait above satisfied at once, so this pause limits
            // retries to one a frame. The warm-up takes no token, so a cancellation during it
            // takes effect here, before the button is touched.
            await Frames.Next(token);
            ShowDeliveryOffer(show);
        }
    }

    void ShowDeliveryOffer(bool show)
    {
        btnDeliverFree.SceneObject.IsActive = m_show = show;
        moduleInfoText?.SceneObject.IsActive = !show;
    }

    void OnDeliverFreeClick()
    {
        var vehicle = Shop.CurrentVehicle!;
        // Kept now because the reward is announced only after the video and the backend's answer,
        // when another vehicle may be current.
        delivery = (vehicle.Info.id, vehicle.Upgrades.awaitedModule);
        Watch(State.Delivery, AdsRewardType.ModuleDeliver);
        ReadOffers();
    }

    void Watch(State state, AdsRewardType reward)
    {
        // Set before the video starts, since the service's event handlers and Report depend on it.
        _state = state;
        Dispatcher.Send(EventId.RewardedAdsStarted, state);
        _service?.ShowRewardedVideo(reward);
    }

    void OnFinished()
    {
        // Copied before the request, because another click may overwrite both fields before the
        // answer arrives.
        var (state, (vehicleId, module)) = (_state, delivery);
        Manager.StartAsyncRequest(
            Report("/ads/watching/finished"),
            answer =>
            {
                // The backend has been told by now; only the announcement is dropped when the
                // component is gone.
                if (IsDestroyed)
                    return;
                if (state == State.Delivery)
                    AnnounceDelivery(Shop.GetVehicle(vehicleId), module);
                else
                    AnnounceDoubledIncome(answer.Prefs.Section("paid"));
            }
        );
    }

    static void AnnounceDelivery(UserVehicle vehicle, ModuleType module)
    {
        // Comes before the signal, which carries the module level read after this call.
        ModuleShop.Instance!.ModuleReceived(vehicle, module);
        Dispatcher.Send(EventId.DeliveryForADS, new ModuleUpgrade(module, vehicle.GetModuleLevel(module)));
    }

    void AnnounceDoubledIncome(JsonPrefs paid)
    {
        Manager.BattleServer.result.AddIncome(paid);
        AfterBattleStatistic.Instance?.ShowRaisedIncome();
        // The leaderboards came with the experience that the battle had earned at first.
        ScoresManager.Instance?.SaveScoresToServer();
        btnAfterBattleScreen.SceneObject.IsActive = false;
        lblIncomeDoubled?.SceneObject.IsActive = true;
        MenuController.BuyingSound();
    }

    void OnClosed()
    {
        WithdrawBattleOffer();
        Manager.StartAsyncRequest(Report("/ads/watching/canceled"));
    }

    void WithdrawBattleOffer()
    {
        // A delivery video that fails or is closed leaves the after-battle button as it was.
        if (_state == State.AfterBattle)
            btnAfterBattleScreen.SceneObject.IsActive = false;
    }

    Request Report(string path)
    {
        var request = Manager.Instance.CreateRequest(path);
        // Any state but AfterBattle is sent as a delivery.
        request.Form.Add("screen", _state == State.AfterBattle ? "afterBattle" : "delivery");
        return request;
    }
}
