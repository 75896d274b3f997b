// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Bots;

/// <summary>The AI of a tank.</summary>
public abstract class TankBotAI(VehicleController vehicle) : BotAI(vehicle);
