using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Presentation;

/// <summary>Carries the effects of the zones that its vehicle is in.</summary>
public sealed class EffectTrigger : Component
{
    const string ZoneTag = "Trigger";

    static SceneObject? effectParent;

    readonly Dictionary<TriggerSettings, ParticleEffect?[]> effects = [];

    /// <summary>Each of the vehicle's own colliders enters and leaves by itself, so the overlaps are counted.</summary>
    readonly Dictionary<TriggerSettings, int> enterCounter = [];
    readonly Dictionary<Collider, TriggerSettings> colliderTrigerLink = [];
    VehicleController vehicle = null!;

    protected override void OnCreated()
    {
        vehicle = SceneObject.Require<VehicleController>();
        if (effectParent == null)
            effectParent = SceneObject.Create("Effects parent");
    }

    protected override void OnTriggerEntered(Collider other)
    {
        if (other.SceneObject.Tag != ZoneTag || other.SceneObject.GetAbove<TriggerSettings>() is not { } zone)
            return;
        colliderTrigerLink[other] = zone;
        if ((enterCounter[zone] = enterCounter.GetValueOrDefault(zone) + 1) > 1)
            return;
        effects[zone] = [.. zone.effects.Take(zone.GetPointCount()).Select(Take)];
        // At once, or a pooled wake would draw a streak from where it was last used.
        CarryEffects();
    }

    protected override void OnTriggerExited(Collider other)
    {
        if (
            colliderTrigerLink.TryGetValue(other, out var zone)
            && enterCounter.ContainsKey(zone)
            && --enterCounter[zone] <= 0
        )
            Leave(zone);
    }

    protected override void OnPhysicsStep() => CarryEffects();

    /// <summary>A vehicle that leaves the battle inside a zone would otherwise leave its effects playing there.</summary>
    protected override void OnDestroyed()
    {
        if (Stage.Find<PoolManager>() is { IsRunning: true })
            foreach (var zone in effects.Keys)
                Leave(zone);
    }

    static ParticleEffect? Take(string path)
    {
        var effect = PoolManager.GetObject<ParticleEffect>(path);
        effect?.SceneObject.SetParent(effectParent);
        return effect;
    }

    void CarryEffects()
    {
        var half = vehicle.BodyMeshBounds.Size / 2;
        foreach (var (zone, carried) in effects)
            for (var i = 0; i < carried.Length; i++)
                carried[i]?.SceneObject.Position =
                    SceneObject.Position + SceneObject.ToWorldDirection(zone.GetPosition(i) * half - zone.GetOffset(i));
    }

    void Leave(TriggerSettings zone)
    {
        foreach (var effect in effects[zone])
            if (effect != null)
                effect.GiveBack();
        effects.Remove(zone);
        enterCounter.Remove(zone);
    }
}
