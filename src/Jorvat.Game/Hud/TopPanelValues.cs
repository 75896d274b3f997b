// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Hud;

/// <summary>The timer, the name and the money at the top of the screen.</summary>
public sealed class TopPanelValues : Component
{
    public static void ShowCriticalTime(bool show, int displayedPrice) { }

    public float earnedExperienceFloat;
    public static TopPanelValues? Instance { get; set; }
    public static bool CriticalTime => false;

    public static void SetNickNameAndFormat(string name) { }

    public static void SetEarnedSilver(int silver) { }

    public static void SetEarnedGold(int gold) { }

    public static void SetGoldRushAward(int gold) { }

    public static void SwitchGoldRush(bool shown) { }
}
