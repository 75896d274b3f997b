namespace Jorvat.Game.Data;

/// <summary>The hangar's table of what the five modules do, what they cost and how long their delivery takes.</summary>
public sealed partial class TankModuleInfos : Component
{
    public enum ModuleType
    {
        None,
        Cannon,
        Reloader,
        Armor,
        Engine,
        Tracks,
    }

    /// <summary>Gold for speeding up a whole delivery of the matching step.</summary>
    public float[] speedupPrices = [];

    /// <summary>Minutes; element L - 1 is the delivery time of level L.</summary>
    public float[] inventionTime = [];
    public Module cannon = new();
    public Module reloader = new();
    public Module armor = new();
    public Module engine = new();
    public Module tracks = new();

    public static TankModuleInfos? Instance => Sole<TankModuleInfos>.Instance;

    /// <summary>Gold for finishing a delivery now, at the rate of the shortest step that covers the time left.</summary>
    public static int GetQuickDeliveryPrice(float minutes)
    {
        if (Instance is not { speedupPrices: var prices, inventionTime: var times })
            return 0;
        var last = Math.Min(prices.Length, times.Length) - 1;
        for (var step = 0; step < last; step++)
        {
            if (minutes <= times[step])
                return Math.Max(1, (int)MathF.Ceiling(prices[step] / times[step] * minutes));
        }
        return last < 0 ? 0 : (int)MathF.Round(prices[last] / times[last] * minutes);
    }

    public void LoadFromDictionary(Dictionary<string, object?> node)
    {
        var reader = new JsonPrefs(node);
        speedupPrices = Floats(reader, "speedupPrices");
        inventionTime = Floats(reader, "inventionTime");
        TankModules.cannon = cannon = Module.FromDictionary(reader.ValueObjectDict("cannonInfo"));
        TankModules.armor = armor = Module.FromDictionary(reader.ValueObjectDict("armorInfo"));
        TankModules.engine = engine = Module.FromDictionary(reader.ValueObjectDict("engineInfo"));
        TankModules.tracks = tracks = Module.FromDictionary(reader.ValueObjectDict("tracksInfo"));
        TankModules.reloader = reloader = Module.FromDictionary(reader.ValueObjectDict("reloaderInfo"));
    }

    protected override void OnCreated() => Sole<TankModuleInfos>.Instance = this;

    static float[] Floats(JsonPrefs reader, string key) => [.. reader.ValueObjectList(key).Select(Convert.ToSingle)];
}
