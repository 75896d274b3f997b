/*
 * Checks the renderer by the colours of single points in its screenshots. Each fact hands a static
 * check to OnDisplay, which runs it in a child process on the shared virtual display; a failed
 * assertion there ends the child with an error code, and its error text becomes the message of the
 * test. A check first calls Start, which brings up the app with a window and a scratch data
 * folder, then builds a Yard and looks up world points through Yard.Seen. Most colours are judged
 * loosely, by the strongest channel or by a ratio, because light changes them.
 */
using Jorvat.Desktop.Windowing;
using Jorvat.Playtest;
using Jorvat.Scenes.Ui;

namespace Jorvat.Tests.Desktop;

/// <summary>The renderer's pictures. Each check runs in a process of its own, on a display of the test's.</summary>
public sealed class DrawingTests(VirtualDisplay display) : IClassFixture<VirtualDisplay>
{
    /// <summary>
    /// The middle of the crate's front face. The crate reaches from 1 to 3 in x and from 0 to 2 in
    /// y, which the points beside it and on its lid rely on.
    /// </summary>
    static readonly Vector3 CrateFront = new(2, 1, -1);

    [Fact]
    public void The_world_is_drawn_where_the_camera_says() => OnDisplay(CheckWorld);

    [Fact]
    public void Materials_and_particles_show() => OnDisplay(CheckMaterials);

    [Fact]
    public void Track_links_run_foliage_sways_and_snow_settles() => OnDisplay(CheckLivingSurfaces);

    [Fact]
    public void Each_quality_level_draws_another_picture_and_allocates_nothing() => OnDisplay(CheckQualityLevels);

    [Fact]
    public void A_window_of_any_size_draws() => OnDisplay(CheckSizes);

    static void CheckWorld()
    {
        using var folder = Start(new PictureWindow(640, 360));
        var yard = new Yard();
        var picture = Screenshot.Take();

        Assert.True(yard.Camera.WorldToViewport(CrateFront).X > 0.5f, "x runs to the right");
        Assert.True(Yard.IsMostly(yard.Seen(picture, CrateFront), Color.Red), "the crate");
        var grass = yard.Seen(picture, new(2, 0, -4));
        Assert.True(grass.G > grass.R && grass.G > grass.B, "grass");
        Assert.True(yard.Seen(picture, new(0, -1, 30)) is var water && water.B > water.R, "water");
        // Shade is measured against the lit grass of the same picture, as less than three quarters
        // of its green, so the check does not depend on the exact brightness.
        Assert.True(yard.Seen(picture, new(3.8f, 0, 0)).G < grass.G * 0.75f, "the crate's moving shadow");
        Assert.True(yard.Seen(picture, new(-4.8f, 0, 5.1f)).G < grass.G * 0.75f, "the pillar's still shadow");
    }

    static void CheckMaterials()
    {
        using var folder = Start(new PictureWindow(640, 360));
        var yard = new Yard();
        var crate = yard.Crate.Material!;
        // A mask of one green texel covers the whole crate, so all of it takes the MaskGreen
        // colour and turns from red to blue.
        crate.SetTexture(MaterialKeys.Mask, Texture.Paint(1, 1, (_, _) => Color.Green));
        crate.SetColor(MaterialKeys.MaskGreen, new(0.1f, 0.1f, 0.9f));
        yard.Crate.Overrides.SetFloat(MaterialKeys.Outline, 0.05f);
        yard.Crate.Overrides.SetColor(MaterialKeys.OutlineColor, Color.Red);
        // Row 0 is red and row 1 is clear. Nearest filtering keeps the red from bleeding into the
        // clear half; on the floor, which covers z from -4 to 0, the rows meet at z = -2.
        var twoRows = Texture.Paint(1, 2, (_, y) => y == 0 ? Color.Red : Color.Clear);
        twoRows.Filter = TextureFilter.Nearest;
        Yard.Place(BasicMeshes.Floor(2, 4), new Material(Shading.Overlay) { MainTexture = twoRows }, new(-2, 0, -2));
        var fire = new ParticleStyle
        {
            Look = ParticleLook.Fire,
            Burst = 4,
            Radius = (1, 1),
            Life = (9, 9),
        };
        new SceneObject("Fire") { LocalPosition = new(-2, 1, 4) }
            .Spawn()
            .Add(new ParticleEmitter { Style = fire })
            .Play();
        Isolated.Tick();
        var picture = Screenshot.Take();

        Assert.True(Yard.IsMostly(yard.Seen(picture, CrateFront), Color.Blue), "camouflage");
        // The crate ends at x = 3 and the outline is 0.05 wide, so 3.035 lies within the outline
        // and must have its exact colour.
        Assert.Equal(Color.Red, yard.Seen(picture, new(3.035f, 1, -1)));
        Assert.True(Yard.IsMostly(yard.Seen(picture, new(-2, 0, -1)), Color.Red), "the decal's top row");
        Assert.False(Yard.IsMostly(yard.Seen(picture, new(-2, 0, -3)), Color.Red), "the decal's clear row");
        Assert.Equal(Color.White, yard.Seen(picture, new(-2, 1, 4)));

        var net = Yard.Place(
            BasicMeshes.Quad(8, 8),
            new Material(Shading.Barrier) { Color = Color.Blue },
            new(0, 4, -4)
        );
        // The net is 8 high around y = 4, so this point is just above its lower edge.
        var hem = new Vector3(-2, 0.4f, -4);
        Assert.True(Yard.IsMostly(yard.Seen(Screenshot.Take(), hem), Color.Blue), "a barrier");
        net.SceneObject.Turn(0, 180, 0);
        // Seen from behind, the barrier must vanish. The older picture was taken before the net
        // was placed, and no frame has passed since, so the two pixels must be equal.
        Assert.Equal(yard.Seen(picture, hem), yard.Seen(Screenshot.Take(), hem));
    }

    static void CheckLivingSurfaces()
    {
        using var folder = Start(new PictureWindow(640, 360));
        var yard = new Yard();
        var paint = yard.Crate.Material!;
        // This point is 0.15 to the right of the crate. It turns red only if the vertices move by
        // at least that much of their 0.5 travel.
        var besideCrate = new Vector3(3.15f, 1, -1);
        bool HasMovedRight() => Yard.IsMostly(yard.Seen(Screenshot.Take(), besideCrate), Color.Red);
        void MoveBy(VertexMotion motion)
        {
            yard.Crate.Mesh = BasicMeshes.Box(new(2));
            // The loop goes by reference, so that the vertices of the mesh itself are changed and
            // not copies of them.
            foreach (ref var vertex in yard.Crate.Mesh.Vertices.AsSpan())
            {
                vertex.Motion = motion;
                vertex.Travel = new(0.5f, 0, 0);
            }
        }

        MoveBy(VertexMotion.Track);
        Assert.False(HasMovedRight(), "a standing track");
        paint.SetFloat(MaterialKeys.TrackLinks, 1);
        paint.MainTextureOffset = new(0, 0.8f);
        Assert.True(HasMovedRight(), "a track that has run most of a link");

        MoveBy(VertexMotion.Wind);
        HashSet<bool> swayed = [];
        for (var second = 0; second < 4; second++, Isolated.Pass(1))
            swayed.Add(HasMovedRight());
        // Four pictures a second apart must show the point both covered and free. Foliage that
        // stood still, or was bent for good, would leave one value in the set.
        Assert.Equal(2, swayed.Count);

        // The crate stands still again, so that only the snow can change the colours of its lid
        // and its side.
        MoveBy(VertexMotion.None);
        paint.SetFloat(MaterialKeys.Snow, 1);
        Sky.Current!.Lighting = Sky.Current.Lighting with { Snow = 1 };
        var picture = Screenshot.Take();
        Assert.False(Yard.IsMostly(yard.Seen(picture, new(2, 2, 0)), Color.Red), "snow on the lid");
        Assert.True(Yard.IsMostly(yard.Seen(picture, CrateFront), Color.Red), "none on the side");
    }

    static void CheckQualityLevels()
    {
        using var window = new DesktopWindow(800, 640);
        using var folder = Start(window);
        var yard = new Yard();
        SceneObject.Create("Smoke").Add(new ParticleEmitter { Style = ParticleStyles.BlastSmoke }).Play();
        yard.HideCrate();
        Assert.False(Yard.IsMostly(yard.Seen(Screenshot.Take(), CrateFront), Color.Red), "a crate behind walls");
        yard.ClearView();
        Kit.Root("Interface", Kit.Page("page", Kit.Button("button").Dock(Anchor.UpperLeft))).SceneObject.Spawn();
        Isolated.Tick(2);
        var shade = yard.Seen(Screenshot.Take(), new(3.8f, 0, -4.4f));
        // What ClearView takes out of the view must go on casting its shadow: this spot stays
        // darker than open grass.
        Assert.True(shade.G < yard.Seen(Screenshot.Take(), new(4.8f, 0, -7)).G * 0.75f, "the shadow of what has gone");
        HashSet<string> pictures = [];
        for (var level = 0; level < GraphicsQuality.Presets.Count; level++)
        {
            GraphicsQuality.Level = level;
            var picture = Screenshot.Take();
            Assert.True(Yard.IsMostly(yard.Seen(picture, CrateFront), Color.Red), $"the crate on level {level}");
            // The pixels are compared as text because a set would compare byte arrays by
            // reference. Add returns false if an earlier level gave the same picture.
            Assert.True(pictures.Add(Convert.ToBase64String(picture.Pixels)), $"level {level} is like another");

            // This first frame takes whatever the new level has to allocate once. Only the next
            // round of events and drawing is counted, with smoke and a page of the interface in
            // the scene.
            window.Draw();
            var allocated = GC.GetAllocatedBytesForCurrentThread();
            window.ReadEvents();
            window.Draw();
            Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - allocated);
        }
    }

    static void CheckSizes()
    {
        using var folder = Start(new PictureWindow(1, 1));
        _ = new Yard();
        GraphicsQuality.Level = 0;
        foreach (var (width, height) in new[] { (1, 1), (3, 1500), (2001, 7) })
        {
            Screen.Resize(width, height, fullScreen: false);
            var picture = Screenshot.Take();
            Assert.Equal((width, height), (picture.Width, picture.Height));
            // The last column must be drawn too, even in a picture one pixel wide or far from the
            // usual proportions.
            Assert.NotEqual(Color.Black, picture[width - 1, 0]);
        }
    }

    static ScratchFolder Start(IWindow window)
    {
        var folder = new ScratchFolder();
        // The handler is in place before the app starts, so a fault logged during the start counts
        // as well.
        Log.Written += entry => Assert.False(entry.IsFault, entry.ToString());
        App.Start(new() { DataFolder = folder.Path, Window = window });
        return folder;
    }

    void OnDisplay(Action check)
    {
        // The child finds the method by its metadata token and invokes it without an instance, so
        // a check has to be static.
        using var child = ChildProgram.Method(display.Name, check);
        child.AssertEndsWell();
    }
}
