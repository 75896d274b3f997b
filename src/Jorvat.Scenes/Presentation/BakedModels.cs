using System.Globalization;

namespace Jorvat.Scenes.Presentation;

/// <summary>The baked models and liveries, by name. Models come as drafts that hold renderers and nothing else.</summary>
public static class BakedModels
{
    public const string ComingSoon = "Tank_ComingSoon";

    /// <summary>The family of materials that camouflages paint.</summary>
    public const string PaintShader = "Mobile/Bumped Specular - 3 Color RGBMask";

    /// <summary>Camouflages and decals both have the ids from 1 to this.</summary>
    public const int LiveryCount = 12;

    const string VehicleBundle = "jorvat/vehicles";
    const string CamouflageBundle = "jorvat/camouflages";
    const int DecalColumns = 4;

    /// <summary>Object names such as "1_Tank_Plover_1", in the order of their ids.</summary>
    public static IEnumerable<string> VehicleNames =>
        Bundle.Open(VehicleBundle).NamesOf<Model>().Where(name => name != ComingSoon).OrderBy(IdOf);

    public static int IdOf(string vehicleName) =>
        int.Parse(vehicleName.AsSpan(0, vehicleName.IndexOf('_')), CultureInfo.InvariantCulture);

    public static SceneObject Vehicle(string name)
    {
        var model = BuiltIn.Load<Model>(VehicleBundle, name);
        if (model.Root.Find("Sticker")?.Material is { } sticker)
            sticker.MainTexture = BuiltIn.Load<Texture>("jorvat/decals", "decals");
        return model.Build();
    }

    /// <summary>The material of all that a camouflage paints. It has the vehicle's name.</summary>
    public static Material Paint(string vehicleName) =>
        BuiltIn.Load<Model>(VehicleBundle, vehicleName).Root.Find("Mesh_Body")!.Material!;

    /// <summary>A bonus ("Bonus_Health"), "Mine", "Shield", "Shell_1", "Missile" or New-Year gear ("NY_hat").</summary>
    public static SceneObject Item(string name) => BuiltIn.Load<Model>("jorvat/items", name).Build();

    public static Texture CamouflageMask(int id) => BuiltIn.Load<Texture>(CamouflageBundle, CamouflageName(id));

    /// <summary>The three colours of a camouflage, with the material keys that take them.</summary>
    public static IEnumerable<(string Key, Color Color)> CamouflageColours(int id)
    {
        var dyes = BuiltIn.Load<Material>(CamouflageBundle, CamouflageName(id));
        string[] keys = [MaterialKeys.MaskRed, MaterialKeys.MaskGreen, MaterialKeys.MaskBlue];
        return keys.Select(key => (key, dyes.GetColor(key)));
    }

    /// <summary>The main texture offset at which a vehicle's "Sticker" shows that decal.</summary>
    public static Vector2 DecalOffset(int id) =>
        new Vector2((id - 1) % DecalColumns, (id - 1) / DecalColumns) / DecalColumns;

    public static string CamouflageName(int id) => $"camo_{id:00}";
}
