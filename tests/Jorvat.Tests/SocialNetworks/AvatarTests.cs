/*
 * Follows a player's picture from the request to the Registry, through the backend's answer and
 * the download, into a slot of the shared atlas and onto the widgets that show it. PictureHost
 * stands in front of the ScriptedBackend and plays both the address lookup and the picture server,
 * while Isolated.Tick lets the pending work advance. A test has to call PictureHost.Start before
 * it asks for a picture; the last one uses a BattleRig instead and ends the download by hand.
 */
using System.Net;
using Jorvat.Game.Data;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Ui;
using Jorvat.Spares.SocialNetworks;
using Jorvat.Tests.Backend;
using Jorvat.Tests.Battle;

namespace Jorvat.Tests.SocialNetworks;

public sealed class AvatarTests
{
    const SocialPlatform Network = SocialPlatform.Vkontakte;

    [Fact]
    public void One_download_serves_all_who_wait_even_if_one_of_them_fails() =>
        ScriptedBackend.Run(() =>
        {
            var web = PictureHost.Start();
            List<IAvatarRecord?> answers = [];
            // The failing listener comes first, so the next one would go unanswered if the
            // exception stopped the round. The error is still reported once.
            Registry.Instance.GetAvatar(Network, "red", (_, _) => throw new InvalidOperationException());
            Registry.Instance.GetAvatar(Network, "red", (_, record) => answers.Add(record));
            Isolated.Tick(5);
            // Asked after the picture has arrived, this is answered with the same record and
            // without another request.
            Registry.Instance.GetAvatar(Network, "red", (_, record) => answers.Add(record));

            Assert.Single(Isolated.TakeErrors());
            Assert.Equal(["/billing/vk/avatar/red", "/red.png"], web.Paths);
            Assert.Equal(2, answers.Count);
            Assert.Same(answers[0], answers[1]);
            // The source picture measures 120 by 80 and is fitted into a slot of 50 by 50: pixel
            // 49 is still red, pixel 50 belongs to the next slot and is empty.
            Assert.Equal(new Color(1, 0, 0), answers[0]!.Collection.Texture[49, 49]);
            Assert.Equal(default, answers[0]!.Collection.Texture[50, 49]);
        });

    /// <summary>
    /// The cases fail at different stages: an unknown uid, which must be escaped to stay one path
    /// segment; an address that is not fetched because it names a file; a download that is no
    /// picture; and a network for which no request is made at all.
    /// </summary>
    [Theory]
    [InlineData(Network, "../x?y", "/billing/vk/avatar/..%2Fx%3Fy")]
    [InlineData(SocialPlatform.Mail, "local", "/billing/mailru/avatar/local")]
    [InlineData(SocialPlatform.Facebook, "broken", "/billing/fb/avatar/broken /broken.png")]
    [InlineData(SocialPlatform.Apple, "red", "")]
    public void Every_failure_is_answered_and_can_be_tried_again(SocialPlatform platform, string uid, string paths) =>
        ScriptedBackend.Run(() =>
        {
            var web = PictureHost.Start();
            List<bool> answers = [];
            Registry.Instance.GetAvatar(platform, uid, (success, _) => answers.Add(success));
            Isolated.Tick(5);

            Assert.Equal([false], answers);
            // Index -1 means that the registry no longer knows the uid, so a later request starts
            // afresh.
            Assert.Equal((paths, -1), (string.Join(' ', web.Paths), Registry.Instance.FindAvatar(platform, uid)));
        });

    [Fact]
    public void Slots_run_down_the_columns_until_the_atlas_is_full() =>
        ScriptedBackend.Run(() =>
        {
            PictureHost.Start();
            // A column holds 23 slots. With those used up, the widget gets the first slot of the
            // second column, "2_1", whose pixels begin at x = 50, y = 0.
            Take(23);
            var widget = SceneObject.Create("Face").Add(new SpriteAvatar { platform = Network, uid = "blue" });
            Isolated.Tick(6);
            Assert.Equal("2_1", widget.SceneObject.Require<Sprite>().SpriteName);
            Assert.Equal(new Color(0, 0, 1), Registry.Instance.Collection.Texture[50, 0]);

            // The atlas has 23 * 23 = 529 slots, and 24 are gone. The last free one is still given
            // out silently; only the request after it warns.
            Take(529 - 24);
            Assert.Empty(Isolated.TakeWarnings());
            Take(1);
            Assert.Contains("Avatars atlas overload", Assert.Single(Isolated.TakeWarnings()));

            static void Take(int slots)
            {
                // These requests fail without a download, yet each uses up a slot for good, which
                // makes them a cheap way to fill the atlas.
                for (var i = 0; i < slots; i++)
                    Registry.Instance.GetAvatar(SocialPlatform.Apple, "", (success, _) => Assert.False(success));
            }
        });

    [Fact]
    public void A_reused_row_never_shows_the_former_players_picture() =>
        ScriptedBackend.Run(() =>
        {
            PictureHost.Start();
            var avatar = Kit.Avatar();
            avatar.SceneObject.Spawn();
            // In the first round the picture is still on its way when the row is reused; in the
            // second the registry has it already and shows it at once.
            foreach (var hasArrived in (bool[])[false, true])
            {
                avatar.Init(new(Network, "red"));
                avatar.DownloadAvatar();
                Assert.Equal((hasArrived, !hasArrived), Shown());

                // The row now belongs to a player without a network account. The ticks let the
                // former player's download finish, and neither that nor Show may bring the picture
                // back.
                avatar.Init(new());
                Isolated.Tick(5);
                avatar.Show();
                Assert.Equal((false, true), Shown());
            }

            (bool Picture, bool Placeholder) Shown() =>
                (avatar.avatarTexture.SceneObject.IsActive, avatar.unknownAvatarSprite!.SceneObject.IsActive);
        });

    [Fact]
    public void Badges_follow_the_last_activity_and_the_own_vip_status() =>
        ScriptedBackend.Run(() =>
        {
            PictureHost.Start();
            var avatar = Kit.Avatar();
            avatar.SceneObject.Spawn();
            var now = (long)GameData.CorrectedCurrentTimeStamp;
            // Online turns into another state between 298 and 300 after the last activity; a time
            // of 0 gives a state of its own.
            foreach (var (lastActive, state) in ((long, int)[])[(0, 17), (now - 298, 21), (now - 300, 25)])
            {
                avatar.Init(Player.Create(7, "", 0, Network, "", lastActive, isVip: true, null));
                Assert.Equal(state, (int)avatar.playerStateVisualizer!.playerState);
                Assert.Equal(state == 21, avatar.SceneObject.Child("Online")!.IsActive);
            }

            // For the own player the record's IsVip is ignored: the state is 5 until the profile
            // says VIP and the event is sent, then 21.
            avatar.Init(new() { Id = ProfileInfo.profileId, IsVip = true });
            Assert.Equal(5, (int)avatar.playerStateVisualizer!.playerState);
            ProfileInfo.IsPlayerVip = true;
            Dispatcher.Send(EventId.VipStatusUpdated, new EventInfo_B(true));
            Assert.Equal(21, (int)avatar.playerStateVisualizer.playerState);
        });

    [Fact]
    public void A_plate_asks_for_the_picture_of_a_player_who_is_logged_in()
    {
        using var rig = new BattleRig();
        var (ann, bob) = (rig.InHangar(), rig.InHangar());
        bob.Do(() => SocialHubTests.Adopt(Network));
        ann.Do(() =>
        {
            ProfileInfo.AvatarOption = (int)AvatarOption.showEverything;
            var registry = Registry.Instance;
            registry.SceneObject.Add(new Sheduler.TasksSheduler { maxParallelTasks = 0 });
        });
        rig.Enter(GameData.GameMode.Deathmatch, ann, bob);
        Assert.False(ann.Get(() => Stage.Find<Avatar>(includeInactive: true)!.avatarTexture.SceneObject.IsActive));

        // The download is held back above, and ended here by hand.
        ann.Do(() =>
        {
            var registry = Registry.Instance;
            // FindAvatar yields a real slot only because the plate has asked for this uid;
            // otherwise it would give -1.
            RegistryRecord slot = new(registry, registry.FindAvatar(Network, "1")) { platform = Network, uid = "1" };
            registry.OnAvatarLoaded(new(slot, registry.OnAvatarLoaded), Texture.Paint(50, 50, (_, _) => Color.White));
        });

        Assert.True(ann.Get(() => Stage.Find<Avatar>(includeInactive: true)!.avatarTexture.SceneObject.IsActive));
    }

    /// <summary>Knows the uids "red" and "blue", one whose picture is damaged and one whose address is a file's.</summary>
    sealed class PictureHost : DelegatingHandler
    {
        public List<string> Paths { get; } = [];

        /// <summary>
        /// Puts the host around the backend's former handler. This comes before SignIn because a
        /// DelegatingHandler refuses a new inner handler once it has sent a request. The paths and
        /// warnings of the sign-in are dropped so that tests see only their own.
        /// </summary>
        public static PictureHost Start()
        {
            ScriptedBackend rig = new();
            PictureHost host = new() { InnerHandler = rig.InnerHandler! };
            rig.InnerHandler = host;
            rig.SignIn();
            host.Paths.Clear();
            Isolated.TakeWarnings();
            return host;
        }

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
        {
            // Only GET requests are pictures or lookups here; all others go on to the scripted
            // backend.
            if (request.Method != HttpMethod.Get)
                return base.SendAsync(request, cancel);
            Paths.Add(request.RequestUri!.AbsolutePath);
            // The last path segment decides, so the same switch serves the lookup ("red") and the
            // file it points to ("red.png"). Whatever is not listed becomes a 404.
            HttpContent? content = request.RequestUri.Segments[^1] switch
            {
                ("red" or "blue" or "broken") and var uid => new StringContent($"https://pictures.test/{uid}.png"),
                "local" => new StringContent("file:///red.png"),
                "red.png" => Picture(new(1, 0, 0)),
                "blue.png" => Picture(new(0, 0, 1)),
                "broken.png" => new StringContent("<html>"),
                _ => null,
            };
            var status = content is null ? HttpStatusCode.NotFound : HttpStatusCode.OK;
            return Task.FromResult(new HttpResponseMessage(status) { Content = content });
        }

        static ByteArrayContent Picture(Color color) => new(Texture.Paint(120, 80, (_, _) => color).ToPng());
    }
}
