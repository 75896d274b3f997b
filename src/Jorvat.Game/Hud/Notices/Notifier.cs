// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Hud.Notices;

/// <summary>Pops up the notices of bonuses and kills.</summary>
public sealed class Notifier : Component
{
    public static void ShowBonus(BonusType bonusType, int amount) { }

    public static void ShowBonus_OnMySideAtk(string playerName) { }

    public static void ShowBonus_OnMySideAssistAtk(string playerName) { }
}
