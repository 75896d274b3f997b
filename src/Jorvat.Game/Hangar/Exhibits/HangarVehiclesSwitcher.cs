/*
 * Puts a vehicle on display when its object is enabled and unloads the model when it is disabled.
 * OnEnabled copies the template's parts under the object, publishes the camera parameters through
 * a static property, measures the camera distance and only then calls Present. That order matters,
 * because the event sent by Present makes the camera rig read the published distance.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hangar;

/// <summary>Loads a showroom object's model while the object is active, so that only the vehicle on display takes memory.</summary>
public sealed class HangarVehiclesSwitcher : Component
{
    public const string COMING_SOON_NAME = "Tank_ComingSoon";
    public const string VEHICLES_PATH = "HangarVehicles/";

    /// <summary>
    /// The distance is measured once for each showroom object and reused when its model is loaded
    /// again.
    /// </summary>
    bool isCamDistanceSet;

    /// <summary>The camera parameters of the model that was loaded last.</summary>
    public static HangarVehicleCamParams? HangarVehicleCamParams
    {
        get => Sole<HangarVehicleCamParams>.Instance;
        set => Sole<HangarVehicleCamParams>.Instance = value;
    }

    // The vehicle is no part of the hall, whose materials the settings swap.
    protected override void OnCreated() =>
        this.Listen(
            EventId.QualitySettingsChanged,
            () => Settings.RefreshBodykit(SceneObject.Children.Count > 0 ? SceneObject : null)
        );

    protected override void OnEnabled()
    {
        var vehicle = SceneObject.Require<HangarVehicle>();
        var name = vehicle.Info.isComingSoon ? COMING_SOON_NAME : SceneObject.Name;
        var path = $"{GameManager.CurrentResourcesFolder}/{VEHICLES_PATH}{name}";
        if (Resources.LoadTemplate(path) is not { } template)
        {
            Log.Error($"There is no vehicle model at \"{path}\".");
            return;
        }

        var model = template.Draft();
        // SetParent changes the list of children, so the loop runs over a copy.
        foreach (var part in model.Children.ToArray())
            part.SetParent(SceneObject);
        // Only X and Z are corrected: a body centre of (0.4, 1.2, -0.3) moves the object by (-0.4,
        // 0, 0.3) and keeps its height.
        if (vehicle.BodyRenderer is { } body)
            SceneObject.Position -= body.Bounds.Center with { Y = 0 };
        HangarVehicleCamParams = SceneObject.Require<HangarVehicleCamParams>();
        MeasureCameraDistance(model.Get<HangarVehicleTemplate>()?.LongestMesh, HangarVehicleCamParams);
        SceneObject.Require<BodykitController>().Init();
        Present(vehicle.Info.id);
    }

    protected override void OnDisabled()
    {
        SceneObject.DestroyChildren();
        Resources.ReleaseUnused().Forget();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Optimized, blocking: false);
    }

    void MeasureCameraDistance(MeshRenderer? longest, HangarVehicleCamParams parameters)
    {
        // Leaving here does not set the flag, so a missing mesh or rig only puts the measurement
        // off until the next time the object is enabled.
        if (isCamDistanceSet || longest == null || HangarCameraController.Instance is not { } rig)
            return;
        var tip = longest.SceneObject.ToWorldPoint(
            longest.LocalBounds.Max + Vectors.Forward * HangarCameraController.CamOffset
        );
        parameters.MinDistanceToVehicle = Vector3.Distance(tip, rig.OrbitCentre);
        isCamDistanceSet = true;
    }

    static void Present(int vehicleId)
    {
        // Without a selector for the id, neither the look points are collected nor the event is
        // sent.
        if (VehicleShop.Selectors.GetValueOrDefault(vehicleId) is not { } cell)
            return;
        cell.WearFittedBodykits();
        HangarCameraController.Instance?.FindCamLookPoints();
        Dispatcher.Send(EventId.HangarVehicleGeometryLoaded, vehicleId);
    }
}
