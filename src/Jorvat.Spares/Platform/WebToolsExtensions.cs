/*
 * Adds static members to WebTools, of which those for the engine, a URL and a reload hand
 * WebTools.Call the name of a script function to run in the page.
 */
using Jorvat.Game.Platform;

namespace Jorvat.Spares.Platform;

/// <summary>What the page around a game in a browser can be asked for.</summary>
public static class WebToolsExtensions
{
    extension(WebTools)
    {
        public static int GetPlatform() => 0;

        public static void HideEngine() => WebTools.Call("WebTools.hide_engine");

        public static void ShowEngine() => WebTools.Call("WebTools.show_engine");

        // Passes url on as the script function's only argument.
        public static void OpenURL(string url) => WebTools.Call("window.open", url);

        public static void ReloadPage() => WebTools.Call("location.reload");

        public static IEnumerator Jsonp(string url, object? data, Action<string>? onload, string callback_name)
        {
            yield return null;
        }
    }
}
