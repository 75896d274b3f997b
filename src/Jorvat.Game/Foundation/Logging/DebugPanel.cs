// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Foundation.Logging;

/// <summary>Shows the logger's lines on the screen.</summary>
public sealed class DebugPanel : Component
{
    public static void Log(string message) => Engine.Hosting.Log.Error("Instance = NULL. Cant Log to DebugPanel!");
}
