/*
 * Turns a vehicle's armour and engine state into visible effects. OnStarted finds the
 * VehicleController first, because the other steps read it, then draws the damage once and listens
 * for two signals. Each signal names a player, so the handlers drop those meant for another
 * vehicle. Health changes recolour and toggle fire and smoke, while engine changes drive exhaust
 * and dust and count only for the main vehicle.
 */
using Jorvat.Game.Signals;
using Jorvat.Game.Ui;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Presentation;

/// <summary>Smoke and fire on a damaged vehicle; exhaust and dust trails on the player's own.</summary>
public sealed class VehicleEffectsControllerKQ : Component
{
    const float FIRE_START_HEALTH_RATIO_THRESHOLD = 0.25f;
    const float SMOKE_START_HEALTH_RATIO_THRESHOLD = 0.5f;

    static readonly Color FIRE_START_COLOR = Color.Black;
    static readonly Color FIRE_FINAL_COLOR = new(1, 0.47f, 0);
    static readonly Color SMOKE_START_COLOR = new(0.35f, 0.35f, 0.35f);
    static readonly Color SMOKE_FINAL_COLOR = Color.Black;

    public ParticleSystemWrapper? fireEffect;
    public ParticleSystemWrapper? smokeEffect;
    public ParticleEmitter? startEffect;
    public SceneObject[] dustEffectPoints = [];

    VehicleController vehicleController = null!;
    List<ParticleEmitter>? dustEffects;

    static bool AreEffectsOn => Settings.GraphicsLevel > 1;

    public void SetDamageEffects()
    {
        // The ratio blends from the final colour towards the start colour. At 50 of 200 armour it
        // is 0.25: fire is (0.75, 0.35, 0) and, as the comparison is inclusive, just lit, while
        // smoke has shown since 0.5.
        var ratio = (float)vehicleController.Armor / vehicleController.MaxArmor;
        Show(
            fireEffect,
            Color.Lerp(FIRE_FINAL_COLOR, FIRE_START_COLOR, ratio),
            ratio <= FIRE_START_HEALTH_RATIO_THRESHOLD
        );
        Show(
            smokeEffect,
            Color.Lerp(SMOKE_FINAL_COLOR, SMOKE_START_COLOR, ratio),
            ratio <= SMOKE_START_HEALTH_RATIO_THRESHOLD
        );
    }

    public void SetStartEffect(EngineState engineState)
    {
        // Effects that already play are left alone, so repeated acceleration signals do not
        // restart the exhaust.
        if (IsAccelerating(engineState) && AreEffectsOn && startEffect is { IsPlaying: false })
            startEffect.Play();
    }

    public void SetDustEffect(EngineState engineState)
    {
        if (!AreEffectsOn)
            return;
        // Built on the first call with effects on. Without a template the list stays null, so the
        // next call tries and warns again.
        dustEffects ??= InstantiateDustEffects();
        // A state that is neither acceleration nor Idle leaves the dust as it was.
        if (IsAccelerating(engineState))
            dustEffects?.ForEach(dust => dust.Play());
        else if (engineState == EngineState.Idle)
            dustEffects?.ForEach(dust => dust.Stop());
    }

    protected override void OnStarted()
    {
        vehicleController = SceneObject.Require<VehicleController>();
        SetDamageEffects();
        this.Listen<ArmorLeft>(EventId.TankHealthChanged, OnHealthChanged);
        this.Listen<EngineChange>(EventId.EngineStateChanged, OnEngineStateChanged);
    }

    static bool IsAccelerating(EngineState state) =>
        state is EngineState.ForwardAcceleration or EngineState.BackwardAcceleration;

    void Show(ParticleSystemWrapper? effect, Color colour, bool isDamagedEnough)
    {
        effect?.SetChildrenColor(colour);
        // An exploded vehicle shows neither effect, however low its armour.
        effect?.SceneObject.IsActive = isDamagedEnough && !vehicleController.m_isExploded && AreEffectsOn;
    }

    List<ParticleEmitter>? InstantiateDustEffects()
    {
        if (MapParticles.Instance?.GroundDustKQ is { } template)
            return [.. dustEffectPoints.Select(point => template.Instantiate(point))];
        Log.Warning("Не навешен эффект MapParticles.groundDustKQ!");
        return null;
    }

    void OnHealthChanged(ArmorLeft left)
    {
        if (left.Player == vehicleController.data.playerId)
            SetDamageEffects();
    }

    void OnEngineStateChanged(EngineChange change)
    {
        if (change.Player != vehicleController.data.playerId || !vehicleController.IsMain)
            return;
        SetStartEffect(change.State);
        SetDustEffect(change.State);
    }
}
