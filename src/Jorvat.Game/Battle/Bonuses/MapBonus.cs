/*
 * Show hides the bonus and puts a herald in its place, then polls the network clock until the
 * appearance time comes or the bonus is taken.
 */
using Jorvat.Game.Platform;

namespace Jorvat.Game.Battle;

/// <summary>Keeps a bonus at a bonus point hidden, behind a herald, until its time has come.</summary>
public sealed class MapBonus : Component
{
    const float PollInterval = 0.15f;

    public required BonusItem bonusItem;
    public Template? appearanceEffect;

    SceneObject? herald;

    public void Show() => StartRoutine(Appear());

    protected override void OnDestroyed() => RemoveHerald();

    IEnumerator Appear()
    {
        bonusItem.SetVisible(false);
        herald = appearanceEffect?.Instantiate(SceneObject.Position, Quaternion.Identity);
        while (Multiplayer.Time < bonusItem.info.appearanceTime && !bonusItem.IsTaken)
            yield return Wait.Seconds(PollInterval);
        RemoveHerald();
        // A bonus taken or given up during the wait must stay hidden, so it is not shown
        // unconditionally.
        bonusItem.SetVisible(!bonusItem.IsTaken);
    }

    void RemoveHerald()
    {
        if (herald != null)
            herald.Destroy();
    }
}
