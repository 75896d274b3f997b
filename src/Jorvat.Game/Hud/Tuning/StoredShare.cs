namespace Jorvat.Game.Hud;

/// <summary>A stored setting that runs from 0 to 1. Anything else in the store reads as the default.</summary>
public sealed class StoredShare(string key, float fallback)
{
    public float Value
    {
        get => SettingsStore.GetFloat(key, fallback) is >= 0 and <= 1 and var stored ? stored : fallback;
        set => SettingsStore.SetFloat(key, value);
    }

    public void Reset() => Value = fallback;
}
