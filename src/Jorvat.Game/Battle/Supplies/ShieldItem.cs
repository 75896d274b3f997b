using Jorvat.Game.Data;
using Jorvat.Game.Tools;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Battle;

/// <summary>A bubble that wraps its user's vehicle for a while. It protects by standing in the way of shells.</summary>
public sealed class ShieldItem : BattleItem
{
    protected override void OnPlaced(ConsumableInfo consumable)
    {
        if (Owner is null)
        {
            SceneObject.Destroy();
            return;
        }

        var box = BoundsOf(Owner);
        SceneObject.SetParent(Owner.SceneObject);
        // On the vehicle's own layer it stands in the way of enemies' shells, and not of its user's aim.
        SceneObject.Layer = Owner.SceneObject.Layer;
        SceneObject.LocalPosition = box.Center;
        SceneObject.LocalRotation = Quaternion.Identity;
        SceneObject.LocalScale = box.Size;
        SceneObject.DestroyAfter(consumable.duration);
    }

    protected override void OnFrame()
    {
        if (Owner is { m_isExploded: true })
            SceneObject.Destroy();
    }

    /// <summary>In the vehicle's own space, so that the bubble fits whichever way it faces.</summary>
    static Bounds BoundsOf(VehicleController vehicle)
    {
        Matrix4x4.Invert(vehicle.SceneObject.WorldMatrix, out var toVehicle);
        return vehicle
            .renderers.OfType<MeshRenderer>()
            .Where(part => part != null && part.SceneObject.IsActiveInHierarchy)
            .Select(part => part.LocalBounds.Transformed(part.SceneObject.WorldMatrix * toVehicle))
            .Aggregate(default(Bounds), MiscTools.SumBounds);
    }
}
