// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Battle;

/// <summary>The pot that the gold leader wins at the end of a battle.</summary>
public static class GoldRush
{
    public static bool AwardPermission { get; set; }
}
