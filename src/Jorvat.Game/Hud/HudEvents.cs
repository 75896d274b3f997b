using Jorvat.Game.Battle;

namespace Jorvat.Game.Hud;

/// <summary>Subscriptions of the HUD's parts, with their payloads unpacked. Each ends with its component.</summary>
public static class HudEvents
{
    /// <summary>Tells whether one of these windows has just opened or closed.</summary>
    public static void OnWindow(this Component owner, Action<bool> handler, params ReadOnlySpan<EventId> windows)
    {
        foreach (var window in windows)
            owner.Listen<EventInfo_B>(window, info => handler(info.bool1));
    }

    public static void OnStatTable(this Component owner, Action<bool> handler) =>
        owner.OnWindow(handler, EventId.OnStatTableChangeVisibility);

    public static void OnDamage(
        this Component owner,
        Action<DamageNotice> handler,
        int priority = Dispatcher.NORMAL_PRIORITY
    ) => owner.Listen<EventInfo_U>(EventId.TankTakesDamage, info => handler(DamageNotice.Of(info)), priority);

    public static void OnOwnDamage(this Component owner, Action<DamageNotice> handler) =>
        owner.OnDamage(hit =>
        {
            if (hit.VictimId == BattleController.MyPlayerId)
                handler(hit);
        });

    /// <summary>Unknown commands, and commands that a peer sends in another player's name, are dropped.</summary>
    public static void OnChatCommand(this Component owner, Action<BattleChatPanelItemData> handler) =>
        owner.Listen<EventInfo_U>(
            EventId.BattleChatCommand,
            info =>
            {
                if (
                    info.objects is [int sender, int message]
                    && (info.Sender == 0 || info.Sender == sender)
                    && Enum.IsDefined((BattleChatCommands.Id)message)
                )
                    handler(new(sender, (BattleChatCommands.Id)message, Time.Real));
            }
        );

    /// <summary>Names the other party of a secondary weapon's launch by or at the local player.</summary>
    public static void OnMissileDuel(this Component owner, Action<int> handler) =>
        owner.Listen<EventInfo_III>(
            EventId.SecondaryWeaponUsed,
            launch =>
            {
                if (launch.int1 == BattleController.MyPlayerId)
                    handler(launch.int3);
                else if (launch.int3 == BattleController.MyPlayerId)
                    handler(launch.int1);
            }
        );
}
