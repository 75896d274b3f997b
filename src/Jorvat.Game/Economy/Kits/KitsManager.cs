// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Economy.Kits;

/// <summary>Holds the kits on offer.</summary>
public sealed class KitsManager : Component
{
    public static KitsManager? Instance { get; set; }
    public List<object> BaseKits { get; } = [];
}
