/*
 * Opens the sound bundles and checks their content: the level of the samples, the seams of loops
 * and the completeness of names. The properties of SoundLibrary double as the list of expected
 * sounds.
 */
using Jorvat.Game.Signals;
using Jorvat.Scenes.Presentation;

namespace Jorvat.Tests.Presentation;

public class SoundContentTests
{
    [Theory]
    [InlineData(SoundLibrary.BundleName), InlineData(Soundtrack.BundleName), InlineData(VoiceTemplates.BundleName)]
    public void No_sound_clips_is_silent_or_is_off_centre(string bundle) =>
        Isolated.Run(() =>
        {
            var clips = Bundle.Open(bundle).LoadAll<AudioClip>();
            Assert.NotEmpty(clips);
            foreach (var clip in clips)
            {
                // Dividing by 32767 maps samples to about -1 to 1, so the 0.97 limit lies near
                // 31784 and the allowed mean offset of 0.005 is some 164 steps.
                var samples = Array.ConvertAll(clip.Samples, sample => sample / (float)short.MaxValue);
                Assert.True(Ear.Peak(samples) < 0.97f, $"{clip} clips");
                Assert.True(Ear.Loudness(samples) > 0.01f, $"{clip} is silent");
                Assert.True(MathF.Abs(samples.Average()) < 0.005f, $"{clip} is off centre");
            }
        });

    [Fact]
    public void Loops_have_no_jump_and_no_gap_at_their_seam() =>
        Isolated.Run(() =>
        {
            AudioClip[] machines =
            [
                SoundLibrary.Idle,
                SoundLibrary.Tracks,
                SoundLibrary.TurretMotor,
                SoundLibrary.Wind,
            ];
            foreach (var clip in machines.Concat(Bundle.Open(Soundtrack.BundleName).LoadAll<AudioClip>()))
            {
                // Channels are interleaved, so one channel is picked out; otherwise neighbours in
                // the array would not be neighbours in time.
                float[] left =
                [
                    .. clip.Samples.Where((_, i) => i % clip.Channels == 0).Select(sample => (float)sample),
                ];
                var end = left[^(clip.SampleRate / 10)..];
                var steepest = end.Zip(end.Skip(1), (a, b) => MathF.Abs(a - b)).Max();
                // In a loop the first sample follows the last. If the steepest step in the closing
                // tenth of a second is 300, a seam from 100 to 500 fails.
                Assert.True(MathF.Abs(left[0] - left[^1]) <= steepest, $"{clip} clicks");
                Assert.True(Ear.Loudness(end) > Ear.Loudness(left) / 3, $"{clip} has a gap");
            }
        });

    [Fact]
    public void The_library_names_every_baked_sound_and_every_line_is_recorded() =>
        Isolated.Run(() =>
        {
            Assert.Equal(
                Bundle.Open(SoundLibrary.BundleName).AssetNames.Order(),
                typeof(SoundLibrary).GetProperties().Select(clip => $"{clip.GetValue(null)}").Order()
            );
            // This check goes one way: a key such as GoodShot needs GoodShot_1, while further
            // recordings pass.
            Assert.Empty(
                Enum.GetNames<VoiceEventKey>()
                    .Select(key => $"{key}_1")
                    .Except(Bundle.Open(VoiceTemplates.BundleName).AssetNames)
            );
        });
}
