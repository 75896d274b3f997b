namespace Jorvat.Game.Platform;

/// <summary>The bridge to the page that hosts a browser edition. A desktop has no such page, and all calls go nowhere.</summary>
public static class WebTools
{
    static readonly Dictionary<(string Object, string Method), (Component Owner, Action<string> Take)> Entries = [];

    public static IHostPage? Page { get; set; }

    public static string GetUrlVars() => Page?.UrlVars ?? "";

    public static void Call(string function, params object?[] arguments) => Page?.Call(function, arguments);

    public static void Evaluate(string script) => Page?.Evaluate(script);

    /// <summary>Lets the page call a method by its name and that of the owner's object, for as long as the owner lives.</summary>
    public static void Expose(Component owner, string method, Action<string> take) =>
        Entries[(owner.SceneObject.Name, method)] = (owner, take);

    /// <summary>The page's way in, on the main thread. It reaches only what was exposed.</summary>
    public static void Deliver(string objectName, string method, string text)
    {
        if (Entries.TryGetValue((objectName, method), out var entry) && !entry.Owner.IsDestroyed)
            Log.Guard(entry.Take, text);
        else
            Log.Warning($"The page called {objectName}.{method}, which does not exist.");
    }

    public static void LogToConsole(string text) => Call("console.log", text);
}
