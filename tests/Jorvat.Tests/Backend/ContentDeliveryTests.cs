/*
 * Checks how bundles, packs, web pages and pictures reach the game without touching a network.
 * ShipBundles starts the app on a content folder of its own and writes small bundles with a
 * manifest there; Download then runs the real loading routine on them and waits for its callback.
 * PackStore and PictureSite stand in for the store and the web, and both give answers that reveal
 * what they were asked for. All this takes place inside Isolated.Run, which also collects the
 * errors the tests take out.
 */
using System.Net;
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Playtest;
using Jorvat.Spares.Backend;
using Jorvat.Spares.Platform;

namespace Jorvat.Tests.Backend;

public class ContentDeliveryTests
{
    const string Link = "https://example.org/kit.png";

    [Fact]
    public void A_bundle_stays_while_anything_needs_it_and_a_missing_one_is_never_counted() =>
        Isolated.Run(() =>
        {
            // "one" needs "a", which needs "b", and "two" needs "b" directly, so "b" is shared.
            // "broken" needs "gone", for which no file is written.
            ShipBundles(
                new()
                {
                    ["jorvat/camouflages"] = [],
                    ["one"] = ["a"],
                    ["two"] = ["b"],
                    ["a"] = ["b"],
                    ["b"] = [],
                    ["broken"] = ["gone"],
                }
            );
            string[] names = ["one", "two", "a", "b", "gone"];
            string Loaded() => string.Join(' ', names.Where(name => AssetBundleManager.GetBundle(name) is not null));
            Assert.Null(BundleResourceManager.LoadResource<Texture>("camouflages", "Picture"));

            // The single ampersand makes all three downloads run even if one fails. "one" is asked
            // for twice, yet the single Unload below is enough to free it.
            Assert.True(Download("one") & Download("two") & Download("one"));
            // The camouflages were not asked for here, but they can be read once the other
            // downloads are done.
            Assert.NotNull(BundleResourceManager.LoadResource<Texture>("camouflages", "Picture"));
            Assert.Equal("one two a b", Loaded());
            // "a" goes with "one", while "b" stays because "two" still needs it.
            AssetBundleManager.Unload("one", allObjects: false);
            Assert.Equal("two b", Loaded());
            AssetBundleManager.Unload("two", allObjects: false);

            Assert.False(Download("broken") | Download("gone"));
            // Nothing is left once "two" is unloaded, and the two failed downloads leave no trace
            // but one error each.
            Assert.Equal(("", 2), (Loaded(), Isolated.TakeErrors().Length));
        });

    [Fact]
    public void A_missing_manifest_is_told_to_the_caller() =>
        Isolated.Run(() =>
        {
            ShipBundles([]);
            File.Delete(ContentFiles.PathOf("AppBundles/AppBundles"));
            Assert.False(Download("one"));
            Assert.Contains("Can't load AssetBundleManifest", Isolated.TakeErrors()[^1]);
        });

    [Fact]
    public void Components_are_taken_from_those_models_of_a_bundle_that_have_them() =>
        Isolated.Run(() =>
        {
            ShipBundles(new() { ["jorvat/camouflages"] = [], ["jorvat/props"] = [] });
            var props = new BundleWriter();
            props.Add("Mark", new Model(new("Mark")));
            props.Add("Crate", new Model(new("Crate") { Mesh = new([default, default, default], [0, 1, 2]) }));
            // Replaces the bundle that ShipBundles wrote, and must happen before the download
            // opens it. Mark has no mesh and so no renderer to find; Crate gets the smallest mesh
            // that gives it one.
            props.Save(ContentFiles.PathOf($"{Bundle.Folder}/jorvat/props"));
            Assert.Null(BundleResourceManager.LoadResources<MeshRenderer>("props"));

            Download("jorvat/props");
            var later = BundleResourceManager.LoadResourcesAsync<MeshRenderer>("props");
            Isolated.Tick(10);
            Assert.True(later.IsCompleted);
            Assert.All(
                [BundleResourceManager.LoadResources<MeshRenderer>("props"), later.Result],
                found => Assert.Equal("Crate", found!.Single().SceneObject.Name)
            );
        });

    [Fact]
    public void A_pack_is_asked_for_by_its_last_name() =>
        Isolated.Run(() =>
        {
            ShipBundles(new() { ["desert"] = [] });
            var pack = new PADDownloadBundleOperation("jorvat/desert", new PackStore());
            Routine.Start(pack.RetrieveSize());
            Routine.Start(pack.DownloadAsync());
            Isolated.Tick(5);
            // PackStore reports the length of the name as the size. A 6 proves that it was asked
            // for "desert"; the full name would give 13.
            Assert.Equal((true, 6L, true), (pack.NeedDownload, pack.Size, pack.Result is not null));
        });

    /// <summary>
    /// Each domain gets one request, in order. In the last case the second domain answers with
    /// NoContent, which is not accepted, so the first one is used after all.
    /// </summary>
    [Theory]
    [InlineData("first.example", HttpStatusCode.OK)]
    [InlineData("second.example", HttpStatusCode.NotFound, HttpStatusCode.OK)]
    [InlineData("first.example", HttpStatusCode.NotFound, HttpStatusCode.NoContent)]
    public void The_legal_pages_follow_the_first_domain_that_answers(string domain, params HttpStatusCode[] statuses) =>
        Isolated.Run(
            () =>
            {
                // The expected site lacks the leading "eu." of these names, so the test also
                // covers how the site is derived from a server's domain.
                ClientSettings.Current.Servers[WorldRegion.Europe] = new(
                    "https",
                    "eu.first.example",
                    "eu.second.example"
                );
                Routine.Start(DomainChecker.CheckDomains(GameData.CurInterface));
                Isolated.Tick(10);
                Assert.Equal($"http://{domain}", DomainChecker.LegalSite);
            },
            new PictureSite(statuses)
        );

    [Fact]
    public void A_picture_is_fetched_once_and_again_only_after_a_failure()
    {
        using var folder = new ScratchFolder();
        var web = new PictureSite(HttpStatusCode.NotFound, HttpStatusCode.OK);
        Isolated.Run(
            () =>
            {
                // Both pictures ask for the same link and share one request. It fails, which
                // leaves a single error and not two.
                var (first, second) = (Show(), Show());
                Isolated.Pass(1);
                Assert.Single(Isolated.TakeErrors());
                first.Download();
                second.Download();
                Isolated.Pass(1);
                // The site serves a picture 16 wide, so a width of 4 in both sprites shows that it
                // was loaded and resized.
                Assert.Equal([4, 4], Stage.FindAll<Sprite>().Select(sprite => sprite.Texture?.Width));
            },
            web,
            folder.Path
        );
        // A new run on the same folder finds the picture there, at once and without a request, so
        // the count below stays at 2.
        Isolated.Run(() => Assert.NotNull(Show().SceneObject.Require<Sprite>().Texture), web, folder.Path);
        Assert.Equal(2, web.Requests);
    }

    /// <summary>
    /// The sprite is attached before the loader, so that it is there when the loader starts by
    /// itself.
    /// </summary>
    static SpriteFromUrl Show() =>
        SceneObject
            .Create("Picture")
            .With(new Sprite())
            .Add(
                new SpriteFromUrl
                {
                    url = Link,
                    downloadOnAwake = true,
                    forceResize = true,
                    size = new(4, 4),
                }
            );

    static void ShipBundles(Dictionary<string, string[]> needs)
    {
        // Reading from the data folder lets the test write its own content. It has to be set
        // before ContentFiles is asked for paths.
        App.Start(App.Host with { ContentFolder = App.DataFolder });
        SceneObject.Create("Runner").Add<RoutineHelper>();
        // The manifest's own bundle is added to the names, so it exists even when the list of
        // needs is empty. Each bundle gets a picture and the manifest, which keeps the loop
        // simple.
        foreach (var name in needs.Keys.Append(BundleManifest.BundleName))
        {
            var bundle = new BundleWriter();
            bundle.Add("Picture", new Texture(1, 1));
            bundle.Add(BundleManifest.AssetName, new BundleManifest(needs));
            bundle.Save(ContentFiles.PathOf($"{Bundle.Folder}/{name}"));
        }
    }

    static bool Download(string name)
    {
        // Stays null if the callback does not come within a second. Value then throws, so a
        // hanging download cannot pass for a failed one.
        bool? complete = null;
        Routine.Start(AssetBundleManager.DownloadAssetBundleAsync(name, result => complete = result));
        Isolated.Pass(1);
        return complete!.Value;
    }

    sealed class PackStore : IPackDelivery
    {
        public bool IsOnDevice(string pack) => false;

        public Task<long> DownloadSizeOf(string pack) => Task.FromResult<long>(pack.Length);

        public Deferred<Bundle> Retrieve(string pack) => Bundle.OpenLater(pack);
    }

    /// <summary>
    /// Gives the statuses in the order of the requests and throws when there are more requests than
    /// statuses. Failures carry a picture as well, so only the status tells them apart.
    /// </summary>
    sealed class PictureSite(params HttpStatusCode[] statuses) : HttpMessageHandler
    {
        public int Requests { get; private set; }

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel) =>
            Task.FromResult(
                new HttpResponseMessage(statuses[Requests++])
                {
                    Content = new ByteArrayContent(new Texture(16, 8).ToPng()),
                }
            );
    }
}
