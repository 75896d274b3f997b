// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Bots;

/// <summary>The AI of a bot's copy, which only follows.</summary>
public sealed class DummyTankBotAI(VehicleController vehicle) : TankBotAI(vehicle);
