using Jorvat.Game.Presentation;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Vehicle;

/// <summary>A piece of scenery that breaks once and stays broken.</summary>
public class CrashableObjectBase : Component
{
    const float SOUND_VOLUME_RATIO = 1;
    const int ReadyEffects = 3;

    public string?[] particleTemplatePaths = [];

    /// <summary>Where the effects appear, if not at the object itself.</summary>
    public SceneObject? effectPoint;
    public AudioClip[] sounds = [];

    public bool IsCrashed { get; private set; }

    public void Crash()
    {
        if (IsCrashed)
            return;
        IsCrashed = true;
        CrashItself();
        if (sounds.Length > 0)
            AudioDispatcher.PlayClipAtPosition(
                Rng.Pick(sounds),
                Settings.SoundVolume * SOUND_VOLUME_RATIO,
                AudioDispatcherEntity.Channel.Crash,
                SceneObject.Position
            );
    }

    protected override void OnStarted() => PreWarm();

    protected virtual void CrashItself() => PlayEffects();

    protected void PlayEffects()
    {
        var place = effectPoint ?? SceneObject;
        foreach (var path in particleTemplatePaths)
        {
            if (string.IsNullOrEmpty(path))
                Log.Warning("Missing effect template reference!", SceneObject);
            else
                PoolManager.GetObject<PoolObject>(path)?.SetOrientation(place.Position, place.Rotation);
        }
    }

    /// <summary>Moves what remains out of the object, which is about to be hidden, and shows it.</summary>
    protected void LeaveBehind(SceneObject remains)
    {
        remains.SetParent(SceneObject.Parent, keepWorldPose: true);
        remains.IsActive = true;
    }

    void PreWarm()
    {
        foreach (var path in particleTemplatePaths)
        {
            if (!string.IsNullOrEmpty(path))
                PoolManager.PreWarm<PoolObject>(path, ReadyEffects);
        }
    }
}
