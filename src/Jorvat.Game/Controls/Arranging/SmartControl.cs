namespace Jorvat.Game.Controls;

/// <summary>Stores and restores the place and size of one on-screen control.</summary>
public class SmartControl : Component, ISmartControl
{
    public string PrefsUniqId { get; init; } = "control";
    public required SceneObject Target { get; init; }

    /// <summary>The room that no other control may take.</summary>
    public Widget? BoundsCollider { get; init; }

    /// <summary>The frame by which the control is dragged, shown while editing.</summary>
    public SceneObject? DraggableWrapper { get; init; }

    string CURRENT_SETTINGS_KEY => "Current" + PrefsUniqId;
    string DEFAULT_SETTINGS_KEY => "Default" + PrefsUniqId;

    public virtual void SaveDefaultSettings() => Save(DEFAULT_SETTINGS_KEY);

    public virtual void SaveCurrentSettings() => Save(CURRENT_SETTINGS_KEY);

    public virtual void RestoreDefaultSettings() => Apply(Load(DEFAULT_SETTINGS_KEY));

    /// <summary>A place out of reach, as after the window has become lower, counts as no stored place.</summary>
    public virtual void RestoreCurrentSettings()
    {
        if (!Apply(Load(CURRENT_SETTINGS_KEY)) || !IsWithinReach())
            RestoreDefaultSettings();
    }

    public void ShowHideDraggableWrapper(bool shown) => DraggableWrapper?.IsActive = shown;

    static TransformClass? Load(string key) => TransformClass.FromJson(SettingsStore.GetText(key));

    void Save(string key) =>
        SettingsStore.SetText(
            key,
            new TransformClass { localPosition = Target.LocalPosition, localScale = Target.LocalScale }.ToJson()
        );

    bool Apply(TransformClass? record)
    {
        if (record is not null)
        {
            Target.LocalPosition = record.localPosition;
            Target.LocalScale = record.localScale;
        }
        return record is not null;
    }

    bool IsWithinReach()
    {
        Target.GetAbove<ScreenAnchor>()?.Arrange();
        return BoundsCollider?.ScreenRect.Overlaps(Rect.Between(default, Screen.Size)) ?? true;
    }
}
