// Provisional: holds only what its callers need so far.
using System.Globalization;

namespace Jorvat.Game.Data;

/// <summary>The server's options and the state of the whole game.</summary>
public sealed partial class GameData : Component
{
    public static CultureInfo cultureInfo = CultureInfo.InvariantCulture;
    public static bool isFreeSandboxRespawn;
    public static int playerSandboxLevel;

    public static void Init() { }
}
