/*
 * Shows one consumable with its count, price and lock, and turns clicks into changes of the battle
 * slots or into orders. The truth lies in ProfileInfo and ConsumableInventory; UpdateComponents
 * copies it to the widgets and has to follow a change of either. Orders go through
 * ConsumablesPage, which calls back to OnAnswered.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hangar;

/// <summary>A consumable on the page: a click takes it into battle or leaves it behind, and its button buys a lot.</summary>
public sealed class ConsumableItem : ScrollableItem
{
    public required Sprite sizeBg;
    public required Label lblDescription;
    public required Label lblCount;
    public required Toggle checkBox_ForBattle;
    public required Sprite[] sprites;
    public required PriceRenderer setPriceScript;
    public required ActivatedUpDownButton btnBuy;

    /// <summary>The button's caption. It says so where VIP has to come first.</summary>
    public required LabelLocalizationAgent lblBuy;

    /// <summary>Stands in the button's place until the backend would sell the consumable to a player of this level.</summary>
    public required Label lblLockedUntilLevel;
    public Label? lblLotSize;
    public SceneObject? vipMark;

    public int ConsumableId { get; private set; }
    public int Count => ProfileInfo.consumableInventory.GetValueOrDefault(ConsumableId);
    public override Vector2 Size => sizeBg.Size * sizeBg.Scale;

    ConsumableInfo Info => GameData.consumableInfos[ConsumableId];

    public override void Initialize(params object[] parameters)
    {
        // The first parameter must be the id as an int. It is stored before UpdateComponents,
        // because Info looks the consumable up by it.
        ConsumableId = (int)parameters[0];
        SceneObject.Name = $"Consumable_{ConsumableId}";
        this.Listen(EventId.RemoveConsumable, OnRemoveConsumable);
        UpdateComponents();
    }

    public void UpdateComponents()
    {
        lblCount.Text = $"{Count}";
        lblDescription.Text = Info.LocalizedDescription;
        lblLotSize?.Text = $"{Info.countToBuy} {Localizer.GetText("pieces", Info.countToBuy)}";
        // With an availability level of 5, a player of level 4 sees the label and no button, and
        // one of level 5 the button and an empty label.
        btnBuy.SceneObject.IsActive = ProfileInfo.Level >= Info.availabilityLevel;
        lblBuy.key = Info.IsEnabledByVipStatus ? "lblBuy" : "lblVipOnly";
        lblBuy.LocalizeLabel();
        lblLockedUntilLevel.Text = btnBuy.SceneObject.IsActive
            ? ""
            : Localizer.GetText("lblMapAvailabilityLevel", Info.availabilityLevel);
        vipMark?.IsActive = Info.isVip;
        setPriceScript.Price = Info.Price.ToPrice();
        HelpTools.SetSpriteToAllSpritesInCollection(sprites, Info.icon);
        checkBox_ForBattle.IsOn = ConsumableInventory.Contains(ConsumableId);
    }

    public void OnItemClick()
    {
        if (ConsumableInventory.Contains(ConsumableId))
            ConsumableInventory.Remove(ConsumableId);
        else if (Count > 0)
            ConsumableInventory.Add(ConsumableId);
        // If the slots were full, Add changed nothing, and this clears the tick again.
        UpdateComponents();
    }

    /// <summary>
    /// The search begins at the position and does not wrap round: for position 1 with slot 1 taken,
    /// slot 2 is tried but slot 0 is not. A consumable that is already packed keeps its slot.
    /// </summary>
    public void AddToInventoryPosition(int position)
    {
        if (Count > 0 && position < ConsumableInventory.CAPACITY)
            checkBox_ForBattle.IsOn = ConsumableInventory.Add(ConsumableId, position);
    }

    public void OnBuyClick()
    {
        if (Info.IsEnabledByVipStatus)
        {
            // Neither callback runs if the page ignores the click or sends the player to the bank,
            // so the button is switched off only for a real request.
            ConsumablesPage.Instance!.BuyConsumable(ConsumableId, () => btnBuy.Activated = false, OnAnswered);
            return;
        }

        Dispatcher.Send(EventId.VipConsumableClicked, ConsumableId);
        HangarController.Instance!.NavigateToVipShop(
            showMessageBox: true,
            () => GUIPager.SetActivePage(ConsumablesPage.PageName),
            () =>
                AnalyticsDispatcher.StartEventChain(
                    AnalyticsEnums.Category.VIPAccountBoughtAfterVIPConsumableClicked,
                    ConsumableId
                )
        );
    }

    void OnRemoveConsumable(int removedId)
    {
        // The event reaches the other items too. For the matching one the id is still in a slot,
        // so the click takes it out.
        if (removedId == ConsumableId)
            OnItemClick();
    }

    void OnAnswered(bool bought)
    {
        btnBuy.Activated = true;
        if (bought)
        {
            // A bought consumable is packed at once if a slot is free.
            AddToInventoryPosition(0);
            MenuController.BuyingConsumablesSound();
        }
        ConsumablesPage.Instance!.Refresh();
    }
}
