using System.Globalization;
using Jorvat.Game.Presentation;
using Jorvat.Scenes.Presentation;

namespace Jorvat.Scenes.Battle;

/// <summary>The baked content of one battle scene, and the tree of objects that shows it and makes it solid.</summary>
public sealed class BakedMap(string sceneName)
{
    const string BundlePrefix = "jorvat/";
    const string ScenePrefix = "scnb_Jorvat_";

    /// <summary>Of the parts that turn, in degrees per second.</summary>
    static readonly Dictionary<string, float> Speeds = new()
    {
        ["Sails"] = 24,
        ["Antenna"] = 50,
        ["Lantern"] = 60,
    };

    readonly Bundle bundle = Bundle.Open(BundlePrefix + sceneName.ToLowerInvariant());
    readonly Dictionary<Material, Material> variants = [];

    /// <summary>The battle scenes that have been baked, in the order of their numbers.</summary>
    public static IEnumerable<string> SceneNames =>
        BuiltIn
            .Load<BundleManifest>(BundleManifest.BundleName, BundleManifest.AssetName)
            .BundleNames.Where(name => name.StartsWith(BundlePrefix + ScenePrefix, StringComparison.OrdinalIgnoreCase))
            .Select(name =>
                int.Parse(name.AsSpan(BundlePrefix.Length + ScenePrefix.Length), CultureInfo.InvariantCulture)
            )
            .Order()
            .Select(number => ScenePrefix + number);

    public Ground Ground => bundle.Load<Ground>("Ground");
    public Lighting Lighting => bundle.Load<Lighting>("Lighting");
    public NavigationGrid Navigation => bundle.Load<NavigationGrid>("Navigation");

    /// <summary>Covers the square between "MapCornerBL" and "MapCornerTR", north up.</summary>
    public Texture Minimap => bundle.Load<Texture>("Minimap");

    /// <summary>A draft with sky, ground, scenery, colliders and named points, but nothing of the game's rules.</summary>
    public SceneObject Build()
    {
        var root = Place(bundle.Load<Model>("Layout").Root);
        root.Add(new Sky { Lighting = Lighting });
        var level = root.Child("LevelObjects")!;
        level.Add(
            new SceneryRenderer
            {
                Scenery = bundle.Load<Scenery>("Scenery"),
                Material = InQuality(new() { Name = "Scenery" }),
            }
        );
        LetCameraThrough(level);

        var terrain = root.AddChild("Terrain");
        terrain.Layer = LayerNamed("Terrain");
        terrain.Add(new GroundRenderer { Ground = Ground });
        terrain.Add(new HeightFieldCollider { Heights = Ground.Heights });
        return root;
    }

    /// <summary>What stands between the camera and the own tank is drawn see-through, so only the ground holds the camera off.</summary>
    static void LetCameraThrough(SceneObject level)
    {
        foreach (var solid in level.GetAllBelow<Collider>())
            solid.SceneObject.Tag = Tag.Items[Tag.Key.IgnoreCameraCollision];
    }

    static int LayerNamed(string? name) => name is null ? 0 : Math.Max(0, Layers.Number(name));

    /// <summary>The material's variant for the level in force. A change of level finds the others by its name.</summary>
    Material InQuality(Material plain)
    {
        if (!variants.TryGetValue(plain, out var variant))
        {
            MaterialVariants.RegisterScenery(plain);
            variants[plain] = variant = QualityManager.VariantOf(plain);
        }
        return variant;
    }

    /// <param name="carrier">What the node's object hangs on, if that is drawn.</param>
    SceneObject Place(ModelNode node, MeshRenderer? carrier = null)
    {
        var placed = new SceneObject(node.Name)
        {
            LocalPosition = node.Position,
            LocalRotation = node.Rotation,
            LocalScale = node.Scale,
            IsActive = node.Active,
            Layer = LayerNamed(node.Layer),
        };
        placed.Tag = node.Tag ?? placed.Tag;
        if (node.Name is "Box" or "Trigger")
            placed.Add(new BoxCollider { IsTrigger = node.Name == "Trigger" });
        else if (node is { Name: "Convex" or "Surface", Mesh: { } shape })
            placed.Add(
                new MeshCollider
                {
                    Positions = shape.Positions,
                    Indices = shape.Indices,
                    IsConvex = node.Name == "Convex",
                }
            );
        else if (node.Mesh is not null)
            placed.Add(
                new MeshRenderer
                {
                    Mesh = node.Mesh,
                    SharedMaterial = InQuality(node.Material!),
                    Shadows = node.Shadows,
                    GivesWay = carrier is null,
                    Carrier = carrier,
                }
            );
        if (Speeds.TryGetValue(node.Name, out var speed))
            placed.Add(new Rotateobject { speed = speed });
        foreach (var child in node.Children)
            placed.AddChild(Place(child, placed.Get<MeshRenderer>()));
        return placed;
    }
}
