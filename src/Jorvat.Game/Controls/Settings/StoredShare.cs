namespace Jorvat.Game.Controls;

/// <summary>A stored setting that runs from 0 to 1. Anything else in the store reads as the default.</summary>
public sealed class StoredShare(string key, float fallback)
{
    public float Value
    {
        get => ValueOr(fallback);
        set => SettingsStore.SetFloat(key, value);
    }

    /// <summary>For a reader that has a default of its own.</summary>
    public float ValueOr(float unset) =>
        SettingsStore.GetFloat(key, unset) is >= 0 and <= 1 and var stored ? stored : unset;

    public void Reset() => Value = fallback;
}
