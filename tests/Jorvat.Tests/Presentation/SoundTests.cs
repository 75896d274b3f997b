/*
 * Plays generated clips through AudioDispatcher, AudioWrapper and MusicBox and checks which
 * sources play and how loud. Time moves when a test calls Pass or Tick, so plays between two such
 * calls fall in the same instant. The dispatcher tests call OpenScene first; the others build what
 * they need themselves.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Presentation;
using Jorvat.Game.Signals;

namespace Jorvat.Tests.Presentation;

public class SoundTests
{
    static AudioSource[] Sounding => [.. Stage.FindAll<AudioSource>().Where(source => source.IsPlaying)];

    [Theory]
    [InlineData(65, true), InlineData(65.01f, false)]
    public void A_sound_beyond_earshot_is_dropped(float distance, bool plays) =>
        Isolated.Run(() =>
        {
            OpenScene();
            AudioDispatcher.PlayClipAtPosition(Clip(1), new Vector3(distance, 0, 0));
            Assert.Equal(plays, Sounding.Length > 0);
        });

    [Fact]
    public void The_pool_grows_for_a_crowd_and_shrinks_again_but_keeps_what_still_sounds() =>
        Isolated.Run(() =>
        {
            OpenScene();
            // The bang lasts one second and the siren sixty. Each round first waits 1.5 seconds,
            // so the bangs of round one are over before round two and their sources can be taken
            // again.
            var (bang, siren) = (Clip(1), Clip(60));
            for (var round = 0; round < 2; round++)
            {
                Isolated.Pass(1.5);
                for (var i = 0; i < 11; i++)
                    AudioDispatcher.PlayClip(bang);
            }
            AudioDispatcher.PlayClip(siren);
            // Eleven bangs of the second round and the siren make 12. Without reuse there would be
            // at least 11 + 11 + 1 = 23 sources.
            Assert.Equal((12, 12), (Sounding.Length, Stage.FindAll<AudioSource>().Length));

            // After 35 seconds the bangs are over but the siren has some 25 seconds left, so
            // shrinking must spare its source.
            Isolated.Pass(35);
            Assert.Equal(AudioDispatcher.AUDIO_SOURCE_AMOUNT, Stage.FindAll<AudioSource>().Length);
            Assert.True(AudioDispatcher.IsPlaying(siren));
        });

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_source_whose_last_parent_is_gone_or_hidden_swallows_no_later_sound(bool destroyed) =>
        Isolated.Run(() =>
        {
            OpenScene();
            var vehicle = SceneObject.Create("Vehicle");
            AudioDispatcher.PlayClipAtPosition(Clip(1), vehicle);
            vehicle.IsActive = false;
            if (destroyed)
                vehicle.DestroyNow();
            // The earlier source went with the vehicle and cannot be heard, so this clip has to
            // get one that still can.
            AudioDispatcher.PlayClip(Clip(1));
            Assert.Single(Sounding);
        });

    [Fact]
    public void A_stop_during_a_fade_in_is_not_lost_and_a_resume_takes_over_a_fade_out() =>
        Isolated.Run(() =>
        {
            var source = new SceneObject("Tracks")
                .With(new RoutineHelper())
                .Spawn()
                .Add(new AudioSource { Clip = Clip(1), Loop = true });
            var tracks = new SoundControllerBase.AudioWrapper(source, 1.2f);
            tracks.Play(5);
            Isolated.Tick(3);
            tracks.Stop(1);
            Isolated.Pass(2);
            // The stop cuts into a five-second fade in. Once silent, the wrapper reports its full
            // 1.2 again, not the level the fade had reached.
            Assert.Equal((false, 1.2f), (tracks.IsPlaying, tracks.Volume));

            tracks.Play();
            tracks.Stop(1);
            Isolated.Pass(0.5);
            tracks.Resume(2.5f);
            Isolated.Pass(2);
            Assert.True(tracks.IsPlaying);
            // A straight fade stands at 0.6 after half of its one second. Rising from there to 1.2
            // over 2.5 seconds gives 0.6 + 0.6 × 0.8 = 1.08 after two; a start from silence would
            // give 0.96.
            Assert.InRange(tracks.Volume, 1, 1.1f);
        });

    [Fact]
    public void Music_follows_the_scene_goes_on_through_loading_and_stops_at_volume_zero() =>
        Isolated.Run(() =>
        {
            foreach (var name in (string[])["Calm", "March"])
                Resources.Register($"Jorvat/Music/{name}", () => new AudioClip(name, new short[2000], 1000));
            Dictionary<GameManager.MapId, string[]> tracks = new()
            {
                [GameManager.MapId.Hangar_Jorvat_Standart] = ["Calm"],
                [GameManager.MapId.scnb_Jorvat_1] = ["March"],
            };
            new SceneObject("MusicBox").With(new MusicBox { Tracks = tracks }).Spawn();

            Assert.Equal("Calm", Enter("Hangar_Jorvat_Standart"));
            // The loading scene has no entry in tracks, so the music of the scene before goes on.
            Assert.Equal("Calm", Enter(Loading.SceneName));
            Assert.Equal("March", Enter("scnb_Jorvat_1"));
            // A volume this small counts as zero: the source stops instead of playing unheard.
            MusicBox.Volume = 5e-7f;
            Isolated.Pass(5);
            Assert.Empty(Sounding);
            MusicBox.Play();
            Assert.Equal(0, MusicBox.Volume, 1e-6f);

            static string Enter(string scene)
            {
                Stage.Register(scene, () => []);
                Stage.LoadNow(scene);
                MusicBox.Volume = 0.1f;
                Isolated.Pass(5);
                return Assert.Single(Sounding).Clip!.Name;
            }
        });

    /// <summary>
    /// With a limit of 3, requests one and three of each run are spoken and the seventh opens a new
    /// run. With 2, a run is just its first and last, so nothing is skipped.
    /// </summary>
    [Theory]
    [InlineData(3, "+-++-++"), InlineData(2, "+++++++"), InlineData(5, "+---++-")]
    public void Of_each_run_of_requests_the_first_and_the_last_are_spoken(int triesLimit, string spoken) =>
        Isolated.Run(() =>
        {
            var line = new VoiceClip
            {
                eventKey = VoiceEventKey.GoodShot,
                variantSounds = [],
                triesLimit = triesLimit,
            };
            Assert.Equal(spoken, string.Concat(spoken.Select(_ => line.CheckPlaybackAvailability() ? '+' : '-')));
        });

    static AudioClip Clip(int seconds) => new("Test", new short[seconds * 1000], 1000);

    static void OpenScene()
    {
        Layer.DefineAll();
        new SceneObject("Scene").With(new Camera(), new AudioDispatcher()).Spawn();
    }
}
