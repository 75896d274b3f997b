using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Rendering;

/// <summary>Something drawn in the world at its object's pose, while it is enabled.</summary>
public abstract class Renderer : Drawn<Renderer>
{
    const string InstanceSuffix = " (Instance)";

    Material?[] slots = [];
    bool ownsMaterials;
    MaterialValues? overrides;

    /// <summary>The materials as they were given: a change shows on all who share them. Each draws the whole shape.</summary>
    public IReadOnlyList<Material?> SharedMaterials
    {
        get => slots;
        set
        {
            slots = [.. value];
            ownsMaterials = false;
        }
    }

    public Material? SharedMaterial
    {
        get => slots.Length > 0 ? slots[0] : null;
        set => SharedMaterials = [value, .. slots.Skip(1)];
    }

    /// <summary>
    /// This renderer's own materials: the first reading replaces the given ones by copies. So a list that was stored
    /// and is assigned again is never changed through here.
    /// </summary>
    public IReadOnlyList<Material?> Materials
    {
        get
        {
            if (!ownsMaterials)
            {
                slots = Array.ConvertAll(slots, Instance);
                ownsMaterials = true;
            }
            return slots;
        }
        set => SharedMaterials = value;
    }

    /// <summary>The first of <see cref="Materials"/>. A material that is assigned here is used as it is.</summary>
    public Material? Material
    {
        get => slots.Length > 0 ? Materials[0] : null;
        set
        {
            slots = [value, .. Materials.Skip(1)];
            ownsMaterials = true;
        }
    }

    /// <summary>Values that hold over those of any material, for this renderer alone.</summary>
    public MaterialValues Overrides => overrides ??= new();

    public ShadowCasting Shadows { get; set; } = ShadowCasting.Moving;
    public bool ReceivesShadows { get; set; } = true;

    /// <summary>Whether it is scenery, which turns see-through where it would hide the camera's subject.</summary>
    public bool GivesWay { get; init; }

    /// <summary>The scenery that a moving part hangs on, as sails do on a windmill. It turns see-through with that.</summary>
    public Renderer? Carrier { get; init; }

    public abstract Bounds LocalBounds { get; }

    /// <summary>The box along the world's axes that holds <see cref="LocalBounds"/>.</summary>
    public Bounds Bounds => LocalBounds.Transformed(SceneObject.WorldMatrix);

    /// <summary>Whether it is in the main camera's field of view; what stands in front of it does not count.</summary>
    public bool IsVisible => IsRunning && Camera.Main is { } camera && IsSeenBy(camera);

    /// <summary>Where the value of that name is read from when this renderer is drawn with that material.</summary>
    public MaterialValues SourceOf(string key, Material material) =>
        overrides is not null && overrides.Has(key) ? overrides : material;

    /// <summary>Calls back in each frame in which <see cref="IsVisible"/> has changed.</summary>
    public void WatchVisibility(Action<bool> changed) =>
        SceneObject.Add(new VisibilityWatcher { Watched = this, Changed = changed });

    bool IsSeenBy(Camera camera)
    {
        var bounds = Bounds;
        return camera.Shows(SceneObject.Layer, Vector3.Distance(bounds.Center, camera.SceneObject.Position))
            && camera.Frustum.Sees(bounds);
    }

    static Material? Instance(Material? shared)
    {
        var copy = shared?.Copy();
        if (copy is not null && !copy.Name.EndsWith(InstanceSuffix, StringComparison.Ordinal))
            copy.Name += InstanceSuffix;
        return copy;
    }
}
