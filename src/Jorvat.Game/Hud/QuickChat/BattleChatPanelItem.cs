/*
 * Draws one entry as either a quick command or a kill notice, and hides the wrapper once the entry
 * has expired. The panel calls Setup and then SetActive; after that the line watches the age of
 * its stored entry by itself each frame.
 */
using Jorvat.Game.Tools;

namespace Jorvat.Game.Hud;

/// <summary>One line of the chat column. It hides itself when its entry has grown old.</summary>
public sealed class BattleChatPanelItem : Component
{
    public required SceneObject wrapper;
    public required Sprite sprFlag;
    public required Label lblPlayerNick;
    public required Label lblMessage;
    public required Sprite skull;
    public required SceneObject chatIcon;
    public required Color ownColor;
    public required Color allyColor;
    public required Color enemyColor;
    public required Color messageColor;
    public float lblPlayerNickMaxWidth = 300;
    public Vector2 mineSize = new(1.1f);
    public Vector2 skullSize = new(1.2f);

    BattleChatPanelItemData? data;

    public void SetActive(bool active) => wrapper.IsActive = active;

    /// <summary>
    /// Lines are reused for entries of both kinds, so both branches set the message text and its
    /// colour; otherwise a command could keep the victim's colour from an earlier kill.
    /// </summary>
    public void Setup(BattleChatPanelItemData entry)
    {
        data = entry;
        sprFlag.ShowFlag(entry.Country);
        sprFlag.SceneObject.IsActive = entry.Country is not null;
        ShowName(lblPlayerNick, entry.PlayerId, entry.PlayerNickname);
        chatIcon.IsActive = !entry.IsNecrolog;
        skull.SceneObject.IsActive = entry.IsNecrolog;
        // In a kill notice the first label names the killer and the message label names the
        // victim, with the mine or skull picture between the two roles.
        if (entry.VictimId is { } victimId)
        {
            (skull.SpriteName, skull.Scale) = entry.MineKilledMe ? ("bonus_mine", mineSize) : ("killerIcon", skullSize);
            ShowName(lblMessage, victimId, Roster.NameOf(victimId));
        }
        else
        {
            lblMessage.Text = entry.Message;
            lblMessage.Color = messageColor;
        }
    }

    protected override void OnFrame()
    {
        if (data is { IsLive: false })
            SetActive(false);
    }

    /// <summary>
    /// Both names share one width limit. The text is set first because the clamp works on what the
    /// label holds.
    /// </summary>
    void ShowName(Label label, int playerId, string name)
    {
        label.Text = name;
        label.Color = Roster.ColorOf(playerId, ownColor, allyColor, enemyColor);
        HelpTools.ClampLabelText(label, lblPlayerNickMaxWidth);
    }
}
