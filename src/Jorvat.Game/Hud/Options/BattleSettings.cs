// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Hud.Options;

/// <summary>The settings window of the battle.</summary>
public sealed class BattleSettings : Component
{
    public float turretRotationSensitivity = 0.5f;

    public static BattleSettings? Instance { get; set; }
}
