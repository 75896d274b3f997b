using Jorvat.Game.Hud;
using Jorvat.Game.Ui;
using Jorvat.Game.Vehicle;

namespace Jorvat.Spares.Hud;

/// <summary>What other editions ask of this topic's types, and this one never does.</summary>
public static class HudMembers
{
    extension(BattleGUI hud)
    {
        public IProgressBar? TargetLockedBar => hud.targetLockedBar;
    }

    extension(BattleChatPanel)
    {
        public static bool OnScreen => BattleChatPanel.Instance is { IsActive: true };
    }

    extension(TankIndicators)
    {
        public static void RemoveIndicator(VehicleController vehicle) =>
            TankIndicators.RemoveIndicator(vehicle.data.playerId);
    }
}
