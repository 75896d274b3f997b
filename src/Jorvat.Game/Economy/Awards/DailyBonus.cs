// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Economy.Awards;

/// <summary>The award for coming back each day.</summary>
public sealed class DailyBonus : Component
{
    public static void ShowDailyBonusPage() { }

    public static Dictionary<int, ProfileInfo.Price> dailyBonusesDict = [];
}
