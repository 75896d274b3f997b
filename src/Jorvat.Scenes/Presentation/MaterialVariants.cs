namespace Jorvat.Scenes.Presentation;

/// <summary>
/// Materials by quality: vehicles and halls are plain, polished at the high level, and also worn at the ultra level. Maps
/// are worn at the ultra level, as polish would hardly show on them.
/// </summary>
public static class MaterialVariants
{
    public static void Register()
    {
        foreach (var vehicle in BakedModels.VehicleNames)
            Register(vehicle, () => BakedModels.Paint(vehicle).Copy(), polish: 1, wear: 0.8f);
        Register("Hall", () => new Material(), polish: 1, wear: 0.6f);
    }

    /// <summary>A map's materials differ by their tint, and are known once it is built.</summary>
    public static void RegisterScenery(Material plain) => Register(plain.Name, plain.Copy, polish: 0, wear: 0.4f);

    static void Register(string name, Func<Material> plain, float polish, float wear)
    {
        Add(name, polish: 0, wear: 0);
        Add($"{name}_max", polish, wear: 0);
        Add($"{name}_Umax", polish, wear);

        void Add(string variant, float polish, float wear) =>
            Resources.Register(
                $"Jorvat/Materials/{variant}",
                () =>
                {
                    var material = plain();
                    material.Name = variant;
                    material.SetFloat(MaterialKeys.Polish, polish);
                    material.SetFloat(MaterialKeys.Wear, wear);
                    return material;
                }
            );
    }
}
