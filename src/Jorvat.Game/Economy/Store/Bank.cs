// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Economy.Store;

/// <summary>The page that sells money.</summary>
public sealed class Bank : Component
{
    public enum Tab
    {
        Silver,
        Gold,
        Vip,
        Kits,
    }

    public static Bank? Instance { get; set; }
    public bool IsInitialized { get; set; }
}
