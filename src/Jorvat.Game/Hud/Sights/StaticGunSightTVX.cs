using Jorvat.Game.Battle;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Hud;

/// <summary>A fixed sight that shows only while the own vehicle has no target, and goes with the connection.</summary>
public sealed class StaticGunSightTVX : Component
{
    public required Sprite sprStaticGunSight;
    public required Color activeColor;
    public required Color inactiveColor;

    protected override void OnCreated()
    {
        this.Listen<Aim>(EventId.TargetAimed, OnTargetAimed);
        this.Listen(EventId.TroubleDisconnect, () => SceneObject.IsActive = false);
    }

    void OnTargetAimed(Aim aim)
    {
        if (aim.Gunner != BattleController.MyPlayerId)
            return;
        sprStaticGunSight.Color = aim.IsOnTarget ? inactiveColor : activeColor;
        sprStaticGunSight.SceneObject.IsActive = !aim.IsOnTarget;
    }
}
