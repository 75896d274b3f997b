// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Onboarding;

/// <summary>The page that asks a new player for a name.</summary>
public sealed class EnterNickName : Component
{
    public static EnterNickName? Instance { get; set; }

    public void PopUpNicknameWindow() { }
}
