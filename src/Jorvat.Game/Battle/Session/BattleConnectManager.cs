// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Battle.Session;

/// <summary>Watches the connection of a battle and leaves it in order.</summary>
public sealed class BattleConnectManager : Component
{
    readonly Dictionary<string, object?> stored = [];

    public static BattleConnectManager? Instance { get; set; }

    public void StoreValue(string name, object value) => stored[name] = value;

    public bool GetStoredValue(string name, out object? value) => stored.TryGetValue(name, out value);

    public void ForcedDisconnect(string cause) => Multiplayer.Disconnect();
}
