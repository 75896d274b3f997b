namespace Jorvat.Game.Platform;

/// <summary>The ids that a local service gives this installation. They are random, so they tell nothing of the machine.</summary>
static class LocalId
{
    public static string Of(string key)
    {
        if (!SettingsStore.Has(key))
            SettingsStore.SetText(key, $"{Guid.NewGuid():N}");
        return SettingsStore.GetText(key);
    }
}
