// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Ui.Menus;

/// <summary>The hangar's header and its purchase boxes.</summary>
public sealed class MenuController : Component
{
    public static MenuController? Instance { get; set; }

    public void RefuelByTime(double seconds) => ProfileInfo.Fuel += seconds / GameData.refuellingTime;
}
