using Jorvat.Engine.Hosting;
using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Rendering;

/// <summary>Emits and moves the particles of one style. An effect is a tree of emitters, played through its root.</summary>
public sealed class ParticleEmitter : Renderer
{
    /// <summary>A longer move within one frame is a jump to a new place, and leaves no trail.</summary>
    const float LongestTrailStep = 60;

    Particle[] particles = [];
    int count;
    bool running;
    bool starting;
    float runTime;
    float due;
    Vector3 lastPosition;

    public required ParticleStyle Style { get; set; }
    public bool PlayWhenEnabled { get; set; }

    /// <summary>While false no particles are born, but the run goes on.</summary>
    public bool Emitting { get; set; } = true;

    /// <summary>Tints the particles that are born from now on.</summary>
    public Color StartColor { get; set; } = Color.White;

    public ReadOnlySpan<Particle> Particles => particles.AsSpan(0, count);

    /// <summary>True while this emitter, or one below it, runs or still has a living particle.</summary>
    public bool IsPlaying => Any(SceneObject, static emitter => emitter.running || emitter.count > 0);

    /// <summary>True from <see cref="Play"/> to the end of the run; the last particles may outlive it.</summary>
    public bool IsInRun => running;

    public override Bounds LocalBounds =>
        Bounds.Around(
            Vector3.Zero,
            (Style.Area + new Vector3(Style.Radius.Max + (Style.Speed.Max + Style.Scatter) * Style.Life.Max / 2)) * 2
        );

    /// <summary>Starts this emitter and those below it. The first particles are born late in the frame, wherever it then is.</summary>
    public void Play() => ForAll(SceneObject, static emitter => emitter.Start());

    /// <summary>Ends the births here and below; living particles fade as usual.</summary>
    public void Stop() => ForAll(SceneObject, static emitter => emitter.running = false);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (PlayWhenEnabled)
            Play();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        running = false;
        count = 0;
    }

    protected override void OnLateFrame()
    {
        Move(Time.Delta);
        if (running)
            Run(Time.Delta);
    }

    static bool Any(SceneObject root, Func<ParticleEmitter, bool> test)
    {
        if (root.Get<ParticleEmitter>() is { } emitter && test(emitter))
            return true;
        for (var i = 0; i < root.Children.Count; i++)
        {
            if (Any(root.Children[i], test))
                return true;
        }
        return false;
    }

    static void ForAll(SceneObject root, Action<ParticleEmitter> act)
    {
        if (root.Get<ParticleEmitter>() is { } emitter)
            act(emitter);
        for (var i = 0; i < root.Children.Count; i++)
            ForAll(root.Children[i], act);
    }

    static float Between((float Min, float Max) range) => float.Lerp(range.Min, range.Max, Rng.Value);

    void Start()
    {
        if (!running && IsRunning)
        {
            running = true;
            starting = true;
            runTime = 0;
            due = 0;
        }
    }

    void Move(float seconds)
    {
        var kept = MathF.Max(0, 1 - Style.Drag * seconds);
        for (var i = count - 1; i >= 0; i--)
        {
            ref var particle = ref particles[i];
            particle.Age += seconds;
            particle.Velocity = particle.Velocity * kept + Style.Acceleration * seconds;
            particle.Position += particle.Velocity * seconds;
            particle.Radius = MathF.Max(0, particle.Radius + Style.Growth * seconds);
            if (particle.Age >= particle.Life)
                particle = particles[--count];
        }
    }

    void Run(float seconds)
    {
        var position = SceneObject.Position;
        var moved =
            starting || Vector3.Distance(position, lastPosition) > LongestTrailStep
                ? Vector3.Zero
                : position - lastPosition;
        due += (starting ? Style.Burst : 0) + Style.Rate * seconds + Style.RatePerMetre * moved.Length();
        starting = false;
        lastPosition = position;

        var births = (int)due;
        due -= births;
        if (Emitting)
            GiveBirth(Math.Min(births, Style.MaxParticles - count), moved);

        runTime += seconds;
        running = Style.Loop || runTime < Style.Duration;
    }

    void GiveBirth(int births, Vector3 moved)
    {
        if (count + births > particles.Length)
            Array.Resize(ref particles, Math.Min(Style.MaxParticles, Math.Max(count + births, particles.Length * 2)));
        var pose = SceneObject.WorldMatrix;
        for (var i = 0; i < births; i++)
        {
            var velocity = Style.Direction * Between(Style.Speed) + Rng.InsideSphere * Style.Scatter;
            particles[count++] = new Particle
            {
                Position = Vector3.Transform(Rng.InsideSphere * Style.Area, pose) - moved * i / births,
                Velocity = Vector3.TransformNormal(velocity, pose),
                Tint = StartColor.ToVector(),
                Radius = Between(Style.Radius) * pose.X.Length(),
                Life = MathF.Max(Between(Style.Life), float.Epsilon),
                Seed = Rng.Value,
            };
        }
    }
}
