/*
 * Setup dresses the icon as own, friend or enemy, and each late frame it then asks the Minimap
 * where to stand and, for the own vehicle, where the turret points.
 */
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Hud;

/// <summary>A vehicle on the minimap. The own icon turns with the turret.</summary>
public sealed class MinimapTankIcon : SpeechMark
{
    public required Sprite image;
    public required SceneObject radar;

    VehicleController? player;

    public void Setup(VehicleController vehicle)
    {
        player = vehicle;
        SceneObject.Name = vehicle.data.playerName;
        radar.IsActive = vehicle.IsMain;
        image.Order = vehicle.IsMain ? 12 : 11;
        // The own vehicle is tested first, so it gets its own picture whatever IsMainsFriend says
        // of it.
        image.SpriteName =
            vehicle.IsMain ? "minimap_me"
            : vehicle.IsMainsFriend ? "minimap_friend"
            : "minimap_enemy";
    }

    protected override void OnLateFrame()
    {
        if (!player || Minimap.Instance is not { } map)
            return;
        SceneObject.LocalPosition = new(map.PlaceOf(player.SceneObject.Position), 0);
        if (player.IsMain && player.Turret)
            image.SceneObject.LocalRotation = Bearings.Towards(map.HeadingOf(player.Turret.Forward));
    }
}
