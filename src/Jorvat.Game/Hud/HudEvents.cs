using Jorvat.Game.Battle;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Hud;

/// <summary>Subscriptions of the HUD's parts, with their payloads unpacked. Each ends with its component.</summary>
public static class HudEvents
{
    /// <summary>Tells whether one of these windows has just opened or closed.</summary>
    public static void OnWindow(this Component owner, Action<bool> handler, params ReadOnlySpan<EventId> windows)
    {
        foreach (var window in windows)
            owner.Listen(window, handler);
    }

    public static void OnOwnDamage(this Component owner, Action<DamageTaken> handler) =>
        owner.Listen(
            EventId.TankTakesDamage,
            (DamageTaken hit) =>
            {
                if (hit.Victim == BattleController.MyPlayerId)
                    handler(hit);
            }
        );

    public static void OnChatCommand(this Component owner, Action<BattleChatPanelItemData> handler) =>
        owner.Listen(
            EventId.BattleChatCommand,
            (ChatCommand said) => handler(new(said.Player, said.Command, Time.Real))
        );

    /// <summary>Names the other party of a secondary weapon's launch by or at the local player.</summary>
    public static void OnMissileDuel(this Component owner, Action<int> handler) =>
        owner.Listen(
            EventId.SecondaryWeaponUsed,
            (AimedShot shot) =>
            {
                if (shot.Gunner == BattleController.MyPlayerId)
                    handler(shot.Target);
                else if (shot.Target == BattleController.MyPlayerId)
                    handler(shot.Gunner);
            }
        );
}
