// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Hangar.Bodykits;

/// <summary>Carries the record of one camouflage or decal.</summary>
public sealed class BodykitInEditor : Component
{
    public int id;

    public void LoadFromDictionary(Dictionary<string, object?> record) => record.Extract("id", ref id);
}
