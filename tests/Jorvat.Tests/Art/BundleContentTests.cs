/*
 * Opens each bundle that the built-in manifest names and tries to load each asset in it. An asset
 * passes if at least one asset type can load it, as its name alone doesn't tell the type.
 */
namespace Jorvat.Tests.Art;

public class BundleContentTests
{
    [Fact]
    public void Every_asset_of_every_bundle_loads() =>
        Isolated.Run(() =>
        {
            // Find is generic, so reflection makes one version of it for each type that implements
            // IAsset.
            var loaders = typeof(Bundle)
                .Assembly.GetTypes()
                .Where(type => type.GetInterface(typeof(IAsset<>).Name) is not null)
                .Select(type => typeof(Bundle).GetMethod(nameof(Bundle.Find))!.MakeGenericMethod(type))
                .ToArray();
            var manifest = BuiltIn.Load<BundleManifest>(BundleManifest.BundleName, BundleManifest.AssetName);
            Assert.NotEmpty(manifest.BundleNames);
            foreach (var bundle in manifest.BundleNames.Select(Bundle.Open))
            {
                Assert.NotEmpty(bundle.AssetNames);
                foreach (var name in bundle.AssetNames)
                    Assert.True(
                        loaders.Count(find => find.Invoke(bundle, [name]) is not null) > 0,
                        $"{bundle.Name}: {name}"
                    );
                bundle.Close();
            }
        });
}
