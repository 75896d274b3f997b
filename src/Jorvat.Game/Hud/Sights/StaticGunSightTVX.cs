using Jorvat.Game.Battle;

namespace Jorvat.Game.Hud;

/// <summary>A fixed sight that shows only while the own vehicle has no target.</summary>
public sealed class StaticGunSightTVX : Component
{
    public required Sprite sprStaticGunSight;
    public required Color activeColor;
    public required Color inactiveColor;

    protected override void OnCreated() => this.Listen<EventInfo_IIB>(EventId.TargetAimed, OnTargetAimed);

    void OnTargetAimed(EventInfo_IIB aim)
    {
        if (aim.int1 != BattleController.MyPlayerId)
            return;
        sprStaticGunSight.Color = aim.bool1 ? inactiveColor : activeColor;
        sprStaticGunSight.SceneObject.IsActive = !aim.bool1;
    }
}
