/*
 * Collects quick commands and kill notices in one newest-first list and shows them in a fixed pool
 * of lines. The pool is built on creation. Chat commands and kills both end in AddItem, which
 * shifts the entries and refills the lines from the top slot. The column gives way while the
 * statistics table or one of the other windows it listens to is shown.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Signals;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Hud;

/// <summary>The short column of the latest quick commands and kills.</summary>
public sealed class BattleChatPanel : InterfaceModuleBase
{
    public required SceneObject itemsParent;
    public required Template<BattleChatPanelItem> itemTemplate;
    public required SceneObject statTable;

    /// <summary>True lets the column grow downwards.</summary>
    public bool itemsDirection = true;
    public float itemHeight = 60;
    public float distanceBetweenItems = 10;

    readonly List<BattleChatPanelItem> lines = [];
    readonly List<BattleChatPanelItemData> itemsData = [];
    LastHit? lastHit;

    public static BattleChatPanel? Instance => Sole<BattleChatPanel>.Instance;

    public void AddItem(BattleChatPanelItemData entry)
    {
        if (BattleController.Instance == null)
            return;
        // Slot 0 holds the newest entry. Trimming to the pool size keeps every index below valid
        // for both lists.
        itemsData.Insert(0, entry);
        if (itemsData.Count > lines.Count)
            itemsData.RemoveAt(lines.Count);
        for (var slot = 0; slot < itemsData.Count; slot++)
        {
            // An expired entry keeps its slot until newer ones push it out, so its line is hidden
            // rather than refilled.
            if (itemsData[slot].IsLive)
                lines[slot].Setup(itemsData[slot]);
            lines[slot].SetActive(itemsData[slot].IsLive);
        }
    }

    protected override void OnCreated()
    {
        Sole<BattleChatPanel>.Instance = this;
        base.OnCreated();
        // The kill event names no shell, so the latest hit is kept here for ShowNecrolog. It has
        // to arrive before the kill it belongs to.
        this.Listen(EventId.TankKilledInfo, (LastHit hit) => lastHit = hit);
        this.Listen(EventId.TankKilled, (Kill kill) => ShowNecrolog(kill.Victim, kill.Killer));
        this.OnChatCommand(AddItem);
        this.OnWindow(
            shown => SetActive(!shown),
            EventId.OnStatTableChangeVisibility,
            EventId.MessageBoxChangeVisibility,
            EventId.OnBattleChatCommandsChangeVisibility,
            EventId.OnBattleSettingsChangeVisibility
        );
        for (var slot = 0; slot < GameData.battleChatPanelItemsMaxCount; slot++)
        {
            var line = itemTemplate.Instantiate(itemsParent);
            // With the default sizes slot 2 stands at -(60 + 10) * 2 = -140, or at 140 when
            // itemsDirection is false.
            line.SceneObject.LocalPosition = new(
                0,
                (itemHeight + distanceBetweenItems) * (itemsDirection ? -slot : slot),
                0
            );
            line.SetActive(false);
            lines.Add(line);
        }
    }

    protected override void OnFrame()
    {
        if (statTable.IsActiveInHierarchy && IsActive)
            SetActive(false);
    }

    void ShowNecrolog(int victimId, int killerId) =>
        AddItem(
            new(killerId, default, Time.Real)
            {
                VictimId = victimId,
                MineKilledMe = lastHit == new LastHit(victimId, ShellType.Landmine),
            }
        );
}
