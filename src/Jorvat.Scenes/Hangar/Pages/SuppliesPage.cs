/*
 * Builds the page where consumables are bought and packed for battle: a scrolling grid of cards
 * above, the battle slots and the battle button below. The grid gets the factory Item as a
 * template, while the slots are made at once by Slot. ConsumablesPage holds the lists, the tabs
 * and the inventory. Clicks on cards, slots and the battle button go straight to methods of the
 * components attached here.
 */
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Hangar;

/// <summary>The page of the consumables, with the three battle slots and the battle button.</summary>
public static class SuppliesPage
{
    const int Columns = 4;
    /// <summary>
    /// The size of a card; the list's width and height are worked out from it, and the pieces in
    /// Item are placed to fit it.
    /// </summary>
    static readonly Vector2 Card = new(444, 284);

    public static void AddTo(HangarFrame frame)
    {
        var goods = List("Consumables", new Template<ConsumableItem>(Item));
        var kits = List("Kits", new Template<ConsumableKitItem>(KitCard));
        // The kits' list is built although its tab is hidden, so that the page's references to it
        // are filled.
        var kitsPage = Kit.Group("KitsTab", kits).Hidden();
        var tabs = Kit.Tabs(
            "Tabs",
            null,
            Kit.Tab("btnConsumablesTab", width: 280),
            Kit.Tab("btnSupplyKitsTab", width: 280)
        );

        // No supply kits are sold, so there is no other tab to change to.
        tabs.Hidden();

        // CAPACITY alone decides how many slots there are. The same array is laid out in the row
        // and given to the inventory, so both have the same order.
        ConsumableInventoryItem[] slots = [.. Enumerable.Range(0, ConsumableInventory.CAPACITY).Select(Slot)];
        var words = Kit.Column(
                Kit.Label("lblBattleSlots", Theme.Heading).Sized(380, 0),
                Kit.Paragraph("lblBattleSlotsHint", 380, 0, Theme.Caption)
            )
            .Gap(6);
        var inventory = Kit.Row([words, .. slots])
            .Dock(Anchor.MiddleLeft, 48)
            .SceneObject.Add(new ConsumableInventory { inventoryItems = slots });
        var battle = Kit.MainButton("btnToBattle").Sized(440, 112).Dock(Anchor.MiddleRight, 48);
        battle.Caption().Styled(Theme.Big).Agent().isUpperCase = true;

        // Centres the shelves in the space between the top bar and the bottom panel. With a top
        // bar of 96 the shift would be (236 - 96) / 2 = 70 upwards.
        var shelves = Kit.Column(tabs, Kit.Group("Shelves", goods, kitsPage))
            .At(0, (ShopPages.StripHeight - Theme.TopBarHeight) / 2);
        var wrapper = Kit.Page("Supplies", Kit.Dimmer(), shelves, ShopPages.BottomPanel(inventory, battle))
            .SceneObject.Add<StateEventSender>();
        // The entries of pages stand in the order of the tabs, consumables first and kits second;
        // changing one order means changing the other.
        var page = frame
            .AddPage(ConsumablesPage.PageName, wrapper)
            .Add(
                new ConsumablesPage
                {
                    wrapper = wrapper,
                    tabs = tabs,
                    pages = [goods.SceneObject, kitsPage],
                    consumableItemsPanel = goods,
                    consumableKitsPanel = kits,
                    inventoryPanel = inventory,
                }
            );
        battle.Clicked += page.OnBattleClick;
    }

    /// <summary>
    /// Takes the common base type Template, so one method serves both kinds of card.
    /// </summary>
    static SimpleItemsPanel List(string name, Template card)
    {
        // The width holds four cards, each with a gap, and one more gap for the left padding: a
        // gap of 16 would give 4 * 460 + 16 = 1856. The height shows two rows, and the rest is
        // scrolled.
        var list = Kit.Scroller(
            name,
            Columns * (Card.X + Theme.Gap) + Theme.Gap,
            2 * (Card.Y + Theme.Gap),
            Axis.Vertical,
            Kit.Group("Cards")
        ).SceneObject;
        // These paddings must agree with the sums above, or the columns no longer fit the width of
        // the list.
        var grid = list.Add(
            new VerticalScrollableItemsBehaviour
            {
                cols = Columns,
                LeftPadding = Theme.Gap,
                HorizontalOffset = Theme.Gap,
                VerticalOffset = Theme.Gap,
            }
        );
        return list.Add(new SimpleItemsPanel { ScrollableItemsBehaviour = grid, lotTemplate = card });
    }

    /// <summary>
    /// Makes one card and ties its clicks to the ConsumableItem on it: a click on the card goes to
    /// OnItemClick, one on the button to OnBuyClick. Both are tied last, since the item must exist
    /// first.
    /// </summary>
    static ConsumableItem Item()
    {
        var lit = Kit.Sprite("slot_selected").Stretch();
        var icon = Kit.Icon("consumable_repair", 116).Dock(Anchor.UpperLeft, 20, 20);
        var stock = Kit.Row(Kit.Label("lblInStock", Theme.Tiny), Kit.Text("Count", "0", Theme.Strong).As(out var count))
            .Gap(8)
            .Dock(Anchor.UpperLeft, 22, 146);
        // The text starts at 152, clear of the icon that ends at 20 + 116 = 136, and ends at 152 +
        // 272 = 424, which leaves a margin of 20 on the right.
        var description = Kit.Text("Description", "", Theme.Body)
            .Wrapped(272, 164)
            .Aligned(Anchor.UpperLeft)
            .Dock(Anchor.UpperLeft, 152, 20);
        var offer = Kit.Row(Kit.Text("Lot", "", Theme.Caption).As(out var lot), Kit.Price().As(out var price))
            .Gap(12)
            .Dock(Anchor.LowerLeft, 22, 34);
        var buy = Kit.BuyButton("btnBuy").Sized(170, Theme.ControlHeight).Dock(Anchor.LowerRight, 20, 20);
        // Has the corner and the size of the buy button, so only one of the two can be shown
        // without an overlap.
        var locked = Kit.Text("Locked", "", Theme.Caption)
            .Wrapped(170, Theme.ControlHeight)
            .Dock(Anchor.LowerRight, 20, 20);
        var vip = Kit.Icon("vip", 44).Dock(Anchor.UpperLeft, 10, 10);
        var card = Kit.Sprite("slot", Card.X, Card.Y).Holding(lit, icon, stock, description, offer, buy, locked, vip);
        // The tick hangs on the highlight and not on the card, so it comes and goes with it. The
        // negative offsets let it stick out over the corner.
        lit.Holding(Kit.Icon("tick", 44).Dock(Anchor.UpperRight, -8, -8));

        // The whole card acts as the switch, and the item gets it as checkBox_ForBattle.
        var packed = Kit.Switchable(card, lit.SceneObject, null, null);
        var item = card.SceneObject.Add(
            new ConsumableItem
            {
                sizeBg = card,
                lblDescription = description,
                lblCount = count,
                lblLotSize = lot,
                lblLockedUntilLevel = locked,
                vipMark = vip.SceneObject,
                checkBox_ForBattle = packed,
                sprites = [icon],
                setPriceScript = price,
                btnBuy = buy.Activatable(),
                lblBuy = buy.Caption().Agent(),
            }
        );
        packed.Item.Clicked += item.OnItemClick;
        buy.Clicked += item.OnBuyClick;
        return item;
    }

    /// <summary>
    /// As fills card before the initializer on the right is evaluated, so sizeBg is the very sprite
    /// that the item is attached to.
    /// </summary>
    static ConsumableKitItem KitCard() =>
        Kit.Sprite("slot", Card.X, Card.Y).As(out var card).SceneObject.Add(new ConsumableKitItem { sizeBg = card });

    /// <summary>
    /// The index goes only into the object's name; the place of a slot comes from its position in
    /// the array.
    /// </summary>
    static ConsumableInventoryItem Slot(int index)
    {
        var badge = Kit.Row(
                Kit.Text("Times", "×", Theme.Strong),
                Kit.Text("Count", "1", Theme.Strong).As(out var count)
            )
            .Named("CountBadge")
            .Gap(2)
            .Pad(10, 2)
            .Backed("plate", Theme.Shade)
            .Dock(Anchor.LowerRight, 8, 8);
        // The icon starts with the same sprite name that the item gets as emptyCellSpriteName, so
        // a new slot looks like an emptied one. Change both together.
        var well = Kit.Sprite("slot", 148, 148)
            .Named($"Slot_{index}")
            .Holding(Kit.Icon("slot_empty", 112).As(out var icon), badge);
        var slot = well.SceneObject.Add(
            new ConsumableInventoryItem
            {
                countWrapper = badge.SceneObject,
                lblCount = count,
                sprite = icon,
                emptyCellSpriteName = "slot_empty",
            }
        );
        // Pressing a slot calls RemoveSelf on its own item, so the handler is tied after the item
        // has been attached.
        well.Pressable(slot.RemoveSelf);
        return slot;
    }
}
