namespace Jorvat.Game.Controls;

/// <summary>Knows whether any window covers the battle. Each is followed by itself, since they can lie over one another.</summary>
public sealed class CoveringWindows
{
    readonly HashSet<EventId> open = [];
    readonly Action? changed;

    /// <param name="owner">The windows are followed as long as it lives.</param>
    public CoveringWindows(Component owner, Action? changed = null)
    {
        this.changed = changed;
        Follow(EventId.OnStatTableChangeVisibility);
        Follow(EventId.MessageBoxChangeVisibility);
        Follow(EventId.OnBattleChatCommandsChangeVisibility);
        // The settings window can vanish without a word, so it is asked rather than remembered.
        owner.Listen(EventId.OnBattleSettingsChangeVisibility, (_, _) => changed?.Invoke());

        void Follow(EventId window) => owner.Listen(window, (bool isShown) => OnGUIToggle(window, isShown));
    }

    public bool Any => open.Count > 0 || BattleSettings.OnScreen || BattleInterfaceSetting.Instance is { IsOpen: true };

    void OnGUIToggle(EventId window, bool isShown)
    {
        if (isShown)
            open.Add(window);
        else
            open.Remove(window);
        changed?.Invoke();
    }
}
