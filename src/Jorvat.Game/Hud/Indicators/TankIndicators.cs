// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Hud.Indicators;

/// <summary>The plates over the other vehicles.</summary>
public sealed class TankIndicators : Component
{
    public static TankIndicator? AddIndicator(VehicleController vehicle) => null;

    public static void RemoveIndicator(int playerId) { }

    public static void SetGoldRushAward(int gold) { }

    public static void SetGoldRushLeader(int playerId) { }
}
