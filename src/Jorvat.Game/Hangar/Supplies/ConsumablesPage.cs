/*
 * Runs the consumables page: it builds an item for each known consumable, sends purchases to the
 * backend and starts the battle. Items are created at AfterHangarInit and kept in a list, through
 * which the page redraws them and locks their buy buttons. A purchase passes from an item to
 * BuyConsumable and returns through the item's callback, which refreshes the page. The slots
 * themselves belong to ConsumableInventory, loaded when the page is created.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Signals;
using Jorvat.Game.Squads;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hangar;

/// <summary>The last page before a battle, on which consumables are bought and packed.</summary>
public sealed class ConsumablesPage : Component
{
    public const string PageName = "ConsumablesPage";

    /// <summary>Where earlier versions kept the three slots.</summary>
    static readonly string[] OldSlotKeys = ["FirstBattleItem", "SecondBattleItem", "ThirdBattleItem"];

    public enum Tab
    {
        Consumables,
        Kits,
    }

    public required StateEventSender wrapper;
    public required ToggleGroup tabs;

    /// <summary>One for each tab.</summary>
    public required SceneObject[] pages;
    public required SimpleItemsPanel consumableItemsPanel;
    public required SimpleItemsPanel consumableKitsPanel;
    public required ConsumableInventory inventoryPanel;

    readonly List<ConsumableItem> items = [];
    /// <summary>
    /// Set from the moment an order is prepared until its answer, so that a second order cannot
    /// start in between.
    /// </summary>
    bool isWaitingServerAnswer;
    bool isAutoSetExecuted;

    public static ConsumablesPage? Instance => Sole<ConsumablesPage>.Instance;

    public void Refresh()
    {
        items.ForEach(item => item.UpdateComponents());
        inventoryPanel.Refresh();
    }

    /// <summary>The second callback learns whether the lot was bought.</summary>
    public void BuyConsumable(int id, Action beforeRequest, Action<bool> afterResult)
    {
        // A refused click ends here or at the bank without calling either callback, so a caller
        // must not prepare anything that only afterResult would undo.
        if (isWaitingServerAnswer || DoubleClick.IsUnderWay)
            return;
        var price = GameData.consumableInfos[id].Price.ToPrice();
        if (!ProfileInfo.CanBuy(price))
        {
            HangarController.Instance!.GoToBankFor(price, voiceRequired: false);
            return;
        }

        isWaitingServerAnswer = true;
        var request = Manager.Instance.CreateRequest("/shop/buyConsumable");
        request.Form.Add("consumableId", id).Add("owned", ProfileInfo.consumableInventory.GetValueOrDefault(id));
        beforeRequest();
        SetOrderButtonsActivated(false);
        Manager.StartAsyncRequest(
            request,
            _ =>
            {
                // Finish comes first, so listeners to the purchase find the waiting flag cleared
                // and the item already updated.
                Finish(true);
                SignalManager.Bus.Fire(new ConsumableBoughtSignal(id));
                Dispatcher.Send(EventId.ConsumableBought, id);
            },
            response =>
            {
                SignalManager.Bus.Fire(new BuyInGameFailedSignal(response));
                ShopRequest.ExplainOutage(response);
                Finish(false);
            }
        );

        void Finish(bool bought)
        {
            isWaitingServerAnswer = false;
            // The page may be gone when the answer arrives. The flag is cleared all the same, but
            // the buttons and the item's callback are left alone.
            if (IsDestroyed)
                return;
            SetOrderButtonsActivated(true);
            afterResult(bought);
        }
    }

    /// <summary>
    /// The cases are tried in order. A squad member under a captain is only reminded of him, a
    /// squad outside a room gets no reaction, and a squad that is not ready gets a reminder. A
    /// player without a squad falls through to the battle on the last map.
    /// </summary>
    public void OnBattleClick()
    {
        if (SquadFacade.IsLedByCaptain)
        {
            if (!KorvixSplashScreen.IsShowed)
                HangarController.RemindOfCaptain();
        }
        else if (SquadFacade.InSquad && !Multiplayer.InRoom)
            return;
        else if (SquadFacade.InSquad && !SquadFacade.IsAllPlayersReady)
            HangarController.RemindOfReadiness();
        else
            HangarController.Instance!.EnterBattle(MapFramesCreator.GetMapForBattle(ProfileInfo.lastMapId));
    }

    protected override void OnCreated()
    {
        Sole<ConsumablesPage>.Instance = this;
        wrapper.StateChanged += OnWrapperStateChanged;
        tabs.Changed += OnTabChanged;
        this.Listen(EventId.AfterHangarInit, AfterHangarInit);
        this.Listen(EventId.ProfileInfoLoadedFromServer, () => items.ForEach(item => item.UpdateComponents()));
        ConsumableInventory.LoadInventory();
    }

    /// <summary>One order at a time.</summary>
    void SetOrderButtonsActivated(bool activated) => items.ForEach(item => item.btnBuy.Activated = activated);

    void AfterHangarInit()
    {
        HangarCameraController.Instance?.nonCamRotationWindows.Add(SceneObject);
        foreach (var consumableId in GameData.consumableInfos.Keys)
        {
            var item = consumableItemsPanel.CreateItem<ConsumableItem>()!;
            item.Initialize(consumableId);
            items.Add(item);
        }
        // The length is measured once, after the last item has been added.
        consumableItemsPanel.ScrollableItemsBehaviour.UpdateContentLength();
        consumableKitsPanel.ScrollableItemsBehaviour.UpdateContentLength();
    }

    void OnTabChanged(ToggleGroup buttonGroup)
    {
        foreach (var (index, page) in pages.Index())
            page.IsActive = index == buttonGroup.SelectedIndex;
    }

    void OnWrapperStateChanged(StateEventSender sender, bool enabled)
    {
        if (!enabled)
            return;
        // Runs at the first opening only. A key that was not saved gives Empty and finds no item,
        // and a consumable the player has run out of is skipped. An old choice whose slot is taken
        // moves to a later free one.
        if (!isAutoSetExecuted)
            foreach (var (slot, key) in OldSlotKeys.Index())
                items
                    .Find(item => item.ConsumableId == SettingsStore.GetInt(key, ConsumableInventory.Empty))
                    ?.AddToInventoryPosition(slot);
        isAutoSetExecuted = true;
        Refresh();
    }
}
