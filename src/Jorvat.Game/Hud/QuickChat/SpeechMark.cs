namespace Jorvat.Game.Hud;

/// <summary>A mark of a player that wears a speech bubble while that player's quick command is live.</summary>
public abstract class SpeechMark : Component
{
    public SceneObject? chatMessageWrapper;

    BattleChatPanelItemData? chatMessageData;

    public virtual void SetupChatMessage(BattleChatPanelItemData data)
    {
        if (!SceneObject.IsActiveInHierarchy)
            return;
        chatMessageData = data;
        chatMessageWrapper?.IsActive = true;
    }

    protected override void OnCreated() => chatMessageWrapper?.IsActive = false;

    protected override void OnFrame()
    {
        if (chatMessageData is { IsLive: false })
            chatMessageWrapper?.IsActive = false;
    }
}
