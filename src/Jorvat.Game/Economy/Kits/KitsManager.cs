// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Economy.Kits;

/// <summary>The kits on offer.</summary>
public sealed class KitsManager : Component
{
    public static KitsManager? Instance { get; set; }
    public List<BaseKitModel> BaseKits { get; } = [];
}
