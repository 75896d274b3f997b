using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Interface;

/// <summary>A button that is on or off: a check box, or a tab in a <see cref="ToggleGroup"/>.</summary>
public sealed class Toggle : Component
{
    bool isOn;

    /// <summary>Raised by a click and by <see cref="Switch"/>, not by setting <see cref="IsOn"/>.</summary>
    public event Action<Toggle>? Changed;

    public required UiItem Item
    {
        get;
        init => (field = value).Clicked += OnClicked;
    }

    public SceneObject? OnState
    {
        get;
        set => (field = value)?.IsActive = isOn;
    }

    public SceneObject? OffState
    {
        get;
        set => (field = value)?.IsActive = !isOn;
    }

    public bool IsOn
    {
        get => isOn;
        set
        {
            isOn = value;
            OnState?.IsActive = value;
            OffState?.IsActive = !value;
        }
    }

    internal ToggleGroup? Group { get; set; }

    public void Switch(bool on)
    {
        if (on == IsOn)
            return;
        IsOn = on;
        Changed?.Invoke(this);
    }

    void OnClicked()
    {
        if (!Enabled)
            return;
        if (Group != null)
            Group.Selected = this;
        else
            Switch(!IsOn);
    }
}
