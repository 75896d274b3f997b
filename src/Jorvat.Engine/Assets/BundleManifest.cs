/*
 * Maps each bundle's name to the names it needs directly, and is itself stored as an asset.
 * DependenciesOf follows these lists to find the indirect ones.
 */
namespace Jorvat.Engine.Assets;

/// <summary>Lists the shipped bundles and the others that each of them needs.</summary>
public sealed class BundleManifest(IReadOnlyDictionary<string, string[]> needs) : IAsset<BundleManifest>
{
    public const string BundleName = "AppBundles";
    public const string AssetName = "AssetBundleManifest";

    public IEnumerable<string> BundleNames => needs.Keys;

    public static BundleManifest Read(BinaryReader reader) =>
        new(reader.ReadList(() => (reader.ReadString(), reader.ReadList(reader.ReadString))).ToDictionary());

    public void Write(BinaryWriter writer) =>
        writer.WriteList(
            needs,
            bundle =>
            {
                writer.Write(bundle.Key);
                writer.WriteList(bundle.Value, writer.Write);
            }
        );

    /// <summary>Direct and indirect ones, each once.</summary>
    public string[] DependenciesOf(string bundle)
    {
        List<string> found = [bundle];
        // The list is both queue and record of what was seen, so cycles end. If a needs b, and b
        // needs a and c, it grows from a to a, b, c, and the result is b, c.
        for (var i = 0; i < found.Count; i++)
            found.AddRange([.. needs.GetValueOrDefault(found[i], []).Except(found)]);
        return [.. found.Skip(1)];
    }
}
