using Jorvat.Game.Tools;

namespace Jorvat.Game.Hud;

/// <summary>One line of the kill list. It moves up whenever an older line expires.</summary>
public sealed class Alert : Component
{
    public required Label killer;
    public required Label victim;
    public required Sprite picture;
    public required Color ownColor;
    public required Color allyColor;
    public required Color enemyColor;
    public float nameMaxWidth = 200;
    public float TimeToDestroy = 6;
    public float UpDistanceAfterAnotherAlertDestroy = 50;

    public void Show(int killerId, int victimId, bool byMine)
    {
        ShowName(killer, killerId);
        ShowName(victim, victimId);
        if (byMine)
        {
            picture.SpriteName = "bonus_mine";
            picture.Color = Color.White;
        }

        // Here, as a line that is made while the HUD is hidden is created only when it shows again.
        this.Listen(
            EventId.OnKillAlertDestroy,
            () => SceneObject.LocalPosition += Vectors.Up * UpDistanceAfterAnotherAlertDestroy
        );
        CallLater(TimeToDestroy, Expire);
    }

    void Expire()
    {
        Dispatcher.Send(EventId.OnKillAlertDestroy);
        SceneObject.Destroy();
    }

    void ShowName(Label label, int playerId)
    {
        label.Text = Roster.NameOf(playerId);
        label.Color = Roster.ColorOf(playerId, ownColor, allyColor, enemyColor);
        HelpTools.ClampLabelText(label, nameMaxWidth);
    }
}
