/*
 * Plays particle emitters and motion clips for set times and checks what is left at the end.
 * Particle tests count the living particles and ask whether the emitter still plays. Clip tests
 * read the object's x, which the clips built by Slide drive, so the position shows the time or the
 * mixture reached.
 */
using static Jorvat.Tests.Isolated;

namespace Jorvat.Tests.Engine;

public class EffectTests
{
    [Fact]
    public void An_effect_bursts_where_it_is_put_and_plays_while_any_particle_lives() =>
        Run(() =>
        {
            var blast = SceneObject.Create("Blast");
            var flash = blast.Add(
                new ParticleEmitter
                {
                    Style = new() { Burst = 3, Life = (0.2f, 0.2f) },
                }
            );
            blast
                .AddChild("Smoke")
                .Add(
                    new ParticleEmitter
                    {
                        Style = new() { Burst = 1, Life = (2, 2) },
                    }
                );

            flash.Play();
            Assert.True(flash.IsPlaying);
            // Moved after Play but before the first tick, so the burst must take its place when it
            // is emitted and not when it is ordered.
            blast.Position = new(5, 0, 0);
            Tick();
            Assert.Equal(
                Enumerable.Repeat(blast.Position, 3),
                flash.Particles.ToArray().Select(particle => particle.Position)
            );

            Pass(1.9);
            // The flash's own particles live 0.2 seconds and are gone, but the child's smoke lives
            // 2, so the effect as a whole still plays.
            Assert.True(flash.IsPlaying && flash.Particles.IsEmpty);
            Pass(0.2);
            Assert.False(flash.IsPlaying);
        });

    [Theory]
    [
        InlineData("run", 20, true),
        InlineData("mute", 10, true),
        InlineData("stop", 10, true),
        InlineData("hide", 0, false)
    ]
    public void A_looping_emitter_obeys_its_switches(string order, int particles, bool playing) =>
        Run(() =>
        {
            var style = new ParticleStyle
            {
                Loop = true,
                Rate = 10,
                Life = (9, 9),
            };
            var smoke = SceneObject.Create("Smoke").Add(new ParticleEmitter { Style = style, PlayWhenEnabled = true });
            // Ten a second gives 10 particles; the extra 0.02 keeps the count off the edge of the
            // next one. Their life of 9 seconds outlasts the test, so none is lost to age.
            Pass(1.02);
            smoke.Emitting = order != "mute";
            smoke.SceneObject.IsActive = order != "hide";
            if (order == "stop")
                smoke.Stop();
            Pass(1);

            Assert.Equal((particles, playing), (smoke.Particles.Length, smoke.IsPlaying));
        });

    [Theory]
    [InlineData(1, 0, 0.5, 5, true), InlineData(1, 0, 1.2, 10, false)]
    [InlineData(-1, 1, 0.2, 8, true), InlineData(-1, 1, 1.2, 0, false)]
    public void A_clip_plays_once_from_its_present_time(
        float speed,
        float from,
        double seconds,
        float x,
        bool playing
    ) =>
        Run(() =>
        {
            var player = SceneObject.Create("Door").Add(new ClipPlayer { Clip = Slide("open", 0, 10) });
            player.State!.Speed = speed;
            // Play goes on from this time without rewinding. Backwards from 1, the clip is at x =
            // 8 after 0.2 seconds and stops at 0 once it has run out.
            player.State.Time = from;
            player.Play();
            Pass(seconds);

            Assert.Equal(x, player.SceneObject.Position.X, 0.01);
            Assert.Equal(playing, player.IsPlaying);
        });

    [Fact]
    public void A_cross_fade_mixes_the_two_clips() =>
        Run(() =>
        {
            var player = SceneObject.Create("Gun").Add(new ClipPlayer { Clip = Slide("rest", 2, 2) });
            player.Add(Slide("recoil", 4, 4));
            player.Play();
            Tick();
            player.CrossFade("recoil", 0.1f);
            Tick(3);
            // Three frames are half of the 0.1 second fade, and halfway between 2 and 4 is 3. Both
            // clips stand still, so only their weights move the object.
            Assert.Equal(3, player.SceneObject.Position.X, 0.01);
            Tick(4);
            Assert.Equal((4, true), (player.SceneObject.Position.X, player.IsPlayingClip("recoil")));
        });

    /// <summary>
    /// A clip of one second along x. The empty path addresses the player's own object; equal ends
    /// give a clip that holds its place.
    /// </summary>
    static MotionClip Slide(string name, float from, float to) =>
        new MotionClip(name).Position("", (0, new(from, 0, 0)), (1, new(to, 0, 0)));
}
