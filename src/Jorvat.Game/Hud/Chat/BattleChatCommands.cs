// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Hud.Chat;

/// <summary>The panel of quick chat commands.</summary>
public sealed class BattleChatCommands : Component
{
    public static readonly Dictionary<int, VoiceEventKey> chatVoiceDict = [];

    public static BattleChatCommands? Instance { get; set; }
    public bool IsActive { get; private set; }

    public void SetActive(bool active) => IsActive = active;

    public void OpenChatCommands() => SetActive(!IsActive);
}
