/*
 * Listens to what the mixer puts out and checks its loudness, pitch, looping, streaming and
 * filtering. Playing starts a source on a new object, Record lets time pass while Mixer.Recording
 * collects the samples, and Peak reduces them to one level. Most expectations derive from Tone, a
 * sine of amplitude 0.5 that lasts one second.
 */
using static Jorvat.Tests.Isolated;

namespace Jorvat.Tests.Engine;

public class MixerTests
{
    /// <summary>
    /// The tone peaks at 0.5, and a volume of 2 makes it no louder. With blend 0 the distance does
    /// not count, even at 500. With blend 1 the cases fit a straight fall from 1 to 65: at 33 half
    /// the way is gone, which leaves 0.25.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0, 0.5f)]
    [InlineData(2, 0, 0, 0.5f)]
    [InlineData(0.5f, 0, 500, 0.25f)]
    [InlineData(1, 1, 1, 0.5f)]
    [InlineData(1, 1, 33, 0.25f)]
    [InlineData(1, 1, 65, 0)]
    [InlineData(0, 0, 0, 0)]
    public void Loudness_follows_volume_and_distance(float volume, float blend, float distance, float peak) =>
        Run(() =>
        {
            SceneObject.Create("Ears").Add<AudioListener>();
            var source = Playing(Tone(440));
            source.Volume = volume;
            source.SpatialBlend = blend;
            source.SceneObject.Position = new(0, 0, distance);
            Assert.Equal(peak, Peak(Record(0.2)), 0.005f);
        });

    [Fact]
    public void A_group_turns_its_sources_down() =>
        Run(() =>
        {
            SceneObject.Create("Ears").Add<AudioListener>();
            Playing(Tone(440)).Group = new("Ambience") { Gain = 0.5f };
            Assert.Equal(0.25f, Peak(Record(0.2)), 0.005f);
        });

    [Fact]
    public void Pitch_changes_the_frequency_and_the_length() =>
        Run(() =>
        {
            var source = Playing(Tone(440));
            source.Pitch = 2;
            var heard = Record(0.4);
            // Counts upward zero crossings, one for each wave: 440 Hz at pitch 2 is 880 Hz, which
            // makes 352 in 0.4 seconds. The tone now lasts 0.5 seconds, so it still plays here and
            // has ended after another 0.15.
            Assert.InRange(heard.Zip(heard.Skip(1)).Count(pair => pair.First.X < 0 && pair.Second.X >= 0), 350, 354);
            Assert.True(source.IsPlaying);
            Mixer.Recording = null;
            Pass(0.15);
            Assert.False(source.IsPlaying);
        });

    [Theory]
    [InlineData(1, 1), InlineData(2, 0.7f), InlineData(2, 2.3f)]
    public void A_streamed_loop_sounds_as_it_does_from_memory_and_falls_silent_without_its_file(
        int channels,
        float pitch
    ) =>
        Run(() =>
        {
            var path = Path.Combine(App.Host.DataFolder, "music");
            var samples = Enumerable.Range(0, 20_000 * channels).Select(i => MathF.Sin(i * (i % 977)) / 2);
            var writer = new BundleWriter();
            // Put in first so that the track is not the first entry of the bundle.
            writer.Add("Before", Tone(440));
            writer.Add("Track", AudioClip.FromFloats("Track", samples, Mixer.SampleRate, channels));
            writer.Save(path);
            var bundle = Bundle.OpenFile(path);

            var (fromMemory, source) = Hear(bundle.Load<AudioClip>("Track"));
            source.Stop();
            Pass(1);
            var (streamed, _) = Hear(AudioClip.Stream(bundle, "Track"));
            // Two silent recordings would be equal too, so the sound itself is checked first. At
            // pitch 1, 60,000 samples run through the 20,000 of the loop three times, so its seam
            // is compared as well.
            Assert.True(Peak(streamed) > 0.2f);
            Assert.Equal(fromMemory.Take(60_000), streamed.Take(60_000));

            File.Delete(path);
            Pass(1);
            Assert.Equal(0, Peak(Record(0.1)));

            (List<Vector2>, AudioSource) Hear(AudioClip clip)
            {
                // The recording is copied on return, because the list stays in Mixer.Recording and
                // would grow with the next Pass.
                var playing = Playing(clip);
                playing.Loop = true;
                playing.Pitch = pitch;
                return ([.. Record(1.5)], playing);
            }
        });

    [Fact]
    public void A_loop_sounds_until_its_object_is_switched_off() =>
        Run(() =>
        {
            var source = Playing(Tone(440));
            source.Loop = true;
            Pass(3);
            Assert.Equal(0.5f, Peak(Record(0.1)), 0.01f);
            source.SceneObject.IsActive = false;
            // This recording is thrown away: the sound may take 0.05 seconds to die down after the
            // switch.
            Record(0.05);
            Assert.Equal(0, Peak(Record(0.1)));
        });

    [Fact]
    public void Forty_loud_voices_do_not_clip() =>
        Run(() =>
        {
            var source = Playing(Tone(110));
            for (var i = 0; i < 40; i++)
                source.PlayOneShot(source.Clip);
            // The source and its 40 shots add up to 41 voices, or 20.5 at the peak, yet the output
            // has to stay below 1.
            Assert.InRange(Peak(Record(0.5)), 0.9f, 0.96f);
        });

    [Theory]
    [InlineData(100, 0.45f, 0.5f), InlineData(8000, 0, 0.06f)]
    public void The_low_pass_muffles_only_high_tones(float hertz, float least, float most) =>
        Run(() =>
        {
            Playing(Tone(hertz)).LowPassCutoff = 400;
            Assert.InRange(Peak(Record(0.2)), least, most);
        });

    static AudioClip Tone(float hertz) =>
        AudioClip.FromFloats(
            "Tone",
            Enumerable.Range(0, 22_050).Select(i => 0.5f * MathF.Sin(MathF.Tau * hertz * i / 22_050)),
            22_050
        );

    static AudioSource Playing(AudioClip clip) =>
        SceneObject.Create("Source").Add(new AudioSource { Clip = clip, PlayOnEnable = true });

    static List<Vector2> Record(double seconds)
    {
        Mixer.Recording = [];
        Pass(seconds);
        return Mixer.Recording;
    }

    /// <summary>
    /// Looks at X only, so a fault in the other channel goes unnoticed; an empty list throws.
    /// </summary>
    static float Peak(List<Vector2> samples) => samples.Max(sample => MathF.Abs(sample.X));
}
