using Jorvat.Game.Presentation;

namespace Jorvat.Game.Vehicle;

public abstract partial class VehicleController
{
    public Renderer[] renderers = [];

    /// <summary>What it was made of. Things attached later, such as a shield, keep their own layers.</summary>
    SceneObject[] ownParts = [];
    Vector3 indicatorDelta;
    VehicleMarker? vehicleMarker;

    /// <summary>The hull, which rocks on the suspension and carries the turret.</summary>
    public SceneObject Body => field ??= SceneObject.Child("Body") ?? SceneObject.Child("Mesh") ?? SceneObject;
    public SceneObject BodyMeshTransform => field ??= SceneObject.Descendant("Mesh_Body") ?? Body;
    public abstract SceneObject Turret { get; }
    public abstract SceneObject ShotPoint { get; }
    public abstract SceneObject CannonEnd { get; }
    public virtual SceneObject? IndicatorPoint => null;
    public virtual SceneObject? CritZones => null;
    public virtual SceneObject? Bumper => null;
    public SceneObject? ForCam => forCam ??= Turret.Child("ForCamera");
    public Renderer? Renderer => renderers.Length > 0 ? renderers[0] : null;
    public Mesh? BodyMesh { get; private set; }
    public Bounds BodyMeshBounds { get; private set; }
    public NavigationObstacle? SelfObstacle { get; private set; }

    /// <summary>From <see cref="ForCam"/> toward <see cref="cameraEndPoint"/>, on the own vehicle.</summary>
    public Vector3 CameraTranslationAxis { get; private set; }
    public Vector3 IndicatorPointPosition => SceneObject.Position + indicatorDelta;
    protected virtual Vector3 IndicatorDeltaOffset => Vector3.Zero;

    /// <summary>Fills the list with points on the hull's outline, in the world.</summary>
    public virtual void BoundPointsToList(List<Vector3> points) { }

    void FindParts()
    {
        rb = SceneObject.Require<Body>();
        ownParts = [.. SceneObject.Tree()];
        BodyMesh = BodyMeshTransform.GetBelow<MeshRenderer>(includeInactive: true)?.Mesh;
        BodyMeshBounds = BodyMesh?.Bounds ?? default;
        vehicleMarker = SceneObject.GetBelow<VehicleMarker>();
        SceneObject.Add(new EffectTrigger());
        renderers = SceneObject.GetAllBelow<Renderer>(includeInactive: true);
        isVisible = Renderer is { Enabled: true };
        indicatorDelta = IndicatorPoint?.LocalPosition ?? IndicatorDeltaOffset;
        if (ShotPoint == null)
            Log.Warning("Shot point is null!", SceneObject);

        SelfObstacle = SceneObject.Get<NavigationObstacle>();
        if (SelfObstacle != null && Bumper?.Get<BoxCollider>() is { } box)
            (SelfObstacle.Size, SelfObstacle.Center) = (box.Size, SceneObject.ToLocalPoint(Bumper.Position));
    }
}
