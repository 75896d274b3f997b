namespace Jorvat.Game.Economy;

/// <summary>One sector of the wheel of fortune, as the server describes it.</summary>
public sealed class RoulettItemInfo
{
    /// <summary>Counted from 1.</summary>
    public readonly int sector;
    public readonly Entity entity;
    public readonly BgColorType bgType;

    public RoulettItemInfo(Dictionary<string, object?> node)
    {
        if (!node.Extract("sector", ref sector))
            Log.Error($"Hangar Roulett parsing errors!!! Sector  = {sector}");
        entity = new(node);
        bgType = entity.bgType;
    }
}
