// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Hud.Results;

/// <summary>The page that sums up the last battle.</summary>
public sealed class AfterBattleStatistic : Component
{
    public static void Show() => GUIPager.ToMainMenu();
}
