/*
 * Puts one arrow on the ellipse each late frame, while EnemyPointers chooses its vehicle, its look
 * and whether it is active.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Hud;

/// <summary>The arrow to one enemy. It goes by the camera, so that it agrees with what the player sees.</summary>
public sealed class EnemyPointer : Component
{
    const float MAIN_ENEMY_SCALE_MULTIPLIER = 1.25f;
    static readonly Color MAIN_ENEMY_COLOR = new(0.7f, 0.7f, 0.7f);

    public required Sprite sprite;

    (Vector2 Scale, Color Color)? regular;

    public VehicleController? Vehicle { get; set; }
    public float SqrDistance { get; set; }

    public bool IsMain
    {
        get;
        set
        {
            field = value;
            // The look is stored once, before the first change, so that marking twice does not
            // scale by 1.25 twice.
            var look = regular ??= (sprite.Scale, sprite.Color);
            (sprite.Scale, sprite.Color) = value ? (look.Scale * MAIN_ENEMY_SCALE_MULTIPLIER, MAIN_ENEMY_COLOR) : look;
        }
    }

    public float Alpha
    {
        set
        {
            if (!IsMain)
                sprite.Alpha = value;
        }
    }

    protected override void OnLateFrame()
    {
        if (!Vehicle || BattleController.MyVehicle is not { } own || Camera.Main?.SceneObject is not { } eye)
            return;
        var bearing = Bearings.From(eye, Vehicle.SceneObject.Position) - Bearings.From(eye, own.SceneObject.Position);
        // A unit vector times the half-axes lies on the ellipse: (0.6, 0.8) with half-axes of 400
        // and 200 gives (240, 160).
        var place = bearing.Normalized() * EnemyPointers.FieldSize;
        SceneObject.LocalPosition = new(place, 0);
        SceneObject.LocalRotation = Bearings.Towards(place);
    }
}
