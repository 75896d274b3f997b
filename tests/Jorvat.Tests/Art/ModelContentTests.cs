/*
 * Checks the baked vehicles, items and liveries for what the game looks up in them by name, number
 * or place. The helpers at the end walk only the active part of a model: Shown collects its
 * renderers, Corners turns their vertices into world points, and Triangles counts what is drawn at
 * a given distance. The vehicle test measures ground contact, muzzle, hat and detail with them,
 * while the other tests read meshes and textures directly.
 */
using Jorvat.Scenes.Presentation;

namespace Jorvat.Tests.Art;

public class ModelContentTests
{
    static readonly string[] VehiclePaths =
    [
        "Body/Mesh_Body",
        "Body/Bumper",
        "Body/Turret/ShotPoint",
        "Body/Turret/CannonEnd",
        "Body/Turret/ForCamera",
        "Body/Turret/Sticker",
        "CritZones",
        "IndicatorPoint",
        "Suspension/SuspensionCenter",
        "GraveYard/Wreck/WreckTurret",
        "CamLookPoints/Reloader/pivot",
    ];

    [Fact]
    public void Every_vehicle_has_its_parts_and_icon_and_stands_on_the_ground() =>
        Isolated.Run(() =>
        {
            // Compares the whole sequence, so a gap, a repeated id or a different order of the
            // names fails as well.
            Assert.Equal(Enumerable.Range(1, 20), BakedModels.VehicleNames.Select(BakedModels.IdOf));
            foreach (var name in BakedModels.VehicleNames)
            {
                var vehicle = BakedModels.Vehicle(name);
                Assert.All(VehiclePaths, path => Assert.True(vehicle.Child(path) is not null, $"{name}/{path}"));
                Assert.Equal(25, vehicle.Tree().Count(node => node.Name.StartsWith("Module_")));
                // The icon is named after what follows the second underscore. Splitting into at
                // most three pieces keeps later underscores: "a_b_c_d" gives "c_d".
                Assert.True(SpriteAtlas.Named("vehicles").Has(name.Split('_', 3)[2]), name);
                Assert.Equal(
                    BakedModels.PaintShader,
                    vehicle.Child("Body/Mesh_Body")!.Require<MeshRenderer>().SharedMaterial!.Shader
                );

                // The corners are world points, so this measures the distance to the ground only
                // while the vehicle stands at height zero.
                Assert.InRange(Corners(vehicle).Min(corner => corner.Y), -0.06f, 0.06f);
                // The foremost corner of the gun. CannonEnd may lie at most 0.2 before or behind
                // it.
                var muzzle = Corners(vehicle.Child("Body/Turret/Gun")!).Max(corner => corner.Z);
                Assert.InRange(vehicle.Child("Body/Turret/CannonEnd")!.Position.Z - muzzle, -0.2f, 0.2f);
                var hat = BakedModels.Item("NY_hat");
                // Without keeping its world pose the hat takes its place from the node it is put
                // on, as it would when worn.
                hat.SetParent(vehicle.Child("Body/Turret/NewYearGear")!, keepWorldPose: false);
                Assert.True(Corners(hat).Min(corner => corner.X) > -0.1f, $"{name}'s hat hides what he aims at.");
                // The hat now hangs below the vehicle, so it has to go before the triangles are
                // counted or it would add to both sums.
                hat.DestroyNow();
                Assert.InRange(Triangles(vehicle, distance: 10), 1000, 7000);
                Assert.InRange(Triangles(vehicle, distance: 100), 100, 1200);
            }
        });

    [Fact]
    public void Every_model_loads_and_has_only_sound_corners() =>
        Isolated.Run(() =>
        {
            Model[] models =
            [
                .. Bundle.Open("jorvat/vehicles").LoadAll<Model>(),
                .. Bundle.Open("jorvat/items").LoadAll<Model>(),
            ];
            Assert.Equal(11, models.Count(model => model.Root.Name.StartsWith("Bonus_")));
            foreach (var model in models)
            foreach (var node in model.Root.Tree().Where(node => node.Mesh is not null))
                Assert.True(
                    node.Mesh!.TriangleCount > 0
                        && node.Mesh.Vertices.All(v => v.Position.Length() < 12 && v.Normal.Length() > 0.9f),
                    $"{model.Root.Name}/{node.Name}"
                );
        });

    [Fact]
    public void Every_camouflage_tiles_and_every_decal_is_where_its_offset_says() =>
        Isolated.Run(() =>
        {
            // The sheet with the decals is read from the first vehicle's sticker and used for all
            // liveries.
            var sheet = BakedModels
                .Vehicle(BakedModels.VehicleNames.First())
                .Descendant("Sticker")!
                .Require<MeshRenderer>()
                .SharedMaterial!.MainTexture!;
            for (var id = 1; id <= BakedModels.LiveryCount; id++)
            {
                var mask = BakedModels.CamouflageMask(id);
                // Counts the places along an edge where the two given colours differ. Both calls
                // below run over the width, even the one that uses the index as a row, so the mask
                // is taken to be square.
                int Changes(Func<int, (Color, Color)> pair) =>
                    Enumerable.Range(0, mask.Width).Select(pair).Count(p => p.Item1 != p.Item2);
                // Compares the first column with the last. They are neighbours once the pattern
                // repeats, so on a mask 100 wide fewer than 60 places may differ.
                Assert.True(
                    Changes(i => (mask[0, i], mask[mask.Width - 1, i])) < mask.Width * 0.6f,
                    $"Camouflage {id} has an upright seam."
                );
                Assert.True(
                    Changes(i => (mask[i, 0], mask[i, mask.Height - 1])) < mask.Width * 0.6f,
                    $"Camouflage {id} has a level seam."
                );
                Assert.Equal(3, BakedModels.CamouflageColours(id).Select(dye => dye.Color).Distinct().Count());

                // Offsets are shares of the sheet, counted from the bottom, while pixel rows count
                // from the top, hence the subtraction. On a sheet of 1024 an offset of (0.25, 0.5)
                // leads to (384, 640) and so to column 384, row 384, which has to be opaque.
                var middle = (BakedModels.DecalOffset(id) + new Vector2(0.125f)) * sheet.Size;
                Assert.True(sheet[(int)middle.X, sheet.Height - (int)middle.Y].A > 0.9f, $"Decal {id}");
                Assert.True(
                    SpriteAtlas.Named("patterns").Has($"{id:00}") && SpriteAtlas.Named("decals").Has($"{id:00}")
                );
            }
        });

    /// <summary>
    /// An inactive node ends the walk, so its children stay out even if they are active themselves.
    /// </summary>
    static IEnumerable<MeshRenderer> Shown(SceneObject node) =>
        node.IsActive ? [.. node.GetAll<MeshRenderer>(), .. node.Children.ToArray().SelectMany(Shown)] : [];

    /// <summary>
    /// The shadow plane is left out, since its corners would distort the lowest point and the
    /// extents of the solid parts. Triangles still counts it.
    /// </summary>
    static IEnumerable<Vector3> Corners(SceneObject node) =>
        Shown(node)
            .Where(part => part.SceneObject.Name != "ShadowPlane")
            .SelectMany(part => part.Mesh!.Vertices.Select(vertex => part.SceneObject.ToWorldPoint(vertex.Position)));

    /// <summary>
    /// A part without a mesh at that distance is not drawn and counts as 0.
    /// </summary>
    static int Triangles(SceneObject node, float distance) =>
        Shown(node).Sum(part => part.Mesh!.AtDistance(distance)?.TriangleCount ?? 0);
}
