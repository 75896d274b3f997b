/*
 * Registers the showroom's models as resource templates, and builds the vehicles' stands, the
 * camera rig and the catalogue as separate object trees. Stand adds controllers but no model of
 * its own; the models are registered by RegisterModels under the same BakedModels names, so the
 * two must keep using one list. Catalogue numbers patterns and decals alike from 1 to LiveryCount,
 * and those numbers also select their icons.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Scenes.Presentation;

namespace Jorvat.Scenes.Hangar;

/// <summary>The vehicles on display, the camera around them, and the catalogue of all that can be bought for them.</summary>
public static class ShowroomObjects
{
    public static void RegisterModels()
    {
        // ComingSoon gets a template but no stand, since Vehicles goes through VehicleNames alone.
        // Each model is passed as a delegate, which leaves the moment of building it to Resources.
        foreach (var name in BakedModels.VehicleNames.Append(BakedModels.ComingSoon))
            Resources.RegisterTemplate($"Jorvat/{HangarVehiclesSwitcher.VEHICLES_PATH}{name}", () => Model(name));
        foreach (var gear in Enum.GetNames<GameData.AdditinalGear>())
            Resources.RegisterTemplate($"Common/SpecialObjects/{gear}", () => BakedModels.Item(gear));
    }

    public static SceneObject Vehicles() =>
        new SceneObject("Vehicles").With([new HangarVehiclesHolder(), .. BakedModels.VehicleNames.Select(Stand)]);

    public static SceneObject CameraRig()
    {
        // The rig is the pivot, 1.1 above the origin, and the camera hangs 12.3 behind it on the
        // local Z axis, so turning the rig swings the camera around the vehicle. The starting
        // values should stay inside the controller's limits below: a tilt of 12 lies between 3 and
        // 50, and -12.3 is nearer than the farthest zoom of -16.
        var rig = new SceneObject("CameraRig") { LocalPosition = new(0, 1.1f, 0), LocalAngles = new(12, 215, 0) };
        var camera = rig.AddChild("Camera", new(0, 0, -12.3f))
            .Add(new Camera { FieldOfView = 38, AmbientOcclusion = true });
        camera.SceneObject.Add<AudioListener>();
        return rig.With(
            new HangarCameraController
            {
                cam = camera,
                minCameraZoomZ = -16,
                camOffset = 3,
                minXAngle = 3,
                maxXAndle = 50,
                swipeSpeedQualifier = 12,
                defaultRotationSpeed = new(0, 6),
                maxDegreesDelta = 130,
                maxDistanceDelta = 6,
                minCamApproachTime = 0.6f,
                maxCamApproachTime = 1.3f,
                backToOrbitApproachTime = 1.2f,
                moduleDistanceScale = 1.4f,
            }
        );
    }

    public static SceneObject Catalogue()
    {
        var root = new SceneObject("Catalogue").With(new TankModuleInfos(), new VehiclePool(), new Shop());
        // With a LiveryCount of 3, the children are 1_Pattern to 3_Pattern and 1_Decal to 3_Decal,
        // with icons 01 to 03.
        var ids = Enumerable.Range(1, BakedModels.LiveryCount);
        return root.With(
            new PatternPool
            {
                bodykitsInEditor = [.. ids.Select(id => root.AddChild($"{id}_Pattern").Add(Camouflage(id)))],
            },
            new DecalPool
            {
                bodykitsInEditor =
                [
                    .. ids.Select(id =>
                        root.AddChild($"{id}_Decal").Add(new DecalInEditor { iconSprite = Icon("decals", id) })
                    ),
                ],
            }
        );
    }

    /// <summary>
    /// A stand starts inactive. Its name must be one that BakedModels.IdOf knows, because the
    /// vehicle's type is derived from that number.
    /// </summary>
    static SceneObject Stand(string name) =>
        new SceneObject(name) { IsActive = false }.With(
            new HangarVehicle
            {
                info = { tankType = KX.Constants.ClassOf((KX.Constants.TankKQ)BakedModels.IdOf(name)) },
            },
            Livery.Controller(),
            new HangarVehicleCamParams { MinDistanceToVehicle = 7 },
            new HangarVehiclesSwitcher()
        );

    static SceneObject Model(string name)
    {
        var model = Livery.Dress(BakedModels.Vehicle(name));
        // Of the body and the gun, the part whose bounds reach farthest along Z is taken: with a
        // body ending at 3.1 and a gun at 4.6, it is the gun. Inactive parts count too, and a
        // model with neither part yields null.
        var farthest = model
            .GetAllBelow<MeshRenderer>(includeInactive: true)
            .Where(part => part.SceneObject.Name is "Mesh_Body" or "Mesh_Gun")
            .MaxBy(part => part.Bounds.Max.Z);
        return model.With(new HangarVehicleTemplate { LongestMesh = farthest });
    }

    static PatternInEditor Camouflage(int id) =>
        new()
        {
            iconSprite = Icon("patterns", id),
            textureMask = BakedModels.CamouflageName(id),
            colors = [.. BakedModels.CamouflageColours(id)],
        };

    /// <summary>
    /// The number is padded to two digits, so 7 becomes "07" and 12 stays "12". The atlas must name
    /// its sprites that way.
    /// </summary>
    static (SpriteAtlas?, string) Icon(string atlas, int id) => (SpriteAtlas.Named(atlas), $"{id:00}");
}
