// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Economy.Wheel;

/// <summary>One sector of the wheel of fortune.</summary>
public sealed class RoulettItemInfo(Dictionary<string, object?> node)
{
    public readonly int sector = node.ExtractOrDefault("sector", 0);
}
