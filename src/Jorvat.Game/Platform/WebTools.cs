namespace Jorvat.Game.Platform;

/// <summary>The bridge to the page that hosts a browser edition. A desktop has no such page.</summary>
public static class WebTools
{
    public static int GetPlatform() => 0;

    public static string GetUrlVars() => "";

    public static void HideEngine() { }

    public static void ShowEngine() { }

    public static void OpenURL(string url) { }

    public static void ReloadPage() { }

    public static void LogToConsole(string text) { }

    public static IEnumerator Jsonp(string url, object? data, Action<string>? onload, string callback_name)
    {
        yield return null;
    }
}
