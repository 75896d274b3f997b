// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Bots;

/// <summary>The acting AI, on the master's client.</summary>
public sealed class TankBotAiAdvanced(VehicleController vehicle) : TankBotAI(vehicle);
