namespace Jorvat.Game.Foundation;

/// <summary>The names of the physics layers. A key's value is not its layer's number.</summary>
public static class Layer
{
    public enum Key
    {
        Default,
        Player,
        Friend,
        Enemy,
        Bonus,
        Terrain,
        Water,
        ParallelWorld,
        TankBumper,
        OutOfMap,
        IgnoreRaycast,
    }

    public static Dictionary<Key, string> Items { get; set; } =
        Enum.GetValues<Key>()
            .ToDictionary(key => key, key => key == Key.IgnoreRaycast ? "Ignore Raycast" : key.ToString());

    /// <summary>Gives every layer that has no number yet the lowest free one; the bots' nine follow each other.</summary>
    public static void DefineAll()
    {
        string[] names = [.. Items.Values, "Trees", .. Enumerable.Range(1, 9).Select(bot => $"Bot{bot}"), "Camera"];
        foreach (var name in names.Where(name => Layers.Number(name) < 0))
            Layers.Define(Enumerable.Range(0, Layers.Count).First(layer => Layers.Name(layer) == ""), name);
    }

    public static int NumberOf(Key key) => Layers.Number(Items[key]);
}
