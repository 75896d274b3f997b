namespace Jorvat.Scenes.Presentation;

/// <summary>The materials of vehicles and halls by quality: plain, polished at the high level, and also worn at the ultra level.</summary>
public static class MaterialVariants
{
    public static void Register()
    {
        foreach (string vehicle in BakedModels.VehicleNames)
            Register(vehicle, () => BakedModels.Paint(vehicle).Copy(), wear: 0.8f);
        Register("Hall", () => new Material(), wear: 0.6f);
    }

    static void Register(string name, Func<Material> plain, float wear)
    {
        Add(name, polish: 0, wear: 0);
        Add($"{name}_max", polish: 1, wear: 0);
        Add($"{name}_Umax", polish: 1, wear);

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
