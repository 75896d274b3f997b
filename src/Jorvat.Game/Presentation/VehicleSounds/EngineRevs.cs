using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Presentation;

/// <summary>The own tank's engine under load: it swells and rises in pitch with the throttle.</summary>
public sealed class EngineRevs : SoundControllerBase
{
    /// <summary>At the lowest pitch the loop beats like the idle rumble, so that one grows out of the other.</summary>
    const float LowestPitch = 0.67f;
    const float HighestPitch = 1.5f;

    /// <summary>The share of full throttle that turning on the spot takes.</summary>
    const float TurningLoad = 0.55f;

    /// <summary>Per second: the flywheel's inertia.</summary>
    const float RevvingSpeed = 1.2f;

    TankControllerKQ tank = null!;
    AudioWrapper? engine;
    float revs;

    float Load =>
        tank.IsAvailable
            ? MathF.Max(MathF.Abs(tank.YAxisAcceleration), TurningLoad * MathF.Abs(tank.XAxisAcceleration))
            : 0;

    protected override void OnCreated() => tank = SceneObject.Require<TankControllerKQ>();

    protected override void OnFrame()
    {
        if (!tank.IsMain)
            return;
        engine ??= SetAudioSource(tank.engineSound, loop: true, 0);
        revs = Maths.MoveTowards(revs, Maths.Clamp01(Load), RevvingSpeed * Time.Delta);
        engine.Pitch = Maths.Lerp(LowestPitch, HighestPitch, revs);
        engine.Volume = ENGINE_VOLUME * MathF.Sqrt(revs);
        if (!engine.IsPlaying)
            engine.Play();
    }
}
