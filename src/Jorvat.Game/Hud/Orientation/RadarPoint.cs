using Jorvat.Game.Battle;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Hud;

/// <summary>A vehicle on the radar: green for a friend, red for anyone else.</summary>
public sealed class RadarPoint : SpeechMark
{
    const float MAIN_ENEMY_SCALE_MULTIPLIER = 1.5f;

    public required Sprite mainPoint;
    public Sprite[] additionalSpritesToScale = [];

    Vector2? regularScale;

    public bool IsMain
    {
        get;
        set
        {
            field = value;
            regularScale ??= mainPoint.Scale;
            mainPoint.Scale = regularScale.Value * (value ? MAIN_ENEMY_SCALE_MULTIPLIER : 1);
            foreach (var sprite in additionalSpritesToScale)
                sprite.Scale = mainPoint.Scale;
        }
    }

    public VehicleController? Target
    {
        get;
        set
        {
            if (value == null)
            {
                Log.Info("<color=\"red\">NULL as target disables Radar point</color>");
                SceneObject.IsActive = false;
                return;
            }
            field = value;
            Colorize();
            Redraw();
        }
    }

    /// <summary>The farthest from the middle that still leaves the whole point on the screen.</summary>
    float Reach => RadarController.MaxPointDistance - mainPoint.Width / 4;

    public void Colorize() => mainPoint.Color = Target && Target.IsMainsFriend ? Color.Green : Color.Red;

    /// <summary>Keeps a distant vehicle on the rim, where <see cref="Redraw"/> hides it.</summary>
    public void RedrawForHVQ()
    {
        Redraw();
        SceneObject.LocalPosition = SceneObject.LocalPosition.Limited(Reach);
        mainPoint.SceneObject.IsActive = true;
    }

    protected override void OnLateFrame() => Redraw();

    void Redraw()
    {
        if (!Target || BattleController.MyVehicle is not { } own)
            return;
        var place = own.SceneObject.ToLocalPoint(Target.SceneObject.Position).XZ() * RadarController.DisplayRatio;
        SceneObject.LocalPosition = new(place, 0);
        mainPoint.SceneObject.IsActive = place.Length() <= Reach;
    }
}
